namespace Skirmora.Game;

public readonly record struct CurrencyAmountChanged(CurrencyInstance currency, int fromAmount, int toAmount);

/// <summary>Gifts from chests and testers. The amounts may be negative.</summary>
/// <param name="verbose">Tell the player about it.</param>
public readonly record struct CurrencyInjectionData(CurrencyInstance currency, int amount, bool verbose = true);

/// <summary>Somebody wants to know what a number in the menus is for, or has read it.</summary>
public readonly record struct ToggleCurrencyTooltip;
