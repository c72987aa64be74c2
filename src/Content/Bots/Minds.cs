using static Skirmora.Content.SkillPlaces;

namespace Skirmora.Content;

/// <summary>
/// How the computer's characters decide. What stands first is more important. Nobody is like another: each draws how quick and
/// how brave it is, once in its life.
/// </summary>
public static class Minds
{
    /// <summary>Wants to stand next to you.</summary>
    public static readonly BehaviourGraph Brawler = new("Brawler", it =>
    {
        var self = new Self(it);
        return self.Live(
            self.UseSkill(),
            new Sequence(
                new CheckDistanceToTarget { target = self.foe, skillCategory = Attack },
                new BehaviourActivateOverride { target = self.foe, skillCategory = Attack },
                new FinishAction(),
                new Wait { seconds = .05f, more = self.slowness },
                new Attempt(new Sequence(Sometimes(.2f), self.KeepAway(2.4f, step: 1.8f)))),
            self.Chase(keepDistance: -.3f));
    });

    /// <summary>Wants you to stay where you are.</summary>
    public static readonly BehaviourGraph Shooter = new("Shooter", it =>
    {
        var self = new Self(it);
        return self.Live(
            self.UseSkill(),
            new Sequence(
                new CheckDistanceToTarget { target = self.foe, skillCategory = Attack },
                new BehaviourActivateOverride { target = self.foe, skillCategory = Attack },
                new IsActing(),
                new Wait { seconds = .2f, more = self.slowness },
                new BehaviourActivateOverride { target = self.foe, skillCategory = Attack },
                new Wait { seconds = .2f, more = self.slowness },
                new Attempt(new Sequence(Sometimes(.2f), self.KeepAway(self.reach * .6f, step: 2)))),
            new Sequence( // while it loads
                new CheckDistanceToTarget { target = self.foe, skillCategory = Attack },
                new Selector(
                    new Sequence(
                        new IsNear { target = self.foe, distance = 3 }, Sometimes(self.caution, interval: 1.5f),
                        self.KeepAway(self.reach * .8f, step: 2.5f)),
                    new Sequence(new Stop_modif(), new LookAt_modif { target = self.foe }, new Wait { seconds = .2f }))),
            self.Chase(keepDistance: -1));
    });

    /// <summary>Only wants to go home, and knows how to use a suitcase.</summary>
    public static readonly BehaviourGraph Passerby = new("Passerby", it =>
    {
        var self = new Self(it);
        return new Selector(
            new Sequence(
                self.FindFoe(interval: self.slowness + .5f),
                new Selector(
                    new Sequence(
                        new CheckDistanceToTarget { target = self.foe, skillCategory = Attack }, Sometimes(.5f, interval: 1),
                        new BehaviourActivateOverride { target = self.foe, skillCategory = Attack },
                        new FinishAction()),
                    // To the end, also once nobody is in sight. But it runs after nobody who is far away.
                    new Sequence(new IsNear { target = self.foe, distance = 12 }, self.KeepAway(12, step: 4)))),
            self.Stroll(isLit: true, pace: .5f))
        { IsWatchful = true };
    });

    /// <summary>Walks to whoever is near, or has hurt it. That is all.</summary>
    public static readonly BehaviourGraph Sleepwalker = new("Sleepwalker", it =>
    {
        var self = new Self(it);
        return new Selector(
            new Sequence(
                self.FindFoe(interval: self.slowness + 1),
                new Selector(
                    new Sequence(
                        new CheckDistanceToTarget { target = self.foe, skillCategory = Attack },
                        new BehaviourActivateOverride { target = self.foe, skillCategory = Attack },
                        new FinishAction(),
                        new Wait { seconds = .4f, more = .8f }),
                    new SeekCharacterControl { target = self.foe, skillCategory = Attack, keepDistance = -.3f }))
            { IsWatchful = true },
            self.Stroll(isLit: false, pace: .5f))
        { IsWatchful = true };
    });

    private static Chance Sometimes(float probability, float interval = 0) =>
        new() { interval = interval, probability = probability };

    /// <summary>What one of them knows and is like.</summary>
    private sealed class Self(Blackboard it)
    {
        public readonly Variable<CharacterControl> foe = it.Variable<CharacterControl>("Foe");

        /// <summary>Seconds that it hesitates at most. The players of higher tiers meet quicker ones.</summary>
        public readonly float slowness = RandomUtility.Range(.2f, 1) * (GameSession.Instance?.ActiveTier?.hesitation ?? .4f);

        /// <summary>Metres within which it can hurt somebody.</summary>
        public readonly float reach = ((SkillActive)Of(it).Behaviours[Attack]!).Range;

        /// <summary>How likely it gives way.</summary>
        public readonly float caution = RandomUtility.Range(.2f, .7f);

        private readonly Variable<Vector3?> place = it.Variable<Vector3?>("Place"), trail = it.Variable<Vector3?>("Trail");
        private readonly Variable<ItemBundleControl> soup = it.Variable<ItemBundleControl>("HealthItem"), loot = new();

        /// <summary>Looks after itself, fights whom it sees, searches whom it has lost, and strolls about.</summary>
        public BehaviourNode Live(params BehaviourNode[] fight) => new Selector(
            new Sequence(
                new IsGoodHealth { interval = 3, fleePercentage = caution, healthMin = Courage() },
                new Not(new IsWinning { target = foe }),
                new Selector(
                    new Sequence(new SelectNearestHeal { saveAs = soup }, new SeekItemBundle { bundle = soup }),
                    new Sequence(new CheckAttackerTarget { saveAs = foe }, KeepAway(15, step: 5))))
            { IsWatchful = true },
            new Sequence(
                FindFoe(it.Variable<float>("TargetSearchInterval")),
                new Remember { target = foe, saveAs = trail },
                new Selector([Approach(), .. fight]) { IsWatchful = true })
            { IsWatchful = true },
            new Sequence(new SelectLoot { distance = 8, saveAs = loot }, new SeekItemBundle { bundle = loot }),
            new Sequence(new SeekPlace { place = trail, patience = 4 }, Rest(.3f, 1)),
            Stroll(Of(it).Is(Race.Human), pace: 1))
        { IsWatchful = true };

        /// <summary>Whoever is near, or else who hurt it last, from however far.</summary>
        public BehaviourNode FindFoe(Variable<float> interval) => new Selector(
            new CheckNearbyTarget { saveAs = foe, interval = interval }, new CheckAttackerTarget { saveAs = foe });

        /// <summary>Between two blows: a skill would break one off, and a raised weapon the wait for its end.</summary>
        public BehaviourNode UseSkill() => new Sequence(
            new Not(new IsActing()),
            new CheckDistanceToTarget { target = foe, skillCategory = Own },
            new Chance
            {
                interval = it.Variable<float>("SkillActivateInterval"),
                probability = it.Variable<float>("SkillActivateProbability"),
            },
            new BehaviourActivateOverride { target = foe, skillCategory = Own },
            new FinishAction());

        /// <summary>Whoever isn't caught within some seconds gets away: it has to stop for breath.</summary>
        public BehaviourNode Chase(float keepDistance) => new Selector(
            new SeekCharacterControl { target = foe, skillCategory = Attack, keepDistance = keepDistance, patience = 5 },
            Rest(1, 1));

        /// <summary>Goes to see whoever is around a corner.</summary>
        private BehaviourNode Approach() => new Sequence(
            new Not(new IsInSight { target = foe }), new Remember { target = foe, saveAs = place },
            new SeekPlace { place = place, patience = .5f });

        public BehaviourNode KeepAway(float distance, float step) => new Sequence(
            new SelectDistance { target = foe, distance = distance, step = step, saveAs = place },
            new SeekPlace { place = place, patience = 1.5f });

        public BehaviourNode Stroll(bool isLit, float pace) => new Sequence(
            new RandomChoice(
                (isLit ? .1f : .4f, new SelectBush { saveAs = place }),
                (1, new SelectHaunt { isLit = isLit, saveAs = place })),
            new SeekPlace { place = place, speed = pace, patience = 20 },
            Rest(.3f, 2.5f));

        private static CharacterControl Of(Blackboard it) => it.Get<CharacterControl>("Control")!;

        private static BehaviourNode Rest(float seconds, float more) =>
            new Sequence(new Stop_modif(), new Wait { seconds = seconds, more = more });

        /// <summary>The mode may have said already when its characters look for help.</summary>
        private Variable<float> Courage()
        {
            var line = it.Variable<float>("HealthMinimumLine");
            if (line.Value == 0) line.Value = RandomUtility.Range(.15f, .4f);
            return line;
        }
    }
}
