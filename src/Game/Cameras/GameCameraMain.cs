namespace Skirmora.Game;

/// <summary>
/// Looks at the player's character. It keeps up with every step, and looks a little ahead of where the player goes or points.
/// </summary>
public sealed class GameCameraMain : AbstractGameCameraSingleton<GameCameraMain>
{
    /// <summary>For pictures while nobody plays; gone in play.</summary>
    public GameObject? dummy;

    /// <summary>The view stays within so much of the arena's middle, in x and z.</summary>
    public Vector2 reach = new(float.PositiveInfinity);

    /// <summary>Metres that it looks ahead of somebody who runs, and of somebody who aims.</summary>
    public float leadOfSteps = 1, leadOfAim = 1.4f;

    /// <summary>The same towards the lower edge while a kiosk's window covers that half of the picture.</summary>
    public float leadOfShopping = 2.6f;

    /// <summary>Seconds until most of a new lead is there, and of a sudden step.</summary>
    public float leadTime = .45f, stepTime = .05f;

    private const float LongestPan = 8;

    private Vector3 place, lead;

    public override void ForceRefresh() => dummy?.SetActive(false);

    protected override void SubscribeGameEvents()
    {
        base.SubscribeGameEvents();
        SubscribeGameEvent<IngameEchoGenerationReceive>(it => it.echo is { animateMainCamera: true } echo && Shake(it.casterViewID, echo));
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (Manager_Game.I.Characters.MyCharacter is not { } me) return;

        if (Vector3.Distance(place, me.transform.Position) > LongestPan) Jump(me.transform.Position); // another life
        place = Approach(place, me.transform.Position, stepTime);
        lead = Approach(lead, LeadOf(me), leadTime);
        Vector3 view = place + lead;
        transform.Position = new(Math.Clamp(view.X, -reach.X, reach.X), 0, Math.Clamp(view.Z, -reach.Y, reach.Y));
    }

    protected override bool Jump(Vector3 position)
    {
        (place, lead) = (position, default);
        return base.Jump(position);
    }

    private Vector3 LeadOf(CharacterControl me)
    {
        if (!me.IsAlive) return default;
        if (UIGameKioskWindow.HasInstance) return new(0, 0, leadOfShopping);
        Vector2 aim = RewiredInputController.Aim;
        if (aim != default) return new Vector3(aim.X, 0, -aim.Y) * leadOfAim;
        return me.transform.Forward * (me.Components.Animator.Speed * leadOfSteps);
    }

    private static Vector3 Approach(Vector3 from, Vector3 to, float time) =>
        Vector3.Lerp(to, from, MathF.Exp(-Time.Delta / time));

    /// <summary>Only the player's own noises, and only the loud ones.</summary>
    private bool Shake(string casterViewID, EchoData echo)
    {
        if (Animator is null || Manager_Game.I.Characters[casterViewID] is not { IsAlive: true, IsMyPlayer: true })
            return false;
        Animator.SetFloat("Expand Speed", echo.expandTime);
        Animator.SetFloat("Remain Speed", echo.lifetimeAtMax > 0 ? 1 / echo.lifetimeAtMax : 999);
        Animator.SetFloat("Recoil Speed", echo.recoilTime);
        Animator.SetTrigger("Echo@Expand");
        return true;
    }
}
