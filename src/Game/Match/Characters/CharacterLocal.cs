namespace Skirmora.Game.Match;

/// <summary>Whom a character has its eyes on. Every client judges for itself.</summary>
public sealed class CharacterLocal(CharacterControl owner) : CharacterPart(owner)
{
    private const float FocusDuration = 5;

    private CharacterControl? focusedTarget;
    private float focusTimer;

    /// <summary>Who attacked last. Nobody else takes the focus until that one has left off for some seconds.</summary>
    public CharacterControl? FocusedTarget
    {
        get => focusedTarget;
        set
        {
            if (focusedTarget is not null && value is not null && value != focusedTarget) return;
            (focusedTarget, focusTimer) = (value, FocusDuration);
        }
    }

    internal override void Update()
    {
        if (focusedTarget is null) return;
        if (focusTimer > 0 && focusedTarget.Exists() && focusedTarget.IsAlive) focusTimer -= Time.Delta;
        else FocusedTarget = null;
    }
}
