/*
 * Polls a key in each frame and, while the view is on, draws a wire box for each collider found
 * and the outline of an echo around the local player's character. The ground object doubles as the
 * on/off state: Switch creates or destroys it, and OnFrame draws nothing unless it exists.
 */
namespace Skirmora.Game;

/// <summary>
/// A key for developers lays the game's own view over the arena: what one runs into, where one can walk, and how far a noise of the
/// player's character would carry.
/// </summary>
public sealed class ArenaView : Component
{
    private const float GroundHeight = .04f;
    private static readonly Color solid = new(1, .35f, .3f), trigger = new(1, .8f, .3f), noise = new(.4f, .9f, 1);

    public required string buttonName;
    public required EchoData echo;

    private GameObject? ground;

    protected override void OnFrame()
    {
        if (EventSystem.Window is null && Input.Player.GetButtonDown(buttonName)) Switch();
        if (!ground.Exists()) return;
        foreach (Collider it in Scenes.FindAll<Collider>()) Wires.Draw(it.transform, it.center, SizeOf(it), it.isTrigger ? trigger : solid);
        if (Manager_Game.I.Characters.MyCharacter is { } me) DrawEcho(me.transform.Position);
    }

    protected override void OnDestroy() => ground?.Destroy();

    private void Switch()
    {
        // The field keeps its reference after Destroy, so the state is asked with Exists and not
        // by comparing with null.
        if (ground.Exists()) ground.Destroy();
        else
        {
            ground = new("Ground", new MeshRenderer { mesh = new([], []), materials = [Material.Plain], isSeeThrough = true },
                new NavMeshRenderer());
            ground.transform.Position = new(0, GroundHeight, 0);
            ground.Enter();
        }
    }

    private void DrawEcho(Vector3 source)
    {
        // Flattened to the ground's height first, so the outline starts from there however high
        // the character stands.
        source.Y = GroundHeight;
        // Joins each point to the one before it: four points give three segments, and a single
        // point gives none.
        foreach (Echo_LineData line in EchoOutline.Find(source, echo))
            for (int i = 1; i < line.Count; i++) DrawnLines.Add(At(line[i - 1]), At(line[i]), noise, depthTest: false);

        Vector3 At(Echo_PointData it) => source + it.direction * it.distance;
    }

    /// <summary>
    /// Full extents for the wire box: a capsule of radius .5 and height 2 becomes 1 by 2 by 1.
    /// Other kinds of collider get a zero size.
    /// </summary>
    private static Vector3 SizeOf(Collider it) => it switch
    {
        BoxCollider box => box.size,
        SphereCollider ball => new(ball.radius * 2),
        CapsuleCollider pill => new(pill.radius * 2, pill.height, pill.radius * 2),
        _ => default,
    };
}
