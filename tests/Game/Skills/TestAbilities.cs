namespace Skirmora.Tests.Game;

/// <summary>Skills for one test, given to characters that are already in the arena.</summary>
internal static class TestAbilities
{
    public const string Attack = "Attack", Skill = "Skill";

    private static readonly SkillInputData
        stick = new() { Name = "Stick", inputType = InputType.AxisAction, action_actionName = Attack },
        button = new() { Name = "Button", inputType = InputType.Action, action_actionName = Skill };

    private static readonly SkillDataCategory move = new() { Name = "Move" };

    public static SkillDataCategory Own => TestSkills.Own;

    /// <summary>It walks, and strikes once with 100 % of its power.</summary>
    public static CharacterControl Arm(this CharacterControl it)
    {
        it.Give(new JoystickMoveSkillData { Name = "TestMove", category = move });
        it.Give(Melee(new(Damage.SingleHit, 1, 2, 90)));
        return it;
    }

    public static ActiveAttackMeleeSkillData Melee(HitInfo first) => new ActiveAttackMeleeSkillData
    {
        Name = "TestAttack", hit_First = first, hit_Second = first, hit_Third = first,
    }.Aimed();

    /// <summary>It becomes an attack: one with the right stick, which finds its target by itself.</summary>
    public static T Aimed<T>(this T it) where T : SkillActiveData
    {
        (it.category, it.input, it.isAutoTargeting, it.unusableStates) = (TestSkills.Attack, stick, true, CharacterState.Stun);
        return it;
    }

    /// <summary>Completes a skill with what all of them need, and lets the character have it.</summary>
    public static SkillActive Give(this CharacterControl it, SkillActiveData data) =>
        (SkillActive)it.Give((SkillData)data);

    /// <inheritdoc cref="Give(CharacterControl, SkillActiveData)"/>
    public static SkillObject Give(this CharacterControl it, SkillData data)
    {
        data.category ??= Own;
        data.input ??= button;
        SkillObject skill = data.ToScript();
        it.Behaviours.ApplySkill(skill);
        return skill;
    }

    /// <summary>Completes a charm and makes it known, so that it can be sent.</summary>
    public static T Known<T>(T charm) where T : CharmData
    {
        charm.category ??= new() { Name = "Positive" };
        charm.Name = $"Test{charm.GetType().Name}";
        CharmSettings.I.Database = [.. CharmSettings.I.Where(it => it.Name != charm.Name), charm];
        return charm;
    }

    public static void Charm(this CharacterControl caster, CharacterControl target, CharmData charm) =>
        CharacterInteract.InitializeCharm(caster, target.ViewID, Known(charm).ToInfo());

    /// <summary>Presses a button for two frames.</summary>
    public static void Tap(this TestScene scene, string action)
    {
        scene.Hold(action);
        scene.Step(2 / 60f);
        scene.Release(action);
        scene.Step();
    }
}
