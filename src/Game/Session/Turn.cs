namespace Skirmora.Game;

/// <summary>
/// Who hears an event first, where that matters: <c>SubscribeGameEvent&lt;…&gt;(…, order: Turn.Records)</c>. All others have
/// turn 0, and no order among themselves. <see cref="First"/>, <see cref="Payment"/> and <see cref="Records"/> are one turn: whoever
/// has to come after one of them takes <see cref="Delivery"/>.
/// </summary>
public static class Turn
{
    /// <summary>Whoever may still change what happens, or refuse it.</summary>
    public const long First = int.MinValue;

    /// <summary>Wallets pay for what was confirmed.</summary>
    public const long Payment = First;

    /// <summary>What has been paid for is handed out.</summary>
    public const long Delivery = Payment + 1;

    /// <summary>The player's records and the match's counters change, so that everybody else finds the new values.</summary>
    public const long Records = First;

    /// <summary>Who ranks or pays others waits until they have heard it themselves.</summary>
    public const long Summary = 1;

    /// <summary>Windows, and whoever decides when all have had their say.</summary>
    public const long Last = int.MaxValue;
}
