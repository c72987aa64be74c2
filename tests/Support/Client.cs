using System.Reflection;
using System.Runtime.Loader;

namespace Skirmora.Tests.Support;

/// <summary>What one of several clients of a test does. Plain values go in and out; game types differ per client.</summary>
public interface IClientScript
{
    void Step(float seconds);

    /// <summary>Anything that the test wants to know or to have done.</summary>
    object? Ask(string what);
}

/// <summary>
/// A game of its own inside the test's process: all assemblies of the game are loaded anew for it, so it shares no
/// static with others. It stays loaded until the tests are over.
/// </summary>
public sealed class Client : IDisposable
{
    /// <summary>Returns when the client has written what it keeps: tests look at its folder, and delete it.</summary>
    private readonly Action finishWriting;
    private IClientScript? script;

    /// <param name="script">A class of the test's assembly; its copy in the client's own world is created and run.</param>
    public Client(Type script, params object[] arguments) : this(isFullyCompiled: false, script, arguments) { }

    private Client(bool isFullyCompiled, Type script, object[] arguments)
    {
        var world = new World(Path.GetDirectoryName(script.Assembly.Location)!, isFullyCompiled);
        Type own = world.LoadFromAssemblyName(script.Assembly.GetName()).GetType(script.FullName!)!;
        this.script = (IClientScript)Activator.CreateInstance(own, arguments)!;
        finishWriting = world.LoadFromAssemblyName(new("Skirmora.Engine")).GetType("Skirmora.Engine.Preferences")!
            .GetMethod("Finish", BindingFlags.Static | BindingFlags.NonPublic)!.CreateDelegate<Action>();
    }

    /// <summary>
    /// For who counts garbage: code that is compiled in a hurry leaves some that the finished game doesn't. .NET compiles in full
    /// at once whatever can be unloaded.
    /// </summary>
    public static Client FullyCompiled(Type script, params object[] arguments) => new(isFullyCompiled: true, script, arguments);

    public void Step(float seconds)
    {
        script!.Step(seconds);
        finishWriting();
    }

    public T Ask<T>(string what)
    {
        var answer = (T)script!.Ask(what)!;
        finishWriting();
        return answer;
    }

    public void Dispose() => script = null;

    private sealed class World(string folder, bool isFullyCompiled) : AssemblyLoadContext(isCollectible: isFullyCompiled)
    {
        /// <summary>Built to serve several clients at once: they have no statics.</summary>
        private static readonly string[] shared = ["Skirmora.Online", "Skirmora.Tests.Support"];

        protected override Assembly? Load(AssemblyName name) =>
            name.Name!.StartsWith("Skirmora.") && !shared.Contains(name.Name)
                ? LoadFromAssemblyPath(Path.Combine(folder, name.Name + ".dll"))
                : null;
    }
}
