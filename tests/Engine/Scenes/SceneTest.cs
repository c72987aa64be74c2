namespace Skirmora.Tests.Engine;

/// <summary>Leaves nothing behind for the next test.</summary>
public abstract class SceneTest
{
    [TearDown]
    public void ClearScene()
    {
        foreach (GameObject root in Scenes.Roots.ToArray()) root.Destroy();
        Loop.Frame(0);
    }
}
