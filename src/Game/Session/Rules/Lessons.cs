namespace Skirmora.Game;

/// <summary>What a pupil has to do. Reading only takes its time, and whoever is hit is also made visible.</summary>
public enum Exercise { Read, Walk, StandStill, Reveal, Hit, KnockOut }

/// <param name="amount">Metres, seconds, blows, or how many others.</param>
public sealed record Lesson(Race race, Exercise exercise, float amount, string messageKey)
{
    /// <summary>Somebody introduces it, and until he does it waits.</summary>
    public bool isTold;
}

/// <summary>Teaches the game: first as the player's own character, then once more from the other side.</summary>
public sealed class SessionClear_Lessons : AbstractSessionHandler
{
    /// <summary>Metres a second.</summary>
    private const float Still = 0.2f;

    /// <summary>Metres from a zombie at which he still hears steps.</summary>
    private const float Earshot = 8;

    /// <summary>Seconds in which a pupil sees that it was right.</summary>
    private const float Praise = 1;

    /// <summary>In their order, those of both races.</summary>
    public List<Lesson> lessons = [];

    /// <summary>Who the player is on the other side.</summary>
    public CharacterData otherSide = null!;

    /// <summary>Whom the player has chosen, while he is on the other side.</summary>
    private CharacterInstance? ownCharacter;

    /// <summary>Won on the own side, for the result to add to what comes after.</summary>
    private int knockOuts, experience, levels;

    private Vector3 place;
    private float done, praised;

    /// <summary>What the player is doing now.</summary>
    public Lesson? Lesson { get; private set; }

    /// <summary>The same, or what he will do as soon as somebody has told him.</summary>
    public Lesson? Upcoming { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress => Lesson is { } it ? Math.Clamp(done / it.amount, 0, 1) : 0;

    public bool IsDone => Lesson is { } it && done >= it.amount;

    private static AccountInstance Account => DataHub.Account;

    /// <summary>The sentence that introduces the upcoming lesson is being said.</summary>
    public void Begin() => (Lesson, done, praised) = (Upcoming, 0, 0);

    public override void SubscribeGameEvents(GameSession session)
    {
        session.SubscribeGameEvent<IngameCharacterDamageRequestSend>( // poison hurts by itself
            it => it.type < Damage.Poison && Manager_Game.I.Characters.MyCharacter.Is(it.casterViewID) && Count(Exercise.Hit, 1));
        session.SubscribeGameEvent<IngameCharacterIdentify>(
            it => Manager_Game.I.Characters[it.controlViewID]?.Is(Race.Human) == true && Count(Exercise.Reveal, 1));
        session.SubscribeGameEvent<IngameCharacterKillReceiveComplete>(
            it => it.caster.IsMyPlayer && Count(Exercise.KnockOut, 1));
        session.OnGameSessionUpdate += Update;
    }

    public override void OnSceneLoaded(GameSession session) =>
        Teach(lessons.Find(it => it.race == Account.ActiveCharacter.Data.profile.race.enumFlag));

    public override void UnsubscribeGameEvents(GameSession session)
    {
        session.OnGameSessionUpdate -= Update;
        if (GameSession.NextGameMode is not null) return; // the last words stay until the other side is there
        Lesson = Upcoming = null;
        ReturnToOwnSide();
    }

    private void ReturnToOwnSide()
    {
        if (ownCharacter is null) return;
        Account.SelectActiveCharacter(ownCharacter);
        ownCharacter = null;
        (knockOuts, experience, levels) = (0, 0, 0);
    }

    protected override void BeforeQuestCompleteRoutine(GameSession session)
    {
        GameSessionContext all = GameSession.Context;
        (all.KillCount, all.AccountExpBuffer, all.AccountLevelBuffer) =
            (all.KillCount + knockOuts, all.AccountExpBuffer + experience, all.AccountLevelBuffer + levels);
        Cheer();
    }

    private void Update()
    {
        if (Upcoming is not { } lesson || GameSession.NextGameMode is not null) return;
        if (Manager_Game.I.Characters.MyCharacter is not { IsAlive: true } me) return;
        Watch(me);
        if (!IsDone || (praised += Time.Delta) < Praise) return;
        Lesson? next = lessons.Skip(lessons.IndexOf(lesson) + 1).FirstOrDefault(it => it.race == lesson.race);
        if (next is not null || Scenes.Find<UIDialogue>() is null) Teach(next); // the end would cut the last words short
    }

    private void Watch(CharacterControl me)
    {
        me.Health = Math.Max(me.Health, me.MaxHealth / 3); // nobody fails at school
        Gather(me);
        Count(Exercise.Read, Time.Delta);
        float step = Vector3.Distance(me.transform.Position, place);
        place = me.transform.Position;
        if (step > 1) return; // he has only just come
        Count(Exercise.Walk, step);
        if (step <= Still * Time.Delta) Count(Exercise.StandStill, Time.Delta);
    }

    /// <summary>The pupil may wait anywhere: zombies come to him, and humans so near that he hears them.</summary>
    private static void Gather(CharacterControl pupil)
    {
        Vector3 place = pupil.transform.Position;
        bool isHunter = pupil.Is(Race.Zombie);
        foreach (CharacterControl it in Manager_Game.I.Characters)
        {
            Vector3 way = it.transform.Position - place;
            if (way.Length() <= (isHunter ? pupil : it).data.aggressiveRange) continue;
            // Humans stop well before him: he may walk on towards them, and nobody shall run into him.
            it.Components.NavMesh.Agent.SetDestination(isHunter ? place + Vector3.Normalize(way) * Earshot : place);
        }
    }

    private bool Count(Exercise exercise, float amount)
    {
        if (Lesson?.exercise != exercise || IsDone) return false;
        done += amount;
        return true;
    }

    private void Teach(Lesson? next)
    {
        if (next is not null)
        {
            (Upcoming, Lesson) = (next, null);
            if (!next.isTold) Begin();
        }
        else if (ownCharacter is null && Account.ActiveCharacter.Data.profile.race != otherSide.profile.race)
        {
            ownCharacter = Account.ActiveCharacter;
            GameSessionContext half = GameSession.Context;
            (knockOuts, experience, levels) = (half.KillCount, half.AccountExpBuffer, half.AccountLevelBuffer);
            Account.SelectActiveCharacter(DataHub.Characters.Get(otherSide), isForNow: true);
            GameSession.Instance!.GameMode.ReserveAsNextGameMode();
        }
        else
        {
            Lesson = Upcoming = null;
            OnHandlerActionComplete(Session);
        }
    }
}
