using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>How far a chest is open: 0 is shut, 1 lets the light out, 2 shows what is in it.</summary>
public sealed class ChestLid : Component
{
    public float Opening { get; set; }
}

/// <summary>A chest inside a window, with a lid that moves.</summary>
public sealed class LiveChest : LivePicture
{
    /// <summary>One scale for all that stands on the stage.</summary>
    public const float UnitsPerMetre = 198;

    public static readonly Vector2 Size = new(820, 500);

    private const float Middle = 1;

    public required ChestModel model;
    public required Transform lid;
    public required ChestLid state;

    private float? shown;

    public static GameObject Show(ChestModel model, ChestLid state)
    {
        GameObject chest = ChestModel.Stand(model.Box, model.Lid, model.Hinge, out Transform lid);
        chest.transform.LocalRotation = Transform.Turned(-20);
        GameObject camera = Studio.Framing(new(0, Middle, 0), Size.Y / UnitsPerMetre, 7, 1.1f, Studio.LightFor(isHuman: true));
        var life = new LiveChest { model = model, lid = lid, state = state, camera = camera.Need<Camera>(), picture = new() };
        return Layers(life.picture, life, Studio.Place(chest, camera, Studio.Lamp())).Sized(Size.X, Size.Y);
    }

    protected override bool IsStill => shown == state.Opening;

    protected override void Pose()
    {
        shown = state.Opening;
        lid.LocalRotation = model.Opening(
            state.Opening <= 1 ? model.Ajar * state.Opening : float.Lerp(model.Ajar, model.Wide, state.Opening - 1));
    }
}
