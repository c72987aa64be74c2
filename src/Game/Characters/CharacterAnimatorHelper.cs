namespace Skirmora.Game;

/// <summary>
/// How skills move a character's body. It writes only on the owner's client, whose animator the others follow, and hands
/// on what happens in the clips.
/// </summary>
public sealed class CharacterAnimatorHelper : CharacterComponentAgent, IHearCharacterClips
{
    /// <summary>However clumsy or slowed, an attack comes to its end.</summary>
    private const float SlowestAction = 0.5f;

    private bool wasMine;

    public Animator Animator => field ??= gameObject.Need<Animator>();

    /// <summary>For skills that move the character themselves, in place of its steps.</summary>
    public Action? OnAnimatorMoveDelegate { get; set; }

    /// <summary>Every client sets this one for itself.</summary>
    public int AttackIndex
    {
        get => Animator.GetInteger("Attack Index");
        set => Animator.SetInteger("Attack Index", value);
    }

    public int StateIndex { get => Animator.GetInteger("State Index"); set => Set("State Index", value); }
    public int ActionIndex { get => Animator.GetInteger("Action Index"); set => Set("Action Index", value); }
    public int EffectIndex { get => Animator.GetInteger("Effect Index"); set => Set("Effect Index", value); }

    /// <summary>0 stands, 0.5 walks, 1 runs.</summary>
    public float Speed { get => Animator.GetFloat("Speed"); set => Set("Speed", value); }

    /// <summary>A skill is in the middle of something.</summary>
    public bool ActionSwitch { get => Animator.GetBool("Action Switch"); set => Set("Action Switch", value); }
    public bool ReloadSwitch { get => Animator.GetBool("Reload Switch"); set => Set("Reload Switch", value); }
    public float ReloadSpeed
    {
        get => Animator.GetFloat("ReloadSpeed Factor");
        set => Set("ReloadSpeed Factor", value);
    }

    // 1 is the character's usual pace.
    public float MoveSpeed
    {
        get => Animator.GetFloat("WalkSpeed Factor") / Rendering.walkSpeedFactor;
        set
        {
            Set("WalkSpeed Factor", Rendering.walkSpeedFactor * value);
            Set("RunSpeed Factor", Rendering.runSpeedFactor * value);
        }
    }

    /// <summary>Reads back as the animator has it.</summary>
    public float AttackSpeed
    {
        get => Animator.GetFloat("AttackSpeed Factor");
        set => Set("AttackSpeed Factor", MathF.Max(Rendering.attackSpeedFactor * value, SlowestAction));
    }

    /// <inheritdoc cref="AttackSpeed"/>
    public float ActionSpeed
    {
        get => Animator.GetFloat("SkillSpeed Factor");
        set => Set("SkillSpeed Factor", MathF.Max(Rendering.skillSpeedFactor * value, SlowestAction));
    }

    private CharacterRenderingData Rendering => Control.data.rendering;

    public bool IsInState(string tag) => Animator.GetState().Tag == tag;

    public void Play(string stateName) => Animator.Play(stateName);

    /// <param name="normalizedTransitionDuration">As a part of the state that is left.</param>
    public void CrossFade(string stateName, float normalizedTransitionDuration, int layer = 0) =>
        Animator.CrossFade(stateName, normalizedTransitionDuration * Animator.GetState(layer).Length, layer);

    /// <summary>Carries the character over the ground, as far as walls allow.</summary>
    public void Walk(Vector3 way) => Components.NavMesh.Agent.NextPosition = transform.Position + way;

    void IHearCharacterClips.Enter(string skill) => Control.CurrentSkill(skill)?.OnEnter();
    void IHearCharacterClips.Sound(string skill) => Control.CurrentSkill(skill)?.OnSound();
    void IHearCharacterClips.Hit(string skill) => Control.CurrentSkill(skill)?.OnHit(0);
    void IHearCharacterClips.Hit_Second(string skill) => Control.CurrentSkill(skill)?.OnHit(1);
    void IHearCharacterClips.Hit_Third(string skill) => Control.CurrentSkill(skill)?.OnHit(2);
    void IHearCharacterClips.Exit(string skill) => Control.CurrentSkill(skill)?.OnExit();
    void IHearCharacterClips.Reload(string skill) => Control.CurrentSkill(skill)?.OnReload();
    void IHearCharacterClips.FootL(string skill) => Control.CurrentSkill(skill)?.OnFoot(Foot.Left);
    void IHearCharacterClips.FootR(string skill) => Control.CurrentSkill(skill)?.OnFoot(Foot.Right);
    void IHearCharacterClips.Relax() => Components.Renderer.Relax();
    void IHearCharacterClips.Leave(int effect) => Components.Renderer.Leave(effect);

    protected override void OnCreate()
    {
        Animator.MoveInstead = Move;
        wasMine = Control.IsMine;
    }

    protected override void OnFrame()
    {
        if (Control.IsMine == wasMine) return;
        wasMine = !wasMine;
        if (!wasMine || !Control.IsAlive) return;
        // Its owner may have left in the middle of a charm or a skill, of which nobody else could tell the animator that it is over.
        EffectIndex = Control.Property.State.IsStun ? 1 : 0;
        MoveSpeed = Control.Stats.SPD;
        if (ActionIndex != 0) ActionSwitch = false; // a blow ends by itself, and would begin anew
    }

    /// <summary>Its steps carry it over the ground.</summary>
    private void Move()
    {
        if (!Control.IsMine) return;
        if (OnAnimatorMoveDelegate is { } move) move();
        else if (Animator.DeltaPosition != Vector3.Zero && !(IsInState("Attack") && Components.NavMesh.IsBesideSomebody))
            Walk(Animator.DeltaPosition); // a blow closes the gap, but pushes nobody
    }

    private void Set(string name, int value)
    {
        if (Control.IsMine) Animator.SetInteger(name, value);
    }

    private void Set(string name, float value)
    {
        if (Control.IsMine) Animator.SetFloat(name, value);
    }

    private void Set(string name, bool value)
    {
        if (Control.IsMine) Animator.SetBool(name, value);
    }
}
