using NUnit.Framework.Interfaces;

[assembly: Skirmora.Tests.WithLuck]

namespace Skirmora.Tests;

[AttributeUsage(AttributeTargets.Assembly)]
public sealed class WithLuckAttribute : Attribute, ITestAction
{
    [ThreadStatic] private static string? luck;

    public ActionTargets Targets => ActionTargets.Test;

    public void BeforeTest(ITest test) => luck = TestLuck.Begin();

    public void AfterTest(ITest test)
    {
        if (TestContext.CurrentContext.Result.Outcome.Status == TestStatus.Failed) TestContext.Out.WriteLine($"Again: {luck}");
    }
}
