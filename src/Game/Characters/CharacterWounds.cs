namespace Skirmora.Game;

/// <summary>
/// How much of its hits others are believed. Their clients may claim any: the strongest deal twice their power at a time, and
/// four times in a second, so nobody takes much more from one attacker.
/// </summary>
internal sealed class CharacterWounds(CharacterControl victim)
{
    private const float AtOnce = 8, PerSecond = 6;

    private readonly Dictionary<string, (float taken, double time)> byAttacker = [];

    public int Believe(string casterViewID, int amount)
    {
        CharacterControl? attacker = Manager_Game.I.Characters[casterViewID];
        if (attacker is { IsMine: true }) return amount;

        (float taken, double time) = byAttacker.GetValueOrDefault(casterViewID);
        float power = (attacker ?? victim).Stats.POW; // the dead still burn and poison
        taken = MathF.Max(0, taken - (float)(Time.SinceStart - time) * PerSecond * power);
        amount = Math.Clamp(amount, 0, Math.Max(0, (int)(AtOnce * power - taken)));
        byAttacker[casterViewID] = (taken + amount, Time.SinceStart);
        return amount;
    }
}
