/*
 * Finds by reflection which per-frame hooks a component class overrides and keeps the answer per
 * type, so that Life subscribes a component only to the tick lists it needs.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Skirmora.Engine;

/// <summary>Which per-frame hooks a component class overrides, so that nothing else is visited.</summary>
[Flags]
internal enum Hooks { None = 0, Frame = 1, LateFrame = 2, PhysicsStep = 4 }

internal static class HookTable
{
    private static readonly ConcurrentDictionary<Type, Hooks> known = [];

    public static Hooks Of(Type type)
    {
        return known.GetOrAdd(type, static type =>
            Test(type, nameof(Component.OnFrame), Hooks.Frame) | Test(type, nameof(Component.OnLateFrame), Hooks.LateFrame)
            | Test(type, nameof(Component.OnPhysicsStep), Hooks.PhysicsStep));

        // An override has a subclass as its declaring type, inherited overrides included;
        // Component as declaring type means the empty default.
        static Hooks Test(Type type, string method, Hooks hook) =>
            type.GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])!
                .DeclaringType == typeof(Component) ? Hooks.None : hook;
    }
}
