using Skirmora.Content;

namespace Skirmora.Tests.Content;

public class BalanceTests
{
    private const float AverageHealth = 1000, TimeToAim = .1f;

    private static readonly CharacterData[] all = Cast.Playable;

    /// <summary>At arm's length, without skills, and with nobody stepping aside.</summary>
    [TestCaseSource(nameof(all))]
    public void Everybody_wins_in_four_to_eight_seconds(CharacterData who)
    {
        SkillData attack = who.skills.Single(it => it.category == SkillPlaces.Attack);
        float seconds = attack is ActiveAttackMeleeSkillData melee ? TimeToWin(who, melee) : TimeToWin(who, (AimedAttackSkillData)attack);
        TestContext.Out.WriteLine($"{who.Name}: {seconds:0.0} s");
        Assert.That(seconds, Is.InRange(4, 8));
    }

    private static float TimeToWin(CharacterData who, ActiveAttackMeleeSkillData attack)
    {
        AnimatorClip clip = ClipOf(who, "Attack_Activate");
        HitInfo[] hits = [attack.hit_First, attack.hit_Second, attack.hit_Third];
        int count = clip.Motion!.Keys.Count(key => key.Moment?.StartsWith("Hit") == true);
        float damage = who.POW * hits.Take(count).Sum(it => it.factor);
        return AverageHealth / damage * clip.Length / (who.DEX / 100f);
    }

    /// <summary>Shoots as fast as it can until nothing is left, and then whenever there is something again.</summary>
    private static float TimeToWin(CharacterData who, AimedAttackSkillData attack)
    {
        float pace = who.DEX / 100f, time = 0, rounds = attack.stackLimit;
        float pause = MathF.Max(ClipOf(who, "Attack_Activate").Length, attack.playerRecoil.recoil_cooltime) / pace + TimeToAim;
        for (float health = AverageHealth; health > 0; health -= who.POW * attack.factor)
        {
            if (rounds < 1 && attack is ActiveAttackShellSkillData)
                (time, rounds) = (time + ClipOf(who, "Reload").Length, attack.stackLimit);
            float wait = MathF.Max(pause, (1 - rounds) * attack.rechargeDuration / pace);
            time += wait;
            rounds += wait * pace / attack.rechargeDuration - 1;
        }
        return time;
    }

    private static AnimatorClip ClipOf(CharacterData who, string state) =>
        Assets.Load<AnimatorController>(who.Name)!.Layers[0].States.Single(it => it.Name == state).Clip;
}
