using static Skirmora.Content.Skills;

namespace Skirmora.Content;

/// <summary>Everybody there is. Each has a file of its own, with all that makes the character different.</summary>
public static partial class Cast
{
    /// <summary>Whom players can play, in the order in which menus show them.</summary>
    public static CharacterData[] Playable =>
        [Pip, Slugger, Medic, Ranger, Chief, Cook, Biter, Spitter, Brute, Stalker, Wailer];

    /// <summary>Who doesn't come by himself, and for how many coins he does.</summary>
    public static IEnumerable<(CharacterData who, int price)> Invited =>
        from who in Playable where Invitations.prices.ContainsKey(who) select (who, Invitations.prices[who]);

    private static CharacterData[] Creeps => [Pedestrian, TurnedPedestrian, TurnedCommuter];

    public static readonly CharacterSettings All = Define<CharacterSettings>(it =>
    {
        it.Database = [.. Playable, .. Creeps];
        (it.characterWindowPrefab, it.techtreeWindowPrefab) = (CharacterWindow.Window, TalentTree.Window);
        (it.newPlayerNicknameSettings, it.botPlayerNicknameSettings) = (Nicknames.NewPlayers, Nicknames.Bots);
        (it.templateForCharacterName, it.templateForCharacterTooltip) = (Numbers.Name, Numbers.Name);
        (it.templateForCharacterLevel, it.templateForCharacterPoint) = (Numbers.Level, Numbers.Points);
        (it.templateForCharacterGrade, it.templateForCharacterScore) = (Numbers.Rank, Numbers.Score);
        (it.templateForCharacterPOW, it.templateForCharacterHP) = (Numbers.Power, Numbers.Health);
        (it.templateForCharacterSPD, it.templateForCharacterDEX) = (Numbers.Speed, Numbers.Dexterity);
        (it.templateForCharacterRGN, it.templateForCharacterCounter) = (Numbers.Regeneration, Numbers.Deeds);
    });

    /// <summary>Sees, and hunts zombies.</summary>
    private static CharacterData Human(string name, Character kind, Action<CharacterData> fill, int price = 0) =>
        Invite(price, Somebody(name, kind, Races.Human, it =>
        {
            SetTexts(it);
            TalentTree.SetTemplates(it);
            fill(it);
            it.skills = [Flare, ColdFeet, .. it.skills];
        }));

    /// <summary>Hears, and hunts humans.</summary>
    private static CharacterData Zombie(string name, Character kind, Action<CharacterData> fill, int price = 0) =>
        Invite(price, Somebody(name, kind, Races.Zombie, it =>
        {
            SetTexts(it);
            TalentTree.SetTemplates(it);
            fill(it);
            it.skills = [Roar, Buffet, .. it.skills]; // some own ones build on the roar
        }));

    private static CharacterData Creep(string name, Character kind, CharacterRaceData race, Action<CharacterData> fill) =>
        Somebody(name, kind, race, it =>
        {
            (it.isCreep, it.aggressiveRange, it.rendering.minimapBeaconPrefab) = (true, 5, MapMarks.OfPedestrian);
            it.profile.gender = Genders.Man;
            fill(it);
        });

    private static CharacterData Somebody(string name, Character kind, CharacterRaceData race, Action<CharacterData> fill) =>
        Enter(kind, race, Define<CharacterData>(name, it =>
        {
            (it.experience, it.searchInterval, it.aggressiveRange, it.targetingRange) = (100, .8f, 10, 5);
            it.targeting = new()
            {
                targetPlayers = true, targetCreeps = true, targetRaces = [race == Races.Human ? Races.Zombie : Races.Human],
                // Zombies hear who breathes in a bush.
                avoidLayers = (race == Races.Human ? new[] { Layer.Obstacle, Layer.Kiosk, Layer.Bush } : [Layer.Obstacle, Layer.Kiosk])
                    .ToLayerMask(),
            };
            it.decoration.nameKey = $"Character.{name}.Name";
            it.rendering.minimapBeaconPrefab = race == Races.Human ? MapMarks.OfHuman : MapMarks.OfZombie;
            SetVoice(it);
            fill(it);
            foreach (SkillActiveData skill in it.skills.OfType<SkillActiveData>())
                skill.sound.voiceSoundManner ??= race == Races.Human ? Sounds.HumanEffort : Sounds.ZombieEffort;
        }));

    private static CharacterData Invite(int price, CharacterData it)
    {
        if (price > 0) Invitations.prices.Add(it, price);
        return it;
    }

    /// <summary>Known from the start, because arenas and the shop ask for them before anything is filled.</summary>
    private static CharacterData Enter(Character kind, CharacterRaceData race, CharacterData it)
    {
        (it.enumFlag, it.profile.race) = (kind, race);
        return it;
    }

    private static void SetTexts(CharacterData it)
    {
        string key = $"Character.{it.Name}";
        CharacterDecorationData texts = it.decoration;
        (texts.tooltipKey, texts.attackInfoKey) = ($"{key}.Tooltip", $"Skill.{it.Name}Attack.Tooltip");
        (texts.unlockMessageKey, texts.expressionVictoryMessageKey) = ($"{key}.Unlocked", $"{key}.Victory");
        texts.expressionDefeatMessageKey = $"{key}.Defeat";
        texts.dialogueActors = [Speakers.Of(it)];
    }

    private static void SetVoice(CharacterData it)
    {
        bool isHuman = it.profile.race == Races.Human;
        it.sound.levelUpSoundManner = Sounds.LevelUp;
        it.sound.hitSoundManner = isHuman ? Sounds.HumanHurt : Sounds.ZombieHurt;
        it.sound.dieSoundManner = isHuman ? Sounds.HumanDie : Sounds.ZombieDie;
        it.sound.cheerSoundManner = isHuman ? Sounds.HumanCheer : Sounds.ZombieCheer;
    }

    /// <param name="mind">For when nobody plays it.</param>
    private static void SetBody(CharacterData it, Figure figure, AnimatorController moves, BehaviourGraph mind)
    {
        it.rendering.playModel = CharacterModel.Define(it, figure, moves, mind);
        CharacterDecorationData pictures = it.decoration;
        pictures.inlineIconTexture = pictures.headSprite = pictures.iconSpriteAvailable =
            pictures.iconSpriteUnavailable = $"{figure.Name}.Face";
        pictures.bustSpriteAvailable = pictures.bustSpriteUnavailable = pictures.torsoSprite = pictures.fullshotSprite =
            pictures.expressionVictorySprite = pictures.expressionDefeatSprite = $"{figure.Name}.Bust";
    }

    /// <summary>A class of its own, because it has to be there before the first character.</summary>
    private static class Invitations
    {
        public static readonly Dictionary<CharacterData, int> prices = [];
    }
}
