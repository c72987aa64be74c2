using Skirmora.Content.Interface;

namespace Skirmora.Content;

/// <summary>Everything authored. Call this before anything else of the game; it needs no graphics.</summary>
public static class GameContent
{
    /// <summary>
    /// A class that defines assets has to stand here: those of a class that is first used later would stay empty.
    /// </summary>
    public static void Open()
    {
        Assets.Open(
            typeof(Money), typeof(Numbers), typeof(Levels), typeof(Tiers), typeof(Races), typeof(Genders), typeof(Cast), typeof(LevelLabel),
            typeof(SkillPlaces), typeof(Skills), typeof(AimAreas), typeof(Charms), typeof(Echoes), typeof(EchoMarks), typeof(MapMarks),
            typeof(Items), typeof(Bushes), typeof(Kiosks), typeof(KioskWindow), typeof(Cameras),
            typeof(Places), typeof(Rules), typeof(Modes),
            typeof(Chests), typeof(Milestones), typeof(Shop), typeof(NewPlayer),
            typeof(Music), typeof(Sounds), typeof(CharacterAnimators), typeof(Appearance),
            typeof(FightEffects), typeof(CharmEffects), typeof(Surroundings),
            typeof(ChestModels), typeof(ChestWindow), typeof(Speakers), typeof(DialogueWindow), typeof(FirstNight),
            typeof(FloatingTexts), typeof(Clocks), typeof(Goals), typeof(Boards), typeof(StreetMap), typeof(Hud), typeof(Results),
            typeof(Figures), typeof(Portraits), typeof(Backdrops), typeof(Everywhere), typeof(Boot),
            typeof(Gates), typeof(Hotkeys), typeof(Texts));
        Assets.Open(typeof(SkillLists), typeof(Looks));
        OnlineService.Language = MatchCalls.Language;
        Controls.Bind(Input.Map);
    }
}
