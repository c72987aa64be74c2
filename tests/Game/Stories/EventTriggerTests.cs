namespace Skirmora.Tests.Game;

public sealed class EventTriggerTests
{
    [TearDown]
    public void Clear() => EventTrigger.EventRegistryList.Clear();

    [TestCase("", false, "")]
    [TestCase("Other", false, "")]
    [TestCase("Gone", false, "")]
    [TestCase("Yes Yes", true, "0+ 1+")]
    [TestCase("Yes No Yes", false, "0- 1- 2-")]
    [TestCase("Gone Yes Other", true, "1+")]
    public void All_succeed_or_all_fail(string registered, bool isSuccess, string expected)
    {
        List<string> heard = [];
        EventRegistry[] all = [.. registered.Split(' ').Select((kind, index) => new EventRegistry(kind == "Other" ? "Close" : "Open")
        {
            validator = kind == "Gone" ? () => false : null, condition = kind == "No" ? () => false : null,
            success = () => heard.Add($"{index}+"), failure = () => heard.Add($"{index}-"),
        }).Where(_ => registered != "")];
        EventTrigger.Register(all);
        EventTrigger.Register(all); // once is enough

        Assert.That(EventTrigger.Report("Open"), Is.EqualTo(isSuccess));
        Assert.That(string.Join(' ', heard), Is.EqualTo(expected));

        EventTrigger.Unregister(all);
        EventTrigger.Unregister(all);
        Assert.That(EventTrigger.Report("Open"), Is.False);
    }
}
