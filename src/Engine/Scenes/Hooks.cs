using System.Reflection;

namespace Skirmora.Engine;

/// <summary>Which per-frame hooks a component class overrides, so that nothing else is visited.</summary>
[Flags]
internal enum Hooks { None = 0, Frame = 1, LateFrame = 2, PhysicsStep = 4 }

internal static class HookTable
{
    private static readonly Dictionary<Type, Hooks> known = [];

    public static Hooks Of(Type type)
    {
        if (known.TryGetValue(type, out Hooks hooks)) return hooks;

        hooks = Test(nameof(Component.OnFrame), Hooks.Frame) | Test(nameof(Component.OnLateFrame), Hooks.LateFrame)
            | Test(nameof(Component.OnPhysicsStep), Hooks.PhysicsStep);
        known.Add(type, hooks);
        return hooks;

        Hooks Test(string method, Hooks hook) =>
            type.GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])!
                .DeclaringType == typeof(Component) ? Hooks.None : hook;
    }
}
