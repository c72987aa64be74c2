using static Skirmora.Content.Skills;

namespace Skirmora.Content;

/// <summary>Everybody there is. Each has a file of its own, with all that makes the character different.</summary>
public static partial class Cast
{
    private const CharacterState StunOrSilence = CharacterState.Stun | CharacterState.Silent;

    /// <summary>Whom players can play, in the order in which menus show them.</summary>
    public static CharacterData[] Playable =>
        [Pip, Slugger, Medic, Ranger, Chief, Cook, Biter, Spitter, Brute, Stalker, Wailer];

    private static CharacterData[] Creeps => [Pedestrian, TurnedPedestrian, TurnedCommuter];

    public static readonly CharacterSettings All = Define<CharacterSettings>(it =>
    {
        it.Database = [.. Playable, .. Creeps];
        (it.newPlayerNicknameSettings, it.botPlayerNicknameSettings) = (Nicknames.NewPlayers, Nicknames.Bots);
        (it.templateForCharacterName, it.templateForCharacterTooltip) = (Numbers.Name, Numbers.Name);
        (it.templateForCharacterLevel, it.templateForCharacterPoint) = (Numbers.Level, Numbers.Points);
        (it.templateForCharacterGrade, it.templateForCharacterScore) = (Numbers.Rank, Numbers.Score);
        (it.templateForCharacterPOW, it.templateForCharacterHP) = (Numbers.Power, Numbers.Health);
        (it.templateForCharacterSPD, it.templateForCharacterDEX) = (Numbers.Speed, Numbers.Dexterity);
        (it.templateForCharacterRGN, it.templateForCharacterCounter) = (Numbers.Regeneration, Numbers.Deeds);
    });

    /// <summary>Sees, and hunts zombies.</summary>
    private static CharacterData Human(string name, Character kind, Action<CharacterData> fill) =>
        Somebody(name, kind, Races.Human, it =>
        {
            SetTexts(it);
            fill(it);
            it.skills = [Skills.Flare, Skills.ColdFeet, .. it.skills];
        });

    /// <summary>Hears, and hunts humans.</summary>
    private static CharacterData Zombie(string name, Character kind, Action<CharacterData> fill) =>
        Somebody(name, kind, Races.Zombie, it =>
        {
            SetTexts(it);
            fill(it);
            it.skills = [Skills.Roar, Skills.Buffet, .. it.skills]; // some own ones build on the roar
        });

    private static CharacterData Creep(string name, Character kind, CharacterRaceData race, Action<CharacterData> fill) =>
        Somebody(name, kind, race, it =>
        {
            (it.isCreep, it.aggressiveRange) = (true, 5);
            fill(it);
        });

    private static CharacterData Somebody(string name, Character kind, CharacterRaceData race, Action<CharacterData> fill) =>
        Define<CharacterData>(name, it =>
        {
            (it.enumFlag, it.profile.race) = (kind, race);
            (it.experience, it.searchInterval, it.aggressiveRange, it.targetingRange) = (100, .8f, 10, 5);
            it.targeting = new()
            {
                targetPlayers = true, targetCreeps = true, targetRaces = [race == Races.Human ? Races.Zombie : Races.Human],
                avoidLayers = new[] { Layer.Obstacle, Layer.Kiosk }.ToLayerMask(),
            };
            it.decoration.nameKey = $"Character.{name}.Name";
            it.rendering.playModel = PlayModels.Of(it);
            SetPictures(it, name);
            fill(it);
        });

    private static void SetTexts(CharacterData it)
    {
        string key = $"Character.{it.Name}";
        CharacterDecorationData texts = it.decoration;
        (texts.tooltipKey, texts.attackInfoKey) = ($"{key}.Tooltip", $"Skill.{it.Name}Attack.Tooltip");
        (texts.unlockMessageKey, texts.expressionVictoryMessageKey) = ($"{key}.Unlocked", $"{key}.Victory");
        texts.expressionDefeatMessageKey = $"{key}.Defeat";
    }

    /// <param name="figure">There are photos of all of them.</param>
    private static void SetPictures(CharacterData it, string figure)
    {
        CharacterDecorationData pictures = it.decoration;
        pictures.inlineIconTexture = pictures.headSprite = pictures.iconSpriteAvailable =
            pictures.iconSpriteUnavailable = $"{figure}.Face";
        pictures.bustSpriteAvailable = pictures.bustSpriteUnavailable = pictures.torsoSprite = pictures.fullshotSprite =
            pictures.expressionVictorySprite = pictures.expressionDefeatSprite = $"{figure}.Bust";
    }

    private static T Attack<T>(string name, string icon, Action<T> fill) where T : SkillActiveData, new() =>
        Skill<T>(name, SkillPlaces.Attack, SkillPlaces.RightStick, icon, it =>
        {
            (it.isAutoTargeting, it.unusableStates) = (true, CharacterState.Stun);
            fill(it);
        });

    /// <summary>A weapon that strikes once: all that stands before the character.</summary>
    private static ActiveAttackMeleeSkillData Blow(
        string name, string icon, EchoData echo, float factor, float range, float angle) =>
        Attack<ActiveAttackMeleeSkillData>(name, icon, it =>
        {
            it.hit_First = it.hit_Second = it.hit_Third = new(Damage.SingleHit, factor, range, angle);
            it.echo = echo;
        });

    private static T Active<T>(string name, string icon, float cooltime, Action<T> fill) where T : SkillActiveData, new() =>
        Skill<T>(name, SkillPlaces.Own, SkillPlaces.SkillButton, icon, it =>
        {
            (it.cooltimeRequired, it.cooltimeDefault) = (cooltime, cooltime);
            (it.checkInterval, it.activationProbability, it.unusableStates) = (1.5f, .5f, StunOrSilence);
            fill(it);
        });

    private static T Passive<T>(string name, string icon, Action<T> fill) where T : SkillData, new() =>
        Skill(name, SkillPlaces.OwnPassive, null, icon, fill);

    /// <summary>So many shots at once, then one for every so many seconds.</summary>
    private static void SetMagazine(SkillData it, int size, float recharge) =>
        (it.stackLimit, it.stackDefault, it.rechargeDuration, it.isRechargeDexRelated) = (size, size, recharge, true);
}
