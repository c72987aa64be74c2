namespace Skirmora.Engine;

/// <summary>Whole numbers as texts, for those that change in every other frame, such as health: each is written only once.</summary>
public static class Numeral
{
    private static readonly string?[] known = new string[4096];

    public static string Of(int number) =>
        (uint)number < (uint)known.Length ? known[number] ??= number.ToString() : number.ToString();
}
