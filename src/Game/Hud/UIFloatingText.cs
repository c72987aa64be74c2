namespace Skirmora.Game;

/// <summary>
/// Hovers over its character while its animator plays the state "Play", and is free for the next one then. Where the character
/// ends, the text stays: of a deadly blow, too, one wants to see how hard it was.
/// </summary>
public sealed class UIFloatingText : Component
{
    private const string PlayState = "Play";

    public required Label text;
    public required Animator animator;

    private FloatingTextData data;
    private Vector3 point;
    private Vector2 offset;

    public bool IsPlaying => gameObject.ActiveSelf;

    /// <param name="shift">Makes room for others over the same character.</param>
    public void Play(FloatingTextData data, Vector2 shift)
    {
        FloatingTextTemplate look = data.template;
        (this.data, offset) = (data, look.screenOffset + shift);
        gameObject.SetActive(true); // first, because a label that wakes shows its own text again
        text.Text = string.Format(look.format, data.message);
        (text.FontSize, text.Color, text.Outline) = (look.textSize, look.textColor, look.textSize * .1f);
        text.Area.Angle = look.tilt;
        animator.Play(PlayState);
    }

    public bool IsOver(CharacterControl character) => IsPlaying && data.control == character;

    protected override void OnLateFrame()
    {
        if (data.control.Exists()) point = data.control.transform.Position + DataHub.Account.ActiveGameMode.Data.floatingTextOffset;
        gameObject.Need<Area>().HoverOver(point, offset);
        if (animator.GetState().NormalizedTime >= 1) gameObject.SetActive(false);
    }
}

/// <summary>Says over everybody's head what was lost or won.</summary>
public sealed class UIIngameCharacterFloatingTextPool : AbstractGameEventBaseComponent
{
    /// <summary>From one text to the next over the same head.</summary>
    private const float Gap = 40;

    private readonly Dictionary<Template, List<UIFloatingText>> texts = [];

    private static FloatingTextSettings Settings => FloatingTextSettings.I;

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<IngameCharacterDamageReceiveComplete>(it =>
            Manager_Game.I.Characters[it.targetViewID] is { } victim && SpawnAmount(victim, it.amount, KindOf(victim, it.amount)));
        SubscribeGameEvent<IngameCharacterHealReceiveComplete>(it =>
            Manager_Game.I.Characters[it.targetViewID] is { } patient && SpawnAmount(patient, it.amount, Settings.characterHealText));
        SubscribeGameEvent<IngameCharacterLevelUpdate>(it =>
            it.level > 1 && SpawnForMe(it.control, "Match.LevelUp", Settings.playerIngameLevelUpText));
        SubscribeGameEvent<IngameKioskItemSelectionResult>(it =>
            SpawnForMe(it.character, it.kioskItem.AcceptedMessageKey, Settings.playerIngameStatUpText));
        SubscribeGameEvent<IngameCharacterCurrencyChange>(it => it.toAmount > it.fromAmount && it.control.IsMyPlayer
            && SpawnAmount(it.control, it.toAmount - it.fromAmount, Settings.playerIngameCurrencyUpText));
    }

    private static FloatingTextTemplate KindOf(CharacterControl victim, int damage) =>
        victim.IsMyPlayer ? Settings.playerDamageText
        : damage >= victim.MaxHealth * Settings.heavyDamagePart ? Settings.characterHeavyDamageText
        : Settings.characterDamageText;

    private bool SpawnAmount(CharacterControl over, int amount, FloatingTextTemplate template) =>
        amount != 0 && over.Property.IsInCamera && Spawn(new(over, amount.ToString(), template));

    private bool SpawnForMe(CharacterControl over, string key, FloatingTextTemplate template) =>
        over.IsMyPlayer && Localization.Get(key) is { Length: > 0 } text && Spawn(new(over, text, template));

    private bool Spawn(FloatingTextData data)
    {
        if (data.control.ElapsedTime < Settings.RequiredElapsedTime) return false;

        Template prefab = data.template.prefab;
        if (!texts.TryGetValue(prefab, out List<UIFloatingText>? all)) texts.Add(prefab, all = []);
        UIFloatingText? free = all.Find(static it => !it.IsPlaying);
        if (free is null) all.Add(free = prefab.Instantiate(gameObject).Need<UIFloatingText>());

        int others = all.Count(it => it.IsOver(data.control));
        free.Play(data, new((others + 1) / 2 * (others % 2 == 0 ? -Gap : Gap), 0)); // right, left, further right
        free.gameObject.SiblingIndex = int.MaxValue;
        return true;
    }
}
