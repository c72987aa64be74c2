namespace Skirmora.Game;

public sealed class ActiveWarpSkillData : SkillActiveData<SkillActive_Warp>;

/// <summary>Anywhere else.</summary>
public sealed class SkillActive_Warp : SkillActive<ActiveWarpSkillData>
{
    protected override void ActAtOnce()
    {
        if (Navigation.RandomPlace() is { } place)
            GameEvent.Broadcast(new IngameCharacterWarp(Owner, place));
    }
}
