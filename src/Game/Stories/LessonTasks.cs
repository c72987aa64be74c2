namespace Skirmora.Game;

/// <summary>On which side the player is.</summary>
public sealed class IsOfRace : ConditionTask
{
    public Race race;

    protected override bool Check() => Manager_Game.I.Characters.MyCharacter?.Is(race) == true;
}

/// <summary>Waits until the pupil has come so far.</summary>
public sealed class WaitForLesson : StoryTask
{
    public Exercise exercise;

    protected override bool Do() =>
        GameSession.Context.GameMode?.Data.mainQuestPack?.OfType<SessionClear_Lessons>().FirstOrDefault()?.Upcoming?.exercise == exercise;
}
