using Quillmark;
using Quillmark.DebugUtility;

namespace Skirmora.Tests.Framework;

public class LogTests
{
    private sealed class Gate : AbstractDataAutoSingletonAsset<Gate>;

    private sealed class Debug : Debug<Debug>;

    private sealed class Costly
    {
        public int texts;

        public override string ToString() => $"text {++texts}";
    }

    [TestCase(LogTypeMask.Error | LogTypeMask.Exception, "Error")]
    [TestCase(LogTypeMask.Log | LogTypeMask.Warning, "Log Warning")]
    [TestCase(LogTypeMask.None, "")]
    [TestCase(null, "Log Warning Error")] // before the gate is there, everything is written
    public void A_gate_lets_its_kinds_through_and_forms_no_text_for_others(LogTypeMask? mask, string kinds)
    {
        List<LogType> written = [];
        void Keep(string message, string trace, LogType type) => written.Add(type);
        Log.Written += Keep;
        try
        {
            if (mask is { } only) Gate.I.logTypeMask = only;
            Debug.Settings = mask is null ? null : Gate.I;
            var costly = new Costly();

            Debug.Log(costly);
            Debug.LogWarningFormat("{0}", costly);
            Debug.LogErrorFormat("{0}", costly);

            Assert.That(string.Join(' ', written), Is.EqualTo(kinds));
            Assert.That(costly.texts, Is.EqualTo(written.Count));
        }
        finally { Log.Written -= Keep; }
    }

    [Test]
    public void The_shipped_gates_stay_quiet()
    {
        Assert.That(new Gate().Passes(LogType.Warning), Is.False);
        Assert.That(new Gate().Passes(LogType.Exception), Is.True);
    }
}
