namespace Skirmora.Game;

/// <summary>
/// Lets blows be felt: both bodies hold still for an instant, and the view takes a push when the player deals or takes one.
/// </summary>
public sealed class CameraJolt : AbstractGameEventBaseComponent
{
    /// <summary>Seconds.</summary>
    public float holdTime = 0.055f, pushTime = 0.07f;

    /// <summary>Metres.</summary>
    public float pushOfOwnBlow = 0.1f, pushOfWound = 0.2f;

    /// <summary>Who strikes from farther away doesn't feel it in the hands.</summary>
    private const float ArmsLength = 3;

    private Vector3 push;

    protected override void SubscribeGameEvents() =>
        SubscribeGameEvent<IngameCharacterDamageReceiveComplete>(it => it.amount > 0 && Feel(it));

    protected override void OnLateFrame()
    {
        if (push == default) return;
        push *= MathF.Exp(-Time.Delta / pushTime);
        if (push.LengthSquared() < 1e-6f) push = default;
        transform.LocalPosition = push;
    }

    private bool Feel(IngameCharacterDamageReceiveComplete it)
    {
        Manager_Game_Characters all = Manager_Game.I.Characters;
        if (all[it.casterViewID] is not { } caster || all[it.targetViewID] is not { } target || caster == target) return false;
        // Poison is no blow. It names no skill, and neither does an explosion.
        if (it.skillID == "" && target.Charms.All.Any(static it => it is WoundCharm)) return false;

        Vector3 way = target.transform.Position - caster.transform.Position;
        if (way.Length() < ArmsLength) caster.Components.Renderer.Figure.Hold(holdTime);
        target.Components.Renderer.Figure.Hold(holdTime);
        float strength = target.IsMyPlayer ? pushOfWound : caster.IsMyPlayer ? pushOfOwnBlow : 0;
        if (way != default) push += Vector3.Normalize(way) * strength;
        return true;
    }
}
