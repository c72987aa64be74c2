/*
 * Defines the skills that characters share, the talents that improve them, and the settings that
 * gather all skills and talents. The public fields go through small helpers for each kind, and
 * most of these end in Skill, which sets place, button and texts before the field's own callback
 * fills in the rest. Static fields are set from top to bottom, and several callbacks read fields
 * that stand further down. They therefore rely on running after all the fields are set.
 */
namespace Skirmora.Content;

/// <summary>Skills that many characters share. What is somebody's own stands in that character's file.</summary>
public static class Skills
{
    // Walking, by what the feet sound like.
    public static readonly JoystickMoveSkillData
        HumanMove = Move("HumanMove", Echoes.HumanStep), BootMove = Move("BootMove", Echoes.BootStep),
        ZombieMove = Move("ZombieMove", Echoes.ZombieStep), SpitterMove = Move("SpitterMove", Echoes.ZombieStep),
        WailerMove = Move("WailerMove", Echoes.ZombieStep), StalkerMove = Move("StalkerMove", Echoes.StalkerStep),
        BruteMove = Move("BruteMove", Echoes.BruteStep);

    // Every human can do this.
    public static readonly ActiveMinimapBeaconOverrideSkillData Flare = OfRace<ActiveMinimapBeaconOverrideSkillData>("Flare", "flash-grenade", it =>
    {
        it.targetCategories = [MapMarks.Zombie, MapMarks.Human, MapMarks.Pedestrian];
        (it.duration, it.cooltimeRequired, it.cooltimeDefault) = (5, 20, 10);
        it.echo = Echoes.Flare;
        // Read inside the callback because FlareAgain is declared below: passed as a plain
        // argument, it would still be null at this point.
        it.talents = [FlareAgain];
    });

    /// <summary>
    /// Passive, so it has no button; what sets it off is the condition of .3.
    /// </summary>
    public static readonly PassiveEnduranceSkillData ColdFeet = PassiveOfRace<PassiveEnduranceSkillData>("ColdFeet", "wingfoot", it =>
    {
        (it.condition, it.charm) = (.3f, Charms.Afraid);
        it.talents = [ColdFeetEarly];
    });

    // And every zombie this.
    public static readonly ActiveRoarSkillData Roar = OfRace<ActiveRoarSkillData>("Roar", "shouting", it =>
    {
        it.visualDistance = 9;
        (it.cooltimeRequired, it.cooltimeDefault) = (14, 10);
        it.echo = Echoes.Roar;
        it.talents = [RoarAgain];
    });

    /// <summary>
    /// Names no talents, so the loop at the end of Skill has to find an empty list here and not
    /// null.
    /// </summary>
    public static readonly PassiveLoneWolfSkillData Buffet = PassiveOfRace<PassiveLoneWolfSkillData>("Buffet", "fangs", it => it.charm = Charms.Frenzied);

    /// <summary>
    /// Two talents with the same values, because Skill writes itself into skillRequirement of each
    /// of its talents. One talent shared by both skills would keep only the skill that was filled
    /// last.
    /// </summary>
    private static readonly AbstractDecreaseCooltimeTalentData
        FlareAgain = Talent<AbstractDecreaseCooltimeTalentData>("FlareAgain", "hourglass", "WaitingSaved", [-.08f, -.14f, -.2f, -.25f, -.3f]),
        RoarAgain = Talent<AbstractDecreaseCooltimeTalentData>("RoarAgain", "hourglass", "WaitingSaved", [-.08f, -.14f, -.2f, -.25f, -.3f]);
    private static readonly EnduranceEaseConditionTalentData ColdFeetEarly =
        Talent<EnduranceEaseConditionTalentData>("ColdFeetEarly", "hearts", "HealthLeft", [.02f, .04f, .06f, .08f, .1f]);

    // From the kiosk. Each is used up at once.
    public static readonly ActiveHasteSkillData QuickFeet = Bought<ActiveHasteSkillData>("QuickFeet", "wingfoot", it => it.charm = Charms.Hasty);
    /// <summary>
    /// Needs no callback: the name, the icon and what Bought sets are enough.
    /// </summary>
    public static readonly ActiveCureSkillData Antidote = Bought<ActiveCureSkillData>("Antidote", "syringe");
    public static readonly ActiveInvincibleSkillData BadIdea = Bought<ActiveInvincibleSkillData>("BadIdea", "invisible", it => it.charm = Charms.Untouchable);
    public static readonly ActiveWarpSkillData NightBus = Bought<ActiveWarpSkillData>("NightBus", "street-light");
    public static readonly ActiveMinimapBeaconOverrideSkillData StreetMap = Bought<ActiveMinimapBeaconOverrideSkillData>("StreetMap", "radar-sweep", it =>
    {
        // Shows the same three kinds of marks as Flare, but for 15 instead of 5.
        it.targetCategories = [MapMarks.Zombie, MapMarks.Human, MapMarks.Pedestrian];
        it.duration = 15;
    });

    public static readonly SkillSettings All = Define<SkillSettings>("SkillSettings", it =>
    {
        // Takes whatever skills are among the assets when this callback runs, those in the
        // characters' own files included. A skill defined later would be missing from the
        // database.
        it.Database = [.. Assets.All.OfType<SkillData>()];
        (it.categoryForMove, it.categoryForAttack, it.categoryForPurchasedSkill) = (SkillPlaces.Move, SkillPlaces.Attack, SkillPlaces.Bought);
        (it.categoryForCharacterActiveSkill, it.categoryForCharacterPassiveSkill) = (SkillPlaces.Own, SkillPlaces.OwnPassive);
        (it.categoryForRaceActiveSkill, it.categoryForRacePassiveSkill) = (SkillPlaces.OfRace, SkillPlaces.PassiveOfRace);
    });

    public static readonly TalentSettings AllTalents = Define<TalentSettings>("TalentSettings", it =>
    {
        // Gathered the same way as the skills, and just as dependent on every talent being defined
        // by then.
        it.Database = [.. Assets.All.OfType<TalentData>()];
        (it.currencyForUnlock, it.currencyForPromotion) = (Money.Vials, Money.Brains);
        it.templateForTalentLevel = Numbers.TalentLevel;
    });

    /// <summary>The events of a character's clips find a skill by a part of its name, such as "Attack" or "Dash".</summary>
    internal static T Skill<T>(string name, SkillDataCategory place, SkillInputData? input, string icon, Action<T>? fill = null)
        where T : SkillData, new() => Define<T>(name, it =>
    {
        (it.category, it.input) = (place, input);
        // The texts are looked up by the skill's name, "Skill.Flare.Name" for one, so renaming a
        // skill also means renaming its texts, besides the events that find it by name.
        it.decoration = new() { nameKey = $"Skill.{name}.Name", tooltipKey = $"Skill.{name}.Tooltip", buttonIconSprite = icon };
        // Comes after the common values, so a callback may overrule them, and before the loop,
        // because it is the callback that sets the talents.
        fill?.Invoke(it);
        foreach (TalentData talent in it.talents) talent.skillRequirement = it;
    });

    /// <param name="stat">What the values say. Texts for it begin with "TalentStat".</param>
    /// <param name="values">One for each level.</param>
    internal static T Talent<T>(string name, string icon, string stat, float[] values, Action<T>? fill = null) where T : TalentData, new() =>
        Define<T>(name, it =>
        {
            (it.category, it.stat, it.values) = (Bonus, stat, values);
            // One price for each step up and a 0 for the last level, from which there is no step.
            // Five values give 8, 12, 18, 26, 0. With more than five, the prices run out and the
            // table gets shorter than the values.
            it.promotionTable = [.. prices.Take(values.Length - 1), 0];
            it.decoration = new() { nameKey = $"Talent.{name}.Name", tooltipKey = $"Talent.{name}.Tooltip", buttonIconSprite = icon };
            fill?.Invoke(it);
        });

    /// <summary>In brains, for each step up.</summary>
    private static readonly int[] prices = [8, 12, 18, 26];

    /// <summary>
    /// One category for all talents. Like the prices, it stands below the talents that use it,
    /// which works only because their callbacks read it later.
    /// </summary>
    private static readonly TalentDataCategory Bonus = Define<TalentDataCategory>("Bonus", _ => { });

    /// <summary>
    /// Does not go through Skill, which would make texts from each name. All ways of walking share
    /// one name, one tooltip and one icon, and differ only in their own name and the sound of the
    /// step.
    /// </summary>
    private static JoystickMoveSkillData Move(string name, EchoData step) =>
        Define<JoystickMoveSkillData>(name, it =>
        {
            (it.category, it.input, it.echo) = (SkillPlaces.Move, SkillPlaces.LeftStick, step);
            it.decoration = new() { nameKey = "Skill.Move.Name", tooltipKey = "Skill.Move.Tooltip", buttonIconSprite = "run" };
        });

    private static T OfRace<T>(string name, string icon, Action<T> fill) where T : SkillActiveData, new() =>
        Skill<T>(name, SkillPlaces.OfRace, SkillPlaces.RaceButton, icon, it =>
        {
            // Set before the callback, so that a single skill can still choose other states.
            it.unusableStates = CharacterState.Stun | CharacterState.Silent;
            fill(it);
        });

    /// <summary>
    /// The null is the missing input: a passive skill has no button to press.
    /// </summary>
    private static T PassiveOfRace<T>(string name, string icon, Action<T> fill) where T : SkillData, new() =>
        Skill(name, SkillPlaces.PassiveOfRace, null, icon, fill);

    /// <summary>
    /// Comes with a stack of one and goes away when that is spent, which is what makes it good for
    /// a single use.
    /// </summary>
    private static T Bought<T>(string name, string icon, Action<T>? fill = null) where T : SkillActiveData, new() =>
        Skill<T>(name, SkillPlaces.Bought, SkillPlaces.BoughtButton, icon, it =>
        {
            (it.stackLimit, it.stackDefault, it.disposeOnStackEmpty) = (1, 1, true);
            // Unlike the skills of a race, these still work while silenced; only a stun prevents
            // them.
            it.unusableStates = CharacterState.Stun;
            fill?.Invoke(it);
        });
}
