using Quillmark.UISystem;

namespace Skirmora.Tests.Framework;

/// <summary>These tests keep and delete things. The player's own stay out of it.</summary>
[SetUpFixture]
public class OwnProfile
{
    /// <summary>Whatever speaks first looks for them once.</summary>
    public static readonly LocalizationSettings Texts =
        Assets.Define<LocalizationSettings>(LocalizationSettings.AssetBaseFileName, _ => { });

    private readonly string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;

    [OneTimeSetUp]
    public void Take()
    {
        Profile.Use(folder);
        Assets.Open(typeof(OwnProfile));
    }

    [OneTimeTearDown]
    public void Remove()
    {
        Profile.Release();
        Directory.Delete(folder, recursive: true);
    }
}
