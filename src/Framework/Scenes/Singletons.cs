using Quillmark.GameEventSystem;

namespace Quillmark;

/// <summary>One for each scene. Whoever asks for it finds it, or makes it.</summary>
public abstract class Singleton_Temporary<T> : AbstractGameEventBaseComponent where T : Singleton_Temporary<T>, new()
{
    private static T? instance;

    public static T I => instance.Exists() ? instance : instance = Singletons.FindOrCreate<T>();
}

/// <summary>One for the whole run. Whoever asks for it finds it, or makes it.</summary>
public abstract class Singleton_Consistant<T> : AbstractSingleInstance<T> where T : Singleton_Consistant<T>, new()
{
    public static T I => Instance ?? Singletons.FindOrCreate<T>();

    /// <summary>There has been one. It says so even when that is gone.</summary>
    public static bool Exists { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Instance != this) return;
        Exists = true;
        Name = Singletons.NameOf<T>();
    }
}

file static class Singletons
{
    public static string NameOf<T>() => typeof(T).Name.Replace('_', ' ');

    public static T FindOrCreate<T>() where T : Component, new() =>
        Scenes.Find<T>() ?? new GameObject(NameOf<T>(), new T()).Enter().Need<T>();
}
