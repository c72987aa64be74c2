namespace Skirmora.Engine;

public enum Comparison { Equal, Greater, Less, GreaterOrEqual, LessOrEqual }

public static class ComparisonExtensions
{
    /// <param name="tolerance">How far apart two values may be and still count as equal.</param>
    public static bool Holds(this Comparison comparison, double a, double b, double tolerance = 0) => comparison switch
    {
        Comparison.Greater => a > b,
        Comparison.Less => a < b,
        Comparison.GreaterOrEqual => a >= b,
        Comparison.LessOrEqual => a <= b,
        _ => Math.Abs(a - b) <= tolerance,
    };
}
