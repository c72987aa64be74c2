using System.Globalization;

namespace Skirmora.Tests.Game;

/// <summary>All tests run as on a computer that writes 2,5 for two and a half, and leave the player's own saves alone.</summary>
[SetUpFixture]
public sealed class TestSetup
{
    private readonly string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;

    [OneTimeSetUp]
    public void Begin()
    {
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        (culture.NumberFormat.NumberDecimalSeparator, culture.NumberFormat.NumberGroupSeparator) = (",", ".");
        CultureInfo.CurrentCulture = culture;

        Profile.Use(folder);
        TestContent.Load();
    }

    [OneTimeTearDown]
    public void End()
    {
        Profile.Release();
        Directory.Delete(folder, recursive: true);
    }
}
