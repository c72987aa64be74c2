namespace Skirmora.Game;

/// <summary>The edges of a box, for developers.</summary>
public static class Wires
{
    /// <param name="center">Like the size, in the space of the place.</param>
    public static void Draw(Transform place, Vector3 center, Vector3 size, Color color)
    {
        for (int corner = 0; corner < 8; corner++)
            for (int axis = 1; axis < 8; axis <<= 1)
                if ((corner & axis) == 0) DrawnLines.Add(At(corner), At(corner | axis), color, depthTest: false);

        Vector3 At(int corner) => place.ToWorld(
            center + size * new Vector3((corner & 1) - .5f, (corner >> 1 & 1) - .5f, (corner >> 2 & 1) - .5f));
    }
}
