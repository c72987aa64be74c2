namespace Skirmora.Game;

public enum StatType { POW, DEX, SPD, HP, RGN }

/// <summary>Dexterity and speed are percentages of an ordinary character's.</summary>
public readonly record struct Data_Stats(int Pow, int Dex, int Spd, int Hp, int Rgn)
{
    public static Data_Stats operator -(Data_Stats a, Data_Stats b) =>
        new(a.Pow - b.Pow, a.Dex - b.Dex, a.Spd - b.Spd, a.Hp - b.Hp, a.Rgn - b.Rgn);
}
