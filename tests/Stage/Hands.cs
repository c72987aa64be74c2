using Skirmora.Content;

namespace Skirmora.Tests.Stage;

/// <summary>
/// A player's hands, with nothing but his keys: they find the way, go for whoever is near, and strike. Whoever shoots gives ground.
/// </summary>
public sealed class Hands
{
    private const float Reaction = .25f, Sight = 11;

    private CharacterControl? foe;
    private Vector3 goal;
    private float time;

    public static void Release()
    {
        foreach (string it in (string[])[Controls.Attack, Controls.Skill, Controls.RaceSkill]) Input.Player.Hold(it, 0);
        Point(RewiredInputController.leftXAxisActionName, RewiredInputController.leftYAxisActionName, default);
        Point(RewiredInputController.rightXAxisActionName, RewiredInputController.rightYAxisActionName, default);
    }

    /// <summary>Before each frame in which the player's character lives.</summary>
    public void Play(CharacterControl me)
    {
        if (time % Reaction < Time.Delta) Decide(me);
        NavigationAgent feet = me.Components.NavMesh.Agent;
        var attack = (SkillActive)me.Behaviours[SkillPlaces.Attack]!;
        Vector3 toFoe = foe.Exists() && foe.IsAlive ? foe.transform.Position - me.transform.Position : default;
        bool canStrike = toFoe != default && toFoe.Length() < attack.Range && CharacterScope.IsTargetValid(
            me, foe, attack.Range, 360, CharacterScope.DefaultAvoidLayerMask);
        feet.SetDestination(toFoe == default ? goal : foe!.transform.Position);
        Vector3 way = feet.SteeringTarget - me.transform.Position;
        if (canStrike && toFoe.Length() < attack.Range * .7f) way = default;
        if (attack.Data is AimedAttackSkillData && toFoe != default && toFoe.Length() < attack.Range * .55f
            && Navigation.IsWalkable(me.transform.Position - Vector3.Normalize(toFoe))) way = -toFoe;
        Point(RewiredInputController.leftXAxisActionName, RewiredInputController.leftYAxisActionName, way.Length() < .2f ? default : way);
        Point(RewiredInputController.rightXAxisActionName, RewiredInputController.rightYAxisActionName, canStrike ? toFoe : default);
        Input.Player.Hold(Controls.Attack, canStrike && time % .3f < .2f ? 1 : 0);
        Input.Player.Hold(Controls.Skill, canStrike && time % 2 < .1f ? 1 : 0);
        Input.Player.Hold(Controls.RaceSkill, time % 5 < .1f ? 1 : 0);
        time += Time.Delta;
    }

    private static void Point(string xAxis, string yAxis, Vector3 way)
    {
        if (way != default) way = Vector3.Normalize(way);
        Input.Player.Hold(xAxis, way.X);
        Input.Player.Hold(yAxis, -way.Z);
    }

    private void Decide(CharacterControl me)
    {
        me.Components.Scope.Radius = Sight;
        foe = CharacterScope.FindNearestTarget(me, Sight, 360, CharacterScope.DefaultAvoidLayerMask);
        if (me.HealthNormal < .7f && CharacterScope.FindNearestHeal(me) is { } soup) goal = soup.transform.Position;
        else if (Vector3.Distance(me.transform.Position, goal) < 1 || goal == default || time % 8 < Reaction)
            goal = Navigation.RandomPlace()!.Value;
    }
}
