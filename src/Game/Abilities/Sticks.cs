namespace Skirmora.Game.Abilities;

/// <summary>Where the local player walks and aims.</summary>
public static class Sticks
{
    public static Vector2 Move => Input.Player.GetAxis2D("Move Horizontal", "Move Vertical");
    public static Vector2 Aim => Input.Player.GetAxis2D("Action Horizontal", "Action Vertical");

    /// <summary>The yaw for a stick: up on the screen is -z in the arena.</summary>
    public static float Heading(Vector2 stick) => MathF.Atan2(stick.X, -stick.Y) / Space.Radians;
}
