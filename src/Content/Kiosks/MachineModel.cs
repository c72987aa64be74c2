using static Skirmora.Content.Palette;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

public static partial class ArenaKit
{
    private const float MachineWidth = 1.2f, MachineDepth = .72f, MachineHeight = 1.75f;

    /// <summary>It puts things down on the floor before it, where the origin is.</summary>
    private static readonly Vector3 machineFoot = new(0, 0, -1);

    /// <summary>Full and lit, or empty and dark.</summary>
    public static GameObject Machine(bool isOpen)
    {
        const float Front = MachineDepth / 2;
        Color red = isOpen ? Vermilion : Vermilion * .62f;
        Shape shape = new Shape().From(Move(machineFoot)).Paint(red)
            .Box(new(0, MachineHeight / 2, 0), new(MachineWidth, MachineHeight, MachineDepth), .07f);
        shape.Paint(Text * (isOpen ? 1 : .6f)).Box(new(0, MachineHeight, 0), new(MachineWidth - .2f, .06f, MachineDepth - .2f), .02f);
        shape.Paint(Hex("#2A2530")).Box(new(0, .28f, Front), new(.7f, .24f, .04f), .02f);
        Light(Hex("#FFE7B8")).Box(new(-.12f, 1.05f, Front), new(.76f, 1.1f, .04f), .02f);
        Light(Gold).Box(new(.42f, 1.2f, Front), new(.16f, .3f, .05f), .01f);
        for (int i = 0; i < 9 && isOpen; i++)
        {
            Vector3 bottom = new(-.36f + i % 3 * .24f, .62f + i / 3 * .36f, Front + .04f);
            shape.Paint(i % 2 == 0 ? Green : Vermilion).Rod(bottom + new Vector3(0, .24f, 0), bottom, .055f, .065f, 7);
        }

        // To be read from above, in the colours of what is in it
        Light(Green).Box(new(0, MachineHeight + .05f, 0), new(.5f, .03f, .16f), .01f)
            .Box(new(0, MachineHeight + .05f, 0), new(.16f, .03f, .5f), .01f);

        if (!isOpen)
            return Model("Empty Machine", shape, Layer.Kiosk).GivingWay(new(MachineWidth, MachineHeight, MachineDepth), machineFoot);
        var model = new GameObject("Machine", Lamplit(shape)) { Layer = (int)Layer.Kiosk };
        Shine(new(0, 1.4f, .4f), .6f, 3.6f).SetParent(model, keepPlace: false);
        PoolOfLight(default, 1.5f).SetParent(model, keepPlace: false);
        return model.GivingWay(new(MachineWidth, MachineHeight, MachineDepth), machineFoot);

        Shape Light(Color color) => isOpen ? shape.Glow(color) : shape.Paint(color * .22f);
    }

    public static EngineObject[] MachineShade() =>
        [new LightBlocker { center = machineFoot + new Vector3(0, MachineHeight / 2, 0),
            size = new(MachineWidth, MachineHeight, MachineDepth) }];
}
