namespace Skirmora.Game;

/// <summary>A skill that puts a charm on its own character.</summary>
public abstract class SelfCharmSkillData : SkillActiveData
{
    public CharmData? charm;
}

public abstract class SelfCharmSkillData<TScript> : SelfCharmSkillData where TScript : SkillObject, new()
{
    public sealed override SkillObject ToScript() => Script<TScript>();
}

/// <summary>Puts a charm on its own character.</summary>
public abstract class SkillActive_SelfCharm : SkillActive<SelfCharmSkillData>
{
    /// <summary>For talents with a charm of their own.</summary>
    public ActionChain<Action> ActivateAction { get; } = new();

    public CharmInfo? CharmInfo { get; set; }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        CharmInfo = Data.charm?.ToInfo();
        Hear<IngameCharmInitializationReceive>(
            it => !Owner.IsMine && it.info.Data == Data.charm && Owner.Is(it.casterViewID) && Owner.Is(it.targetViewID),
            _ => Property.Cooltime.Consume()); // without a clip, nothing else tells that somebody has used it
    }

    protected override void ActAtOnce()
    {
        CharacterInteract.InitializeCharm(Owner, Owner.ViewID, CharmInfo);
        ActivateAction.Actions.RunEach();
    }
}
