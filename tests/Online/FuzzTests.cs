namespace Skirmora.Tests.Online;

public class FuzzTests
{
    [Test]
    public void Nonsense_costs_a_log_line_and_never_a_fault()
    {
        var fuzz = new Fuzz(seed: 1);
        fuzz.Run(messages: 6000);
        Assert.That(fuzz.Refused, Is.GreaterThan(1000));
        Assert.That(fuzz.Faults, Is.Empty);
        Assert.That(fuzz.IsAlive);
    }
}
