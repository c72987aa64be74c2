namespace Skirmora.Game;

public sealed class ActiveWarpSkillData : SkillActiveData<SkillActive_Warp>;

/// <summary>Anywhere else.</summary>
public sealed class SkillActive_Warp : SkillActive<ActiveWarpSkillData>
{
    protected override void ActAtOnce() => GameEvent.Broadcast(new IngameCharacterWarp(Owner, ProjectUtilities.Game.RandomPosition()));
}
