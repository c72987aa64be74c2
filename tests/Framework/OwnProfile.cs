namespace Skirmora.Tests.Framework;

/// <summary>These tests keep and delete things. The player's own stay out of it.</summary>
[SetUpFixture]
public class OwnProfile
{
    private readonly string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;

    [OneTimeSetUp]
    public void Take() => Profile.Use(folder);

    [OneTimeTearDown]
    public void Remove()
    {
        Profile.Release();
        Directory.Delete(folder, recursive: true);
    }
}
