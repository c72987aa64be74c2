namespace Skirmora.Content;

/// <summary>Skills that many characters share. What is somebody's own stands in that character's file.</summary>
public static class Skills
{
    // Walking, by what the feet sound like.
    public static readonly JoystickMoveSkillData
        HumanMove = Move("HumanMove", Echoes.HumanStep, Sounds.HumanStep),
        BootMove = Move("BootMove", Echoes.BootStep, Sounds.BootStep),
        ZombieMove = Move("ZombieMove", Echoes.ZombieStep, Sounds.ZombieStep),
        SpitterMove = Move("SpitterMove", Echoes.ZombieStep, Sounds.SpitterStep),
        WailerMove = Move("WailerMove", Echoes.ZombieStep, Sounds.WailerStep),
        StalkerMove = Move("StalkerMove", Echoes.StalkerStep, Sounds.StalkerStep),
        BruteMove = Move("BruteMove", Echoes.BruteStep, Sounds.BruteStep);

    // Every human can do this.
    public static readonly SkillData Flare = OfRace<ActiveMinimapBeaconOverrideSkillData>("Flare", "flash-grenade", it =>
    {
        it.targetCategories = [MapMarks.Zombie, MapMarks.Human, MapMarks.Pedestrian];
        (it.stateOverride, it.duration, it.cooltimeRequired, it.cooltimeDefault) = (MinimapBeaconState.Ping, 5, 20, 10);
        (it.echo, it.rendering.startParticle) = (Echoes.Flare, FightEffects.Flare);
        it.talents = Tree(Talent<AbstractDecreaseCooltimeTalentData>(
            "FlareAgain", "hourglass", "WaitingSaved", [-.08f, -.14f, -.2f, -.25f, -.3f]));
    });

    public static readonly SkillData ColdFeet = PassiveOfRace<PassiveEnduranceSkillData>("ColdFeet", "wingfoot", it =>
    {
        (it.condition, it.charm) = (.3f, Charms.Afraid);
        it.talents = Tree(Talent<EnduranceEaseConditionTalentData>(
            "ColdFeetEarly", "hearts", "HealthLeft", [.02f, .04f, .06f, .08f, .1f]));
    });

    // And every zombie this.
    public static readonly SkillData Roar = OfRace<ActiveRoarSkillData>("Roar", "shouting", it =>
    {
        it.visualDistance = 9;
        (it.cooltimeRequired, it.cooltimeDefault) = (14, 10);
        (it.echo, it.sound.startSoundManner) = (Echoes.Roar, Sounds.Roar);
        it.talents = Tree(Talent<AbstractDecreaseCooltimeTalentData>(
            "RoarAgain", "hourglass", "WaitingSaved", [-.08f, -.14f, -.2f, -.25f, -.3f]));
    });

    public static readonly SkillData Buffet =
        PassiveOfRace<PassiveLoneWolfSkillData>("Buffet", "fangs", it => it.charm = Charms.Frenzied);

    // From the kiosk. Each is used up at once.
    public static readonly SkillData QuickFeet =
        Bought<ActiveHasteSkillData>("QuickFeet", "wingfoot", Sounds.Haste, it => it.charm = Charms.Fleet);
    public static readonly SkillData Antidote = Bought<ActiveCureSkillData>("Antidote", "syringe", Sounds.Cure);
    public static readonly SkillData BadIdea =
        Bought<ActiveInvincibleSkillData>("BadIdea", "invisible", Sounds.Shield, it => it.charm = Charms.Untouchable);
    public static readonly SkillData NightBus = Bought<ActiveWarpSkillData>("NightBus", "street-light", Sounds.Teleport);
    public static readonly SkillData SideDoor =
        Bought<ActiveTeleportSkillData>("SideDoor", "steel-door", Sounds.Teleport, it => it.distance = 6);
    public static readonly SkillData StreetMap =
        Bought<ActiveMinimapBeaconOverrideSkillData>("StreetMap", "radar-sweep", Sounds.Reveal, it =>
    {
        it.targetCategories = [MapMarks.Zombie, MapMarks.Human, MapMarks.Pedestrian];
        it.duration = 15;
    });

    /// <summary>The events of a character's clips find a skill by a part of its name, such as "Attack" or "Dash".</summary>
    internal static T Skill<T>(string name, SkillDataCategory place, SkillInputData? input, string icon, Action<T>? fill = null)
        where T : SkillData, new() => Define<T>(name, it =>
    {
        (it.category, it.input) = (place, input);
        it.decoration = new() { nameKey = $"Skill.{name}.Name", tooltipKey = $"Skill.{name}.Tooltip", buttonIconSprite = icon };
        fill?.Invoke(it);
        foreach (TalentData talent in it.talents) talent.skillRequirement = it;
    });

    /// <param name="stat">What the values say. Texts for it begin with "TalentStat".</param>
    /// <param name="values">One for each level.</param>
    internal static T Talent<T>(string name, string icon, string stat, float[] values, Action<T>? fill = null)
        where T : TalentData, new() => Define<T>(name, it =>
    {
        (it.category, it.stat, it.values) = (Bonus, stat, values);
        it.promotionTable = [.. prices.Take(values.Length - 1), 0];
        it.decoration = new() { nameKey = $"Talent.{name}.Name", tooltipKey = $"Talent.{name}.Tooltip", buttonIconSprite = icon };
        fill?.Invoke(it);
    });

    /// <summary>The first opens the others as soon as it is raised.</summary>
    internal static List<TalentData> Tree(TalentData first, params TalentData[] others)
    {
        foreach (TalentData talent in others) (talent.talentRequirements, talent.unlockChargeAmount) = ([new(first, 1)], 3);
        return [first, .. others];
    }

    /// <summary>In brains, for each step up.</summary>
    private static readonly int[] prices = [8, 20, 40, 70];

    private static readonly TalentDataCategory Bonus = Define<TalentDataCategory>("Bonus", it =>
        (it.buttonFrameSpriteOnEnabled, it.buttonFrameSpriteOnDisabled) = ("frame-talent", "frame-talent-off"));

    private static JoystickMoveSkillData Move(string name, EchoData echo, SoundManner step) =>
        Define<JoystickMoveSkillData>(name, it =>
        {
            (it.category, it.input, it.echo) = (SkillPlaces.Move, SkillPlaces.LeftStick, echo);
            it.sound.middleSoundManner = step;
            it.decoration = new() { nameKey = "Skill.Move.Name", tooltipKey = "Skill.Move.Tooltip", buttonIconSprite = "run" };
        });

    private static T OfRace<T>(string name, string icon, Action<T> fill) where T : SkillActiveData, new() =>
        Skill<T>(name, SkillPlaces.OfRace, SkillPlaces.RaceButton, icon, it =>
        {
            it.unusableStates = CharacterState.Stun | CharacterState.Silent;
            fill(it);
        });

    private static T PassiveOfRace<T>(string name, string icon, Action<T> fill) where T : SkillData, new() =>
        Skill(name, SkillPlaces.PassiveOfRace, null, icon, fill);

    private static T Bought<T>(string name, string icon, SoundManner sound, Action<T>? fill = null) where T : SkillActiveData, new() =>
        Skill<T>(name, SkillPlaces.Bought, SkillPlaces.BoughtButton, icon, it =>
        {
            (it.stackLimit, it.stackDefault, it.disposeOnStackEmpty) = (1, 1, true);
            (it.unusableStates, it.sound.voiceSoundManner) = (CharacterState.Stun, sound);
            fill?.Invoke(it);
        });
}
