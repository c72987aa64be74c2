using Quillmark;
using Quillmark.DebugUtility;

namespace Skirmora.Tests.Framework;

public class LogTests
{
    private sealed class Gate : AbstractDataAutoSingletonAsset<Gate>;

    private sealed class EarlySettings : AbstractDataAutoSingletonAsset<EarlySettings>;

    private sealed class CuriousSettings : AbstractDataAutoSingletonAsset<CuriousSettings>
    {
        public List<CuriousSettings> Met { get; } = [];

        protected override void Initialize()
        {
            Met.Add(this);
            if (Met.Count < 9) Met.Add(I);
        }
    }

    private sealed class BrokenSettings : AbstractDataAutoSingletonAsset<BrokenSettings>
    {
        protected override void Initialize() => throw new InvalidDataException();
    }

    private sealed class MissingSettings : AbstractSingletonAsset<MissingSettings>;

    private sealed class OtherSettings : AbstractSingletonAsset<OtherSettings>;

    private sealed class Debug : Debug<Debug>;

    private sealed class Costly
    {
        public int texts;

        public override string ToString() => $"text {++texts}";
    }

    [TestCase(LogTypeMask.Error | LogTypeMask.Exception, "Error")]
    [TestCase(LogTypeMask.Log | LogTypeMask.Warning, "Log Warning Error")] // the last line goes through the gate for ordinary ones
    [TestCase(LogTypeMask.None, "")]
    [TestCase(LogTypeMask.All, "Log Warning Error Error")]
    [TestCase(null, "Log Warning Error Error")] // before the gate is there, everything is written
    public void A_gate_lets_its_kinds_through_and_forms_no_text_for_others(LogTypeMask? mask, string kinds)
    {
        List<LogType> written = [];
        void Keep(string message, string trace, LogType type) => written.Add(type);
        Log.Written += Keep;
        Application.IsDebugBuild = true;
        try
        {
            if (mask is { } only) Gate.I.logTypeMask = only;
            Debug.Settings = mask is null ? null : Gate.I;
            var costly = new Costly();

            Debug.Log(costly);
            Debug.LogWarningFormat("{0}", costly);
            Debug.LogErrorFormat(new GameObject(), "{0}", costly);
            Debug.LogFormat(LogType.Error, null, "{0}", costly);
            Debug.Assert(false, costly);
            Debug.DrawRay(new(1, 0, 0), new(1, 2, 0));

            Assert.That(string.Join(' ', written), Is.EqualTo(kinds));
            Assert.That(costly.texts, Is.EqualTo(written.Count));
            Assert.That(
                DrawnLines.All.Select(it => it.End),
                Is.EqualTo(written.Contains(LogType.Log) ? [new Vector3(2, 2, 0)] : Array.Empty<Vector3>()));
        }
        finally
        {
            Log.Written -= Keep;
            Application.IsDebugBuild = false;
            Loop.Frame(.01f);
        }
    }

    [Test]
    public void Settings_may_ask_for_themselves_while_they_are_initialized() =>
        Assert.That(CuriousSettings.I.Met, Is.EqualTo((CuriousSettings[])[CuriousSettings.I, CuriousSettings.I]));

    [Test]
    public void Nobody_gets_settings_that_are_half_made()
    {
        for (int i = 0; i < 2; i++) Assert.That(() => BrokenSettings.I, Throws.TypeOf<InvalidDataException>());
    }

    [Test]
    public void Lines_stay_as_long_as_they_should()
    {
        Application.IsDebugBuild = true;
        DrawnLines.Add(default, Vector3.One, Color.White);
        DrawnLines.Add(default, Vector3.One, Color.White, duration: .15f);
        Application.IsDebugBuild = false;
        DrawnLines.Add(default, Vector3.One, Color.White, duration: 9); // players see none

        List<int> counts = [DrawnLines.All.Count];
        for (int i = 0; i < 2; i++)
        {
            Loop.Frame(.1f);
            counts.Add(DrawnLines.All.Count);
        }
        Assert.That(counts, Is.EqualTo([2, 1, 0]));
    }

    [Test]
    public void Settings_are_found_by_their_class()
    {
        Assert.That(new Gate().logTypeMask, Is.EqualTo(LogTypeMask.All));
        Assert.That(new Gate { DebuggableNamespace = "" }.DebuggableNamespace, Is.EqualTo("Gate"));

        OtherSettings others = Assets.Define<OtherSettings>("Other Settings", _ => { });
        Assert.That(OtherSettings.Instance, Is.SameAs(others));
        Assert.That((MissingSettings.IsInitialized, MissingSettings.Instance, MissingSettings.IsInitialized),
            Is.EqualTo((false, (object?)null, true)));
        Assets.Define<MissingSettings>("Missing Settings", _ => { });
        Assert.That(MissingSettings.Instance, Is.Null, "it was looked for once");

        EarlySettings early = EarlySettings.I; // before any content
        Assets.Define<EarlySettings>(it => it.logTypeMask = LogTypeMask.Error);
        Assets.Open();
        Assert.That((EarlySettings.I, early.logTypeMask), Is.EqualTo((early, LogTypeMask.Error)));
        Assert.Throws<ArgumentException>(() => Assets.Define<EarlySettings>(_ => { }), "one definition is enough");
    }
}
