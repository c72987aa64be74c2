using Skirmora.Content;

namespace Skirmora.Tests.Content;

[SetUpFixture]
public sealed class TestSetup
{
    [OneTimeSetUp]
    public void Begin() => GameContent.Open();
}
