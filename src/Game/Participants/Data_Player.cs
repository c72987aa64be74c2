namespace Skirmora.Game;

/// <summary>What the local player takes from one life into the next.</summary>
public sealed class Data_Player
{
    public const string Coin = "Coin";

    private string purchasedSkillID = "";
    private int purchasedSkillStack;

    public int Level { get; private set; }
    public int Experience { get; private set; }
    public int CoinAmount { get; private set; }
    public Dictionary<StatType, float>? ConstantFactors { get; private set; }

    /// <summary>A bought skill that was used up comes back all the same.</summary>
    public void SetData(CharacterControl character)
    {
        (Level, Experience) = (character.Level, character.Experience);
        CoinAmount = character.Inventory.GetItemAmount(Coin);
        ConstantFactors = character.Stats.FactorData.constantFactorDictionary;
        if (character.Behaviours[SkillSettings.I.categoryForPurchasedSkill] is not { } skill) return;
        (purchasedSkillID, purchasedSkillStack) = (skill.Data.ID, skill.Property.Stack.Current);
    }

    public void Reset()
    {
        (Level, Experience, CoinAmount, ConstantFactors) = (0, 0, 0, null);
        (purchasedSkillID, purchasedSkillStack) = ("", 0);
    }

    internal void RestoreSkill(CharacterBehaviours behaviours)
    {
        if (SkillSettings.I.Find(it => it.ID == purchasedSkillID) is not { } data) return;
        SkillObject skill = data.ToScript();
        behaviours.ApplySkill(skill);
        skill.Property.Stack.Current = purchasedSkillStack;
    }
}
