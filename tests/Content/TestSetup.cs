using Skirmora.Content;

namespace Skirmora.Tests.Content;

[SetUpFixture]
public sealed class TestSetup
{
    /// <summary>What there was as soon as the content was open.</summary>
    public static Asset[] Opened { get; private set; } = [];

    [OneTimeSetUp]
    public void Begin()
    {
        GameContent.Open();
        Opened = [.. Assets.All];
    }
}
