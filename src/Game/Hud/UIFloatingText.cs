namespace Skirmora.Game;

/// <summary>Hovers over its character while its animator plays, and goes with it.</summary>
public sealed class UIFloatingText : Component, IDependency
{
    private const float Gap = 3, GlideTime = .05f;

    public required Label text;
    public required Animator animator;

    /// <summary>Where it waits, and what it does then; that takes as long as it lives.</summary>
    public string idleStateName = "Idle", playStateName = "Play";

    /// <summary>How far its animator lets it rise, in units of the canvas.</summary>
    public float rise;

    /// <summary>It is free for the next one.</summary>
    public Action? onDisposeAction;

    private CharacterControl? control;
    private Vector3 worldOffset;
    private Vector2 screenOffset;

    /// <param name="worldOffset">From the character's feet.</param>
    /// <param name="screenOffset">From there, on the canvas.</param>
    public void Initialize(FloatingTextData data, Vector3 worldOffset, Vector2 screenOffset, float delay)
    {
        (this.worldOffset, this.screenOffset) = (worldOffset, screenOffset);
        StartRoutine(Play(data, delay));
    }

    /// <summary>Where it wants to go when something is in its way: left, right, or 0 for downwards.</summary>
    public int Side => MathF.Sign(screenOffset.X);

    /// <summary>All that it covers on its way.</summary>
    public Rect Room
    {
        get
        {
            if (control is null) return default;
            Vector2 middle = Place;
            float width = text.MeasureWidth(), height = text.FontSize;
            return new(middle.X - width / 2 - Gap, middle.Y - height / 2 - rise, width + 2 * Gap, height + rise);
        }
    }

    private Vector2 Place => (control!.transform.Position + worldOffset).OnCanvas() + screenOffset;

    public void MakeRoom(Vector2 way, bool atOnce = false) => screenOffset += atOnce ? way : way * (1 - MathF.Exp(-Time.Delta / GlideTime));

    public void UpdateState() { }

    public void LateUpdateState() { }

    public void Dispose()
    {
        StopAllRoutines();
        Release();
        Action? onDispose = onDisposeAction;
        onDisposeAction = null;
        onDispose?.Invoke();
    }

    /// <summary>After the camera's own steps, or it would tremble.</summary>
    protected override void OnLateFrame()
    {
        if (control is null) return;
        Vector2 place = Vector2.Max(Place, new(0, text.FontSize / 2 + rise)); // all its way is inside the picture
        gameObject.Need<Area>().Shift = Vector2.Round(place);
        text.gameObject.SetActive(!HudCover.IsOver(Room));
    }

    protected override void OnDestroy() => Release();

    private void Release()
    {
        control?.RemoveDependency(this);
        control = null;
    }

    private IEnumerator Play(FloatingTextData data, float delay)
    {
        FloatingTextTemplate look = data.template;
        control = data.control;
        control.AddDependency(this);
        if (look.positionRandomizingRadius > 0) worldOffset += RandomUtility.InsideUnitSphere() * look.positionRandomizingRadius;
        text.Text = string.Format(look.format, data.message);
        (text.FontSize, text.Color) = (look.textSize, look.textColor);
        (text.Outline, text.OutlineColor) = (look.textSize * .1f, look.outlineColor);
        text.Area.Angle = look.tilt;

        animator.Play(idleStateName);
        for (float waited = 0; waited < delay; waited += Time.Delta) yield return null;

        animator.Play(playStateName);
        float lifetime = animator.GetState().Length;
        for (float elapsed = 0; elapsed < lifetime; elapsed += Time.Delta) yield return null;
        Dispose();
    }
}

/// <summary>Says over everybody's head what was lost or won.</summary>
public sealed class UIIngameCharacterFloatingTextPool : AbstractGameEventBaseComponent
{
    public HudRoom room = new();

    private readonly Dictionary<string, UIIngameCharacterFloatingTextSubPool> pools = [];

    private static FloatingTextSettings Settings => FloatingTextSettings.I;

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<IngameCharacterDamageReceiveComplete>(it =>
            Manager_Game.I.Characters[it.targetViewID] is { } victim && SpawnAmount(victim, it.amount, KindOf(victim, it)));
        SubscribeGameEvent<IngameCharacterHealReceiveComplete>(it =>
            Manager_Game.I.Characters[it.targetViewID] is { } patient && SpawnAmount(patient, it.amount, Settings.characterHealText));
        SubscribeGameEvent<IngameCharacterLevelUpdate>(it =>
            it.level != 1 && SpawnForMe(it.control, "Match.LevelUp", Settings.playerIngameLevelUpText));
        SubscribeGameEvent<IngameKioskItemSelectionResult>(it =>
            SpawnForMe(it.character, it.kioskItem.AcceptedMessageKey, Settings.playerIngameStatUpText));
        SubscribeGameEvent<IngameCharacterCurrencyChange>(it => it.toAmount > it.fromAmount && it.control.IsMyPlayer
            && SpawnAmount(it.control, it.toAmount - it.fromAmount, Settings.playerIngameCurrencyUpText));
    }

    private static FloatingTextTemplate KindOf(CharacterControl victim, IngameCharacterDamageReceiveComplete blow) =>
        victim.IsMyPlayer ? Settings.playerDamageText
        : !Manager_Game.I.Characters.MyCharacter.Is(blow.casterViewID) ? Settings.foreignDamageText
        : blow.amount >= victim.MaxHealth * Settings.heavyDamagePart ? Settings.characterHeavyDamageText
        : Settings.characterDamageText;

    private bool SpawnAmount(CharacterControl over, int amount, FloatingTextTemplate template) =>
        amount != 0 && over.Property.IsInCamera && Spawn(new(over, amount.ToString(), template));

    private bool SpawnForMe(CharacterControl over, string key, FloatingTextTemplate template) =>
        over.IsMyPlayer && Localization.Get(key) is { Length: > 0 } text && Spawn(new(over, text, template));

    private bool Spawn(FloatingTextData data)
    {
        if (data.control.ElapsedTime < Settings.RequiredElapsedTime) return false;

        string key = data.template.prefab.Name;
        if (!pools.TryGetValue(key, out UIIngameCharacterFloatingTextSubPool? pool))
            pools.Add(key, pool = gameObject.Add(new UIIngameCharacterFloatingTextSubPool { room = room }));
        pool.Get(Guid.NewGuid().ToString(), data);
        return true;
    }
}

/// <summary>The texts of one template.</summary>
public sealed class UIIngameCharacterFloatingTextSubPool : AbstractGameObjectPool<UIFloatingText, FloatingTextData>
{
    public required HudRoom room;

    /// <summary>None is made in advance.</summary>
    public override int Count => 0;

    public override GameObject Container => gameObject;

    protected override UIFloatingText Allocate() => throw new NotSupportedException();

    protected override Template GetPrefab(string id, FloatingTextData data) => data.template.prefab;

    protected override void OnGet(UIFloatingText item, string id, FloatingTextData data)
    {
        item.gameObject.SiblingIndex = int.MaxValue;
        item.onDisposeAction = () => Recycle(item);
        item.Initialize(data, GameSession.CurrentMode.floatingTextOffset, data.template.screenOffset, data.delay);
        room.Add(item);
    }

    protected override void OnRecycle(UIFloatingText item) => room.Remove(item);
}
