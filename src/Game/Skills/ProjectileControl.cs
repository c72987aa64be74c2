namespace Skirmora.Game;

/// <summary>
/// Hurts whom it touches: a ball that flies, or the space around somebody who rushes. Every client has its own to look
/// at; only the one on the owner's client harms.
/// </summary>
public sealed class ProjectileControl : Component
{
    public required SkillActive skill;
    public required Damage type;

    /// <summary>What the character could do when it made this.</summary>
    public required int damage;
    public CharmInfo? charm;

    /// <summary>The skill itself says when it can be heard.</summary>
    public bool isSilent;
    public float lifetime = float.PositiveInfinity;

    /// <summary>After the damage. A wall counts, too. Without it, nothing holds this up.</summary>
    public Action<Collider>? touched;

    /// <summary>It can still hurt.</summary>
    public bool IsActive => !gameObject.IsLeaving;

    private EffectPlay effect;
    private SoundPlay sound;

    static ProjectileControl() => Contacts.Limit(
        (int)Layer.Projectile, new[] { Layer.Humanoid, Layer.Obstacle, Layer.Kiosk }.ToLayerMask());

    /// <summary>Sends it off in the direction in which the character looks.</summary>
    public void Throw(Vector3 from, float radius, float speed)
    {
        Transform thrower = skill.Owner.transform;
        GameObject it = Wrap("Projectile", new SphereCollider { radius = radius, isTrigger = true });
        it.Add(new Body { velocity = thrower.Forward * speed });
        it.transform.Place(from, thrower.Rotation);
        it.Enter(Containers.Objects);
    }

    /// <summary>Keeps it around the character.</summary>
    public void Carry(Collider shape)
    {
        shape.isTrigger = true;
        Wrap("Collider", shape).Enter(skill.Owner.gameObject);
    }

    public void Deinitialize()
    {
        if (!IsActive) return;
        effect.Stop();
        if (sound.source is { isLoop: true }) sound.Stop(); // any other rings out
        gameObject.Destroy();
    }

    protected override void OnCreate()
    {
        effect = Manager_Game.I.Pool.PlayPooledParticle(skill.Data.rendering.middleParticle, gameObject);
        if (!isSilent) sound = SOUND.I.PlaySFX(skill.Data.sound.middleSoundManner, gameObject);
    }

    protected override void OnFrame()
    {
        lifetime -= Time.Delta;
        if (lifetime <= 0) Deinitialize();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        CharacterControl? victim = other.GetCharacter();
        if (!IsActive || !skill.Owner.Exists() || victim == skill.Owner) return;
        if (victim is not null && skill.Owner.CanTarget(victim)) skill.Hurt(victim, type, damage, charm);
        touched?.Invoke(other);
    }

    private GameObject Wrap(string kind, Collider shape) =>
        new($"{skill.Data.Name}.{kind}", this, shape) { Layer = (int)Layer.Projectile };
}
