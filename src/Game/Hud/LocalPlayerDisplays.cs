/*
 * Shows the local player's own state during a match and reacts to the game's events with
 * animations, movement and sounds. The experience bar polls the current character in each late
 * frame, while the other components register handlers in SubscribeGameEvents and act when an event
 * arrives. Character events are first narrowed down to the local player; the round sounds play for
 * everybody. The follower also registers itself as a dependency of its character, so it has to
 * withdraw when it changes target or is destroyed.
 */
namespace Skirmora.Game;

/// <summary>The way to the local player's next level in this match. It fills up rather than jumps.</summary>
public sealed class UIIngameCharacterExpBar : Component
{
    /// <summary>Whole levels in a second.</summary>
    public float expAnimationSpeedFactor = 1;

    private CharacterControl? character;
    /// <summary>
    /// Experience as drawn, which trails the real value; only Progress reads it.
    /// </summary>
    private float shown;

    public int Level { get; private set; } = 1;
    public int Experience { get; private set; }

    /// <summary>0 at the last level.</summary>
    public int Required { get; private set; }

    /// <summary>
    /// With nothing left to earn the bar counts as full, which also avoids dividing by zero.
    /// </summary>
    public float Progress => Required > 0 ? shown / Required : 1;

    protected override void OnLateFrame()
    {
        if (Manager_Game.I.Characters.MyCharacter is not { IsInitialized: true } me) return;

        // Both comparisons need the values of the frame before, so they come ahead of the
        // assignments below.
        bool isNew = me != character, isHigher = me.Level != Level;
        character = me;
        (Level, Experience) = (me.Level, me.Experience);
        // Level 1 reads entry 0; a level past the end of the table gives 0.
        Required = CharacterIngamePromotionTable.I.ElementAtOrDefault(Level - 1);
        // A new character's bar starts at its real value, while a changed level fills from empty.
        if (isNew) shown = Experience;
        else if (isHigher) shown = 0;
        // Scaling by Required makes a full bar take the same time at any level: at factor 1, 200
        // points and a frame of 0.02 s, the step is 4.
        float step = expAnimationSpeedFactor * Time.Delta * Required;
        shown += Math.Clamp(Experience - shown, -step, step);
    }
}

/// <summary>Makes itself felt whenever the local player is hurt.</summary>
public sealed class UIIngameCharacterHurtOverlay : AbstractGameEventBaseComponent
{
    public required Animator hurtOverlayAnimator;
    public string hurtOverlayPlayTrigger = "Play";

    protected override void SubscribeGameEvents() => SubscribeGameEvent<IngameCharacterDamageReceiveComplete>(it =>
    {
        // Damage of 0 and hits on others leave the overlay alone.
        if (it.amount == 0 || !Manager_Game.I.Characters.MyCharacter.Is(it.targetViewID)) return false;
        hurtOverlayAnimator.SetTrigger(hurtOverlayPlayTrigger);
        return true;
    });
}

/// <summary>What the player has of one item.</summary>
public sealed class UIIngameCharacterWallet : AbstractGameEventBaseComponent
{
    public required Animator walletAnimator;
    public required Label walletCounter;
    public required ItemData walletItem;
    public string walletPlayTrigger = "Play";

    public override void ForceRefresh()
    {
        // Sets the number without the animation, which is kept for changes; with no character yet,
        // the old text stays.
        if (Manager_Game.I.Characters.MyCharacter is { } me) Show(me.Inventory.GetItemAmount(walletItem.ID));
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<IngameCharacterInitializationComplete>(it => it.control.IsMyPlayer, _ => ForceRefresh());
        SubscribeGameEvent<IngameCharacterCurrencyChange>(it => it.control.IsMyPlayer, it =>
        {
            Show(it.toAmount);
            walletAnimator.SetTrigger(walletPlayTrigger);
        });
    }

    private void Show(int amount) => walletCounter.Text = amount.ToString();
}

/// <summary>Stays with the player's character, from each of its lives to the next.</summary>
public sealed class LocalPlayerFollower : AbstractGameEventBaseComponent, IDependency
{
    public bool repositionOnInitialize = true;

    /// <summary>Metres a second; 0 never leaves its side.</summary>
    public float speed = 3;

    /// <summary>The character goes.</summary>
    public event Action? OnDisposeEvent;

    private CharacterControl? target;

    public void UpdateState() { }

    public void LateUpdateState()
    {
        if (target is null) return;
        Vector3 way = target.transform.Position - transform.Position;
        float step = speed * Time.Delta, distance = way.Length();
        // Scaling by step / distance moves it exactly one step: at speed 3, 0.02 s and 6 m away,
        // 0.06 m. Landing on the target when it is within a step prevents overshooting and a
        // division by zero.
        transform.Position = speed <= 0 || distance <= step ? target.transform.Position : transform.Position + way * (step / distance);
    }

    public void Dispose() => OnDisposeEvent.RunEach();

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<IngameCharacterInitializationComplete>(it => it.control.IsMyPlayer, it => Follow(it.control));
        SubscribeGameEvent<IngameCharacterDeinitializationBegin>(it => it.control.IsMyPlayer, _ => OnDisposeEvent.RunEach());
    }

    protected override void OnDestroy() => target?.RemoveDependency(this);

    private void Follow(CharacterControl character)
    {
        // Leaves the previous character before target is overwritten, as the reference to it is
        // lost afterwards.
        target?.RemoveDependency(this);
        target = character;
        target.AddDependency(this);
        if (repositionOnInitialize) transform.Position = target.transform.Position;
    }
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
