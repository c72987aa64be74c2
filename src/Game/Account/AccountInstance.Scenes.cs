namespace Skirmora.Game;

/// <summary>The way from the start of the program into the lobby.</summary>
public sealed partial class AccountInstance
{
    /// <summary>The first times there is a cutscene before the title.</summary>
    public void LoadInitScene()
    {
        SceneReferenceRegistry next = Data.titleScene;
        if (Data.openingScene is { } opening)
        {
            string key = $"Cutscene.{opening.BuildIndex}.PlayCount";
            int count = Preferences.GetInt(key);
            if (count < Data.openingScenePlayCountLimit)
            {
                next = opening;
                Preferences.SetInt(key, count + 1);
            }
        }
        Scenes.Load(next.BuildIndex);
    }

    /// <summary>New players go through the tutorial first.</summary>
    public void LoadLobbyScene()
    {
        if (DataHub.GameModes.FirstOrDefault(it => it.IsConsumableTutorialMode) is { } tutorial)
        {
            tutorial.RequestSilentSelect();
            tutorial.RequestPlay();
        }
        if (GameSession.IsInitialized) return;

        if (Data.defaultSceneLoaders.Count == 0) Scenes.Load(Data.lobbyScene.BuildIndex);
        else Data.defaultSceneLoaders.PickItem().Instantiate().Need<UISceneLoader>().sceneBuildIndex = Data.lobbyScene.BuildIndex;
    }
}
