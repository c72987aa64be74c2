namespace Skirmora.Game;

/// <summary>Tells how the player came to one of the rewards.</summary>
public abstract class AbstractRewardItemDecorator : Component
{
    /// <summary>Whoever pays for it.</summary>
    public required AbstractGameModeRewardHandler rewardHandler;

    /// <summary>How far the animation is after so many seconds. It ends with the last key.</summary>
    public required Curve animationUpdateCurve;

    public float AnimationDuration { get; private set; }
    public float ElapsedAnimationTime { get; private set; }

    /// <summary>Missing when nothing was paid.</summary>
    public RewardContext? Context { get; private set; }

    public string RewardID => rewardHandler.ID;

    public virtual bool IsAnimationComplete => AnimationDuration <= ElapsedAnimationTime;

    public virtual void Initialize()
    {
        GameSessionContext match = GameSession.Context;
        Context = match.RewardCollection.Find(it => it.RewardID == RewardID) ?? match.RewardsAtOnce.Find(it => it.RewardID == RewardID);
        (AnimationDuration, ElapsedAnimationTime) = (animationUpdateCurve.Keys[^1].Time, 0);
        UpdateAnimation(0);
    }

    /// <summary>For a routine, from the start to the end.</summary>
    public IEnumerator UpdateDecorator()
    {
        while (!IsAnimationComplete)
        {
            Advance(Time.Delta);
            yield return null;
            Context?.OnEndOfFrame();
        }
    }

    /// <summary>Shows the end at once.</summary>
    public void Complete()
    {
        if (!IsAnimationComplete) Advance(AnimationDuration);
        Context?.OnEndOfFrame();
    }

    /// <param name="animationNormal">From 0 to 1; what goes beyond may be left out.</param>
    protected abstract void UpdateAnimation(float animationNormal);

    protected override void OnDestroy() => Context = null;

    private void Advance(float seconds)
    {
        ElapsedAnimationTime += seconds;
        UpdateAnimation(animationUpdateCurve.Evaluate(ElapsedAnimationTime));
    }
}

/// <summary>A total grows by what the match has brought, through all levels on the way. Each new one strikes the reward's line.</summary>
public abstract class AbstractPromotionRewardSliderDecorator : AbstractRewardItemDecorator
{
    public required Slider expSlider;

    /// <summary>{0}: the present total, {1}: where the level ends.</summary>
    public bool showExpCounter;
    public Label? expCounter;
    public string expCounterFormat = "{0} / {1}";

    /// <summary>{0}: the level, from 1 on.</summary>
    public bool showLevelCounter;
    public Label? levelCounter;
    public string levelCounterFormat = "{0}";

    public int[] Table { get; private set; } = [];

    /// <summary>After the match, and how much of it is new.</summary>
    public int Exp { get; private set; }
    public int ExpDiff { get; private set; }

    /// <summary>As it is shown.</summary>
    public int Level { get; private set; }

    public bool CanSendTick => CheckTickCondition();

    public override void Initialize()
    {
        (Table, Exp, ExpDiff, Level) = (GetTable(), GetExp(), GetExpDiff(), GetLevel());
        base.Initialize();
    }

    protected abstract int[] GetTable();
    protected abstract int GetExp();
    protected abstract int GetExpDiff();
    protected abstract int GetLevel();

    /// <summary>There is something to celebrate.</summary>
    protected abstract bool CheckTickCondition();

    protected override void UpdateAnimation(float animationNormal)
    {
        int current = (int)Math.Floor(double.Lerp(Exp - ExpDiff, Exp, Math.Clamp(animationNormal, 0, 1)));
        int level = ExpTableUtility.GetLevel(Table, current), upper = ExpTableUtility.GetExpToLevelUp(Table, level);
        if (level == Level) Context?.OnEndOfFrame();
        else
        {
            Level = level;
            if (CanSendTick) Context?.Tick();
        }

        expSlider.WholeNumbers = true;
        expSlider.MinValue = level > 0 ? ExpTableUtility.GetExpToLevelUp(Table, level - 1) : 0;
        expSlider.MaxValue = upper;
        expSlider.Value = current;
        if (showExpCounter) expCounter!.Text = string.Format(expCounterFormat, current, upper);
        if (showLevelCounter) levelCounter!.Text = string.Format(levelCounterFormat, level + 1);
    }
}

public sealed class AccountLevelUpRewardDecorator : AbstractPromotionRewardSliderDecorator
{
    protected override int[] GetTable() => AccountPromotionTable.I.GetExpTable();
    protected override int GetExp() => DataHub.Account.Exp;
    protected override int GetExpDiff() => GameSession.Context.AccountExpBuffer;
    protected override int GetLevel() => DataHub.Account.Level;
    protected override bool CheckTickCondition() => GameSession.Context.AccountLevelBuffer > 0;
}

public sealed class CharacterRankMaxUpRewardDecorator : AbstractPromotionRewardSliderDecorator
{
    protected override int[] GetTable() => CharacterRankTable.I.GetExpTable();
    protected override int GetExp() => DataHub.Account.ActiveCharacter.Score;
    protected override int GetExpDiff() => GameSession.Context.CharacterScoreBuffer;
    protected override int GetLevel() => DataHub.Account.ActiveCharacter.Level;
    protected override bool CheckTickCondition() => GameSession.Context.CharacterRankMaxBuffer > 0;
}
