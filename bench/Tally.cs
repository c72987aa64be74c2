namespace Skirmora.Bench;

/// <summary>Writes down who hurts and beats whom, and with what, as long as the program runs.</summary>
internal sealed class Tally
{
    private readonly Dictionary<CharacterData, Score> scores = [];
    private readonly Dictionary<SkillObject, float> clocks = [];

    public Tally()
    {
        var events = new GameEventSubscriptions();
        events.Add<IngameCharacterDamageReceiveComplete>(it =>
        {
            if (Manager_Game.I.Characters[it.casterViewID] is { } caster) this[caster.data].Add(it.skillID, it.amount, 0);
        });
        events.Add<IngameCharacterDieReceiveComplete>(it =>
        {
            if (it is not { caster.Property.Identity.IsBot: true, target.Property.Identity.IsBot: true }) return;
            if (it.target.data.isCreep) this[it.caster.data].Creeps++;
            else if (it.caster.data.isCreep) this[it.target.data].Shames++;
            else (this[it.caster.data].Wins, this[it.target.data].Losses) = (
                this[it.caster.data].Wins + 1, this[it.target.data].Losses + 1);
        });
    }

    public Score this[CharacterData who] => scores.TryGetValue(who, out Score? known) ? known : scores[who] = new();

    /// <summary>After each frame.</summary>
    public void Look()
    {
        foreach (CharacterControl it in Manager_Game.I.Characters.All)
        {
            if (it is not { IsAlive: true, Property.Identity.IsBot: true }) continue;
            Score score = this[it.data];
            score.Minutes += 1 / 3600f;
            score.Level = Math.Max(score.Level, it.Level);
            foreach (SkillObject skill in it.Behaviours.All)
            {
                if (!skill.Property.Cooltime.UseCooltime) continue;
                float clock = skill.Property.Cooltime.Current;
                if (clocks.TryGetValue(skill, out float before) && clock < before) score.Add(skill.Data.ID, 0, 1);
                clocks[skill] = clock; // which begins anew with each use
            }
        }
    }

    /// <summary>What one of the cast has done, all its lives together.</summary>
    public sealed class Score
    {
        private readonly Dictionary<string, (long damage, int uses)> deeds = [];

        /// <summary>Against players only; the other two are about pedestrians.</summary>
        public int Wins, Losses, Creeps, Shames;
        public int Level;
        public float Minutes;

        public void Add(string skill, int damage, int uses)
        {
            (long damage, int uses) sum = deeds.GetValueOrDefault(skill);
            deeds[skill] = (sum.damage + damage, sum.uses + uses);
        }

        /// <summary>What came from which skill, and how often those were used that have to be waited for.</summary>
        public string DescribeSkills()
        {
            double all = Math.Max(deeds.Values.Sum(it => it.damage), 1);
            return string.Join(", ", deeds.OrderByDescending(it => it.Value.damage).Select(it =>
                $"{(it.Key == "" ? "wounds" : it.Key)} {it.Value.damage / all:0%}"
                + (it.Value.uses > 0 ? $" ({it.Value.uses / Minutes:0.0} a minute)" : "")));
        }
    }
}
