using System.Globalization;

namespace Skirmora.Game;

/// <summary>
/// One use of a charm: which one, and its numbers as skills and talents have changed them. Other players get it as text.
/// </summary>
public sealed class CharmInfo(CharmData data)
{
    /// <summary>Talents make a charm stronger and longer. Nobody's do it ten times over, whatever he says.</summary>
    private const float MostGrowth = 10;

    private readonly Dictionary<string, float> numbers = [];

    public CharmData Data { get; } = data;

    public float Duration { get => this["drt"]; set => this["drt"] = value; }

    /// <summary>Over the whole duration.</summary>
    public float Damage { get => this["dmg"]; set => this["dmg"] = value; }
    public float Factor { get => this["f"]; set => this["f"] = value; }
    public float MaxStackExtraFactor { get => this["msef"]; set => this["msef"] = value; }
    public float Range { get => this["rng"]; set => this["rng"] = value; }
    public int Stack { get => (int)this["stk"]; set => this["stk"] = value; }
    public float StackFactor { get => this["stk.f"]; set => this["stk.f"] = value; }
    public float DamageFactor { get => this["dmg.f"]; set => this["dmg.f"] = value; }
    public float SpeedFactor { get => this["spd.f"]; set => this["spd.f"] = value; }

    private float this[string key]
    {
        get => numbers.GetValueOrDefault(key);
        set => numbers[key] = value;
    }

    public Dictionary<string, string> ToDictionary()
    {
        Dictionary<string, string> text = new(numbers.Count + 2) { ["id"] = Data.ID, ["category"] = Data.category.ID };
        foreach ((string key, float number) in numbers)
            text[key] = number.ToString("G7", CultureInfo.InvariantCulture);
        return text;
    }

    /// <summary>Null, with a word in the log, unless it names a charm and has every number that this charm needs.</summary>
    public static CharmInfo? Read(IReadOnlyDictionary<string, string> text)
    {
        CharmData? data = CharmSettings.I.Find(charm => charm.ID == text.GetValueOrDefault("id"));
        if (data is null) return Refuse("its name is unknown");

        CharmInfo info = data.ToInfo();
        if (data.IsDamaging) info.numbers.TryAdd("dmg", 0);
        foreach (string key in info.numbers.Keys.ToArray())
        {
            if (!TryRead(key, out float number)) return Refuse($"{key} is no number");
            float most = MostGrowth * MathF.Abs(info[key]);
            info[key] = most == 0 ? number : Math.Clamp(number, -most, most);
        }
        if ((data.IsDamaging || data.duration > 0) && info.Duration <= 0 || info.Damage < 0)
            return Refuse("it would heal, or last without end");
        return info;

        bool TryRead(string key, out float number)
        {
            string? value = text.GetValueOrDefault(key);
            bool isCount = int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out int count);
            number = count;
            return key == "stk" ? isCount
                : float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);
        }

        CharmInfo? Refuse(string reason)
        {
            Debug.LogWarning($"Dropped the charm \"{text.GetValueOrDefault("id")}\": {reason}.");
            return null;
        }
    }
}
