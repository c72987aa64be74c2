namespace Skirmora.Game;

/// <summary>The victim's owner reports a death, and every client hears first of the kill, then of the death.</summary>
public readonly record struct IngameCharacterDieRequest(string casterViewID, string targetViewID, string skillID);
public readonly record struct IngameCharacterKillReceive(string casterViewID, string targetViewID, string skillID);
public readonly record struct IngameCharacterKillReceiveComplete(CharacterControl caster, CharacterControl target, string skillID);
public readonly record struct IngameCharacterDieReceive(string casterViewID, string targetViewID, string skillID);

/// <param name="caster">Missing when the killer has left.</param>
public readonly record struct IngameCharacterDieReceiveComplete(CharacterControl? caster, CharacterControl target, string skillID);

/// <param name="control">Null means everyone who still lives on this client.</param>
public readonly record struct IngameCharacterExit(CharacterControl? control, State state)
{
    public IngameCharacterExit(State state) : this(null, state) { }
}
