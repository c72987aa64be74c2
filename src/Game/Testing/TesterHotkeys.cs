/*
 * Gives testers one action for each key. The base class watches the key and calls OnInput with the
 * local player's character, only while there is one and the build is not a release. The actions
 * then either go through Wonders, often with a condition that picks the target, or broadcast an
 * event for the game to handle.
 */
namespace Skirmora.Game;

/// <summary>Heals or hurts by a share of the target's full health, or by a fixed amount.</summary>
public abstract class AbstractHealthTest : AbstractGameModeHotkeyHandler_TESTER
{
    /// <summary>
    /// While useFactor is set, factor decides and amount is ignored.
    /// </summary>
    public bool isHeal, useFactor = true;
    public int amount = 100;
    public float factor = 0.1f;

    protected int AmountFor(CharacterControl target) => useFactor ? Wonders.ShareOf(target, factor) : amount;
}

/// <summary>It hurts, but never kills.</summary>
public sealed class Test_DamageRandomPseudoPlayer : AbstractHealthTest
{
    protected override void OnInput(CharacterControl me)
    {
        // Without a pseudo player that can be targeted, the key press does nothing.
        if (Wonders.Find("Damage", me, it => me.CanTarget(it) && Wonders.IsPseudoPlayer(it)) is not { } target) return;
        int change = AmountFor(target);
        // Damage is capped at one less than the target's health: with 30 health left, a hit of 50
        // becomes 29. Healing is passed on without a cap here.
        Wonders.ChangeHealth(me, target, isHeal, isHeal ? change : Math.Min(change, target.Health - 1));
    }
}

/// <summary>This one can kill.</summary>
public sealed class Test_ModifyHealth : AbstractHealthTest
{
    protected override void OnInput(CharacterControl me) => Wonders.ChangeHealth(me, me, isHeal, AmountFor(me));
}

/// <summary>
/// Both conditions must hold, so a pseudo player that the tester's character can't target is left
/// alone.
/// </summary>
public sealed class Test_KillRandomPseudoPlayer : AbstractGameModeHotkeyHandler_TESTER
{
    protected override void OnInput(CharacterControl me) => Wonders.Kill(me, it => me.CanTarget(it) && Wonders.IsPseudoPlayer(it));
}

public sealed class Test_KillRandomCreep : AbstractGameModeHotkeyHandler_TESTER
{
    protected override void OnInput(CharacterControl me) => Wonders.Kill(me, it => me.CanTarget(it) && Wonders.IsCreep(it));
}

public sealed class Test_ModifyCoin : AbstractGameModeHotkeyHandler_TESTER
{
    /// <summary>
    /// The exact worth that a coin must have to be chosen, not a sum to be handed out.
    /// </summary>
    public int amount = 1;

    protected override void OnInput(CharacterControl me) => Wonders.GetCoin(me, worth => worth == amount);
}

public sealed class Test_ModifyScore : AbstractGameModeHotkeyHandler_TESTER
{
    public int amount = 100;

    protected override void OnInput(CharacterControl me)
    {
        // The score belongs to the record behind the character, so a character without a
        // LocalSample gets none.
        if (me.Property.Identity.LocalSample is { } record) GameEvent.Broadcast(new CharacterScoreInjectionData(record, amount));
    }
}

/// <summary>Without a kiosk, but for the usual price.</summary>
public sealed class Test_PurchaseKioskItemByDefinition : AbstractGameModeHotkeyHandler_TESTER
{
    public KioskItemData item = null!;

    protected override void OnInput(CharacterControl me) =>
        Session.BroadcastGameEvent(new IngameCharacterKioskItemPurchaseRequest(me, null, item));
}

public sealed class Test_Warp : AbstractGameModeHotkeyHandler_TESTER
{
    protected override void OnInput(CharacterControl me) => Wonders.Warp(me);
}
