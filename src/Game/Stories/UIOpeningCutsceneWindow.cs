namespace Skirmora.Game;

/// <summary>Stands in the scene before the title, and goes on when there is nothing more to see.</summary>
public sealed class UIOpeningCutsceneWindow : AbstractUICanvas<UIOpeningCutsceneWindow, OpenCutsceneWindow>
{
    public required SceneReferenceRegistry titleScene;

    /// <summary>By default the one beside it.</summary>
    public CutsceneDirector? director;

    public override bool IsFullscreen => true;

    public void OnComplete()
    {
        Scenes.Load(titleScene.BuildIndex);
        Enabled = false; // once is enough
    }

    protected override void OnFrame()
    {
        director ??= gameObject.Need<CutsceneDirector>();
        if (!director.IsPlaying) OnComplete();
    }
}
