namespace Skirmora.Game;

/// <summary>Stands above what only developers and testers see. Players get none of it.</summary>
public sealed class GUI_Manager : Component
{
    protected override void OnCreate()
    {
        if (AppSettings.I.BuildMode == BuildMode.Release) gameObject.Destroy();
    }
}
