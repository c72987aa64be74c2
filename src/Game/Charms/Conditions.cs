namespace Skirmora.Game;

// What a character can't do, or what can't be done to it. Of two at once, the first to end frees the character.

public sealed class StunCharm : CharmObject
{
    protected override void OnInitialize(CharmInfo info) => Owner.Property.State.IsStun = true;
    protected override void OnDeinitialize() => Owner.Property.State.IsStun = false;
}

public sealed class SilenceCharm : CharmObject
{
    protected override void OnInitialize(CharmInfo info) => Owner.Property.State.IsSilent = true;
    protected override void OnDeinitialize() => Owner.Property.State.IsSilent = false;
}

/// <summary>Takes away what is bad and lets nothing of it in.</summary>
public sealed class ImmuneCharm : CharmObject
{
    protected override void OnInitialize(CharmInfo info)
    {
        Owner.Property.State.IsImmune = true;
        Owner.Charms.Cleanse();
    }

    protected override void OnDeinitialize() => Owner.Property.State.IsImmune = false;
}
