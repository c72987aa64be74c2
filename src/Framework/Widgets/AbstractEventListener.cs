namespace Quillmark.UISystem;

/// <summary>Keeps the interface's event system and input module through all scenes.</summary>
public abstract class AbstractEventListener : AbstractSingleInstance<AbstractEventListener>
{
    public EventSystem EventSystem => field ??= gameObject.Need<EventSystem>();

    public InputModule InputModule => field ??= gameObject.Need<InputModule>();
}

public abstract class AbstractEventListener<T> : AbstractEventListener where T : AbstractEventListener<T>
{
    public static new T? Instance => AbstractEventListener.Instance as T;
}
