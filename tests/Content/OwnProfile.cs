namespace Skirmora.Tests.Content;

/// <summary>Tests with a player of their own, of whom nothing is left.</summary>
public abstract class OwnProfile
{
    private readonly string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;

    [OneTimeSetUp]
    public void Begin() => Profile.Use(folder);

    [OneTimeTearDown]
    public void End()
    {
        DataHub.Dispose();
        Preferences.DeleteAll();
        Profile.Release();
        Directory.Delete(folder, recursive: true);
    }
}
