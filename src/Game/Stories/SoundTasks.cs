namespace Skirmora.Game;

public sealed class ChangeMusicVolume : StoryTask
{
    public float value;

    protected override bool Do()
    {
        SOUND.I.ChangeBgmVolume(value);
        return true;
    }
}

public sealed class PlayMusic : StoryTask
{
    public required SoundManner asset;

    protected override bool Do()
    {
        SOUND.I.PlayBGM(asset, 1);
        return true;
    }
}

public sealed class StopMusic : StoryTask
{
    protected override bool Do()
    {
        SOUND.I.StopBgm();
        return true;
    }
}

public sealed class PlaySFX : StoryTask
{
    public required SoundManner sound;
    public Variable<GameObject> target = new();

    protected override bool Do()
    {
        SOUND.I.PlaySFX(sound, target.Value);
        return true;
    }
}
