namespace Quillmark;

/// <summary>A scene object that somebody else sets up when its time has come.</summary>
public interface IInitializable
{
    GameObject gameObject { get; }

    bool IsInitialized { get; }

    void Initialize();
}
