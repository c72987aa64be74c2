/*
 * Compares broadcasting an event to ten subscribed handlers with calling a plain delegate that
 * holds ten of the same kind, and prints the ratio through Measure.Compare.
 */
namespace Skirmora.Bench;

internal static class EventsBench
{
    private readonly record struct Signal(int Number);

    private sealed class Listener
    {
        public int sum;

        public bool Hear(Signal signal)
        {
            sum += signal.Number;
            return true;
        }
    }

    public static void Run()
    {
        GameEventSettings.I.logTypeMask = Quillmark.DebugUtility.LogTypeMask.Error; // as players have it
        GameEventAction<Signal>? plain = null;
        for (int i = 0; i < 10; i++)
        {
            // Both sides get ten listeners of their own, so the work in Hear is equal and the
            // difference lies in delivery.
            plain += new Listener().Hear;
            new GameEventSubscriptions().Add<Signal>(new Listener().Hear);
        }

        var signal = new Signal(1);
        Measure.Compare(
            "broadcast to 10 handlers", () => GameEvent.Broadcast(signal), "C# delegate", () => plain!(signal));
    }
}
