namespace Skirmora.Game;

/// <summary>The way to the local player's next level in this match. It fills up rather than jumps.</summary>
public sealed class UIIngameCharacterExpBar : Component
{
    /// <summary>Whole levels in a second.</summary>
    public float expAnimationSpeedFactor = 1;

    private CharacterControl? character;
    private float shown;

    public int Level { get; private set; } = 1;
    public int Experience { get; private set; }

    /// <summary>0 at the last level.</summary>
    public int Required { get; private set; }

    public float Progress => Required > 0 ? shown / Required : 1;

    protected override void OnLateFrame()
    {
        if (Manager_Game.I.Characters.MyCharacter is not { IsInitialized: true } me) return;

        bool isNew = me != character, isHigher = me.Level != Level;
        character = me;
        (Level, Experience) = (me.Level, me.Experience);
        Required = CharacterIngamePromotionTable.I.ElementAtOrDefault(Level - 1);
        if (isNew) shown = Experience;
        else if (isHigher) shown = 0;
        float step = expAnimationSpeedFactor * Time.Delta * Required;
        shown += Math.Clamp(Experience - shown, -step, step);
    }
}

/// <summary>Plays the state "Play" of the animator beside it whenever the local player is hurt.</summary>
public sealed class UIIngameCharacterHurtOverlay : AbstractGameEventBaseComponent
{
    protected override void SubscribeGameEvents() => SubscribeGameEvent<IngameCharacterDamageReceiveComplete>(it =>
    {
        if (it.amount == 0 || !Manager_Game.I.Characters.MyCharacter.Is(it.targetViewID)) return false;
        gameObject.Need<Animator>().Play("Play");
        return true;
    });
}

/// <summary>One hears when a round begins, and when it is over.</summary>
public sealed class SegmentSounds : AbstractGameEventBaseComponent
{
    public required SoundManner start, finish;

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<IngameSegmentStart>(_ => Play(start));
        SubscribeGameEvent<IngameSegmentFinish>(_ => Play(finish));
    }

    private static bool Play(SoundManner it)
    {
        SOUND.I.PlaySFX(it);
        return true;
    }
}
