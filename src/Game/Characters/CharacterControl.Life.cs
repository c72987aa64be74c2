namespace Skirmora.Game;

// How a character comes and goes. It enters the scene, comes alive when its owner says so, ends, and is destroyed when its
// last clip is over.
public sealed partial class CharacterControl
{
    protected override void OnEnable()
    {
        ElapsedTime = 0;
        BroadcastGameEvent(new IngameCharacterEnableBegin(this));
        foreach (CharacterPart it in Parts) it.Enable();
        base.OnEnable();
        BroadcastGameEvent(new IngameCharacterEnableComplete(this));
    }

    protected override void OnDisable()
    {
        BroadcastGameEvent(new IngameCharacterDisableBegin(this));
        base.OnDisable();
        ClearDependencies();
        foreach (CharacterPart it in Parts) it.Disable();
        BroadcastGameEvent(new IngameCharacterDisableComplete(this));
    }

    /// <summary>The owner has said what becomes of the character.</summary>
    internal void OnStateChange(State state)
    {
        bool isLate = state > State.Alive && !IsInitialized; // its last clip may be over by now, and would never tell
        if (state == State.Alive) Initialize();
        else Deinitialize();
        Components.Animator.StateIndex = (int)state;
        Components.Renderer.StateIndex = (int)state;
        if (isLate) Destroy();
    }

    /// <summary>Its last clip is over.</summary>
    internal void Leave(bool withEffect)
    {
        if (withEffect && IsMine) ShowEffect(data.rendering.exit, isLocal: false);
        Destroy();
    }

    private void Initialize()
    {
        if (IsInitialized) return;
        IsInitialized = true;
        BroadcastGameEvent(new IngameCharacterInitializationBegin(this));
        foreach (CharacterPart it in Parts) it.Initialize();
        if (IsMine) SetSpawnValues();
        SetUpObject();
        BroadcastGameEvent(new IngameCharacterInitializationComplete(this));
    }

    private void Deinitialize()
    {
        if (!IsInitialized) return;
        IsInitialized = false;
        BroadcastGameEvent(new IngameCharacterDeinitializationBegin(this));
        Components.NodeCanvas.Enabled = Components.NavMesh.Enabled = Components.Rigidbody.Enabled = false;
        ClearDependencies();
        foreach (CharacterPart it in Parts) it.Deinitialize();
        BroadcastGameEvent(new IngameCharacterDeinitializationComplete(this));
    }

    private void ClearDependencies()
    {
        dependencies.Clear();
        gameObject.GetAbove<ActiveSelfCache>()?.Unregister();
    }

    private void SetSpawnValues()
    {
        int score = DataHub.Account.ActiveCharacter.Score, level = Math.Max(PropertyOverride.level, 1);
        Property.State.IsCinematic |= PropertyOverride.isCinematic; // a story may have been faster
        if (IsMyPlayer)
        {
            Data_Player before = Manager_Game.I.PlayerData;
            Level = Math.Max(before.Level, level);
            Experience = before.Experience;
            Score = score;
            Inventory.SetItemAmount(Data_Player.Coin, before.CoinAmount);
        }
        else
        {
            Level = level;
            Experience = 0;
            Score = (int)MathF.Round(score * float.Lerp(0.9f, 1.1f, Luck.Random.NextSingle()));
        }

        MaxHealth = Stats.HP;
        Health = Stats.HP;
        LeaderboardScore = Property.Pilot!.Stat.LeaderboardScore;
        CharacterAnimatorHelper animator = Components.Animator;
        (animator.MoveSpeed, animator.AttackSpeed, animator.ActionSpeed) = (Stats.SPD, Stats.DEX, 1);
    }

    private void SetUpObject()
    {
        if (gameObject.Parent is null) gameObject.SetParent(Containers.Characters);
        if (IsMyPlayer)
        {
            Name = CharacterSettings.I.localPlayerGameObjectName;
            Components.Rigidbody.gameObject.Add(new DialogueActor { dialogueActorContainer = DataHub.Account.ActiveCharacter });
        }
        else if (Property.HudPivot is null && data.rendering.minimapBeaconPrefab is { } beacon) gameObject.InstantiateChild(beacon);

        NavigationAgent agent = Components.NavMesh.Agent;
        bool isMine = IsMyPlayer;
        (agent.Avoidance, agent.AvoidancePriority) = isMine ? (AvoidanceQuality.High, 51) : (AvoidanceQuality.Low, 50);
        Components.NodeCanvas.Enabled = !isMine;

        Property.HudPivot ??= new GameObject("Hud Pivot").Enter(gameObject); // it may have ended here alone
        Property.HudPivot.transform.LocalPosition = data.rendering.hudOffset;
    }
}
