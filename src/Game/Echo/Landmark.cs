namespace Skirmora.Game;

/// <summary>A place that makes itself heard again and again, so that zombies know where they are.</summary>
public sealed class Landmark : Component
{
    public required EchoData echo;
    public required SoundManner sound;

    /// <summary>Seconds from one time to the next.</summary>
    public float pause = 12;

    protected override void OnStart() => StartRoutine(Toll());

    private IEnumerator Toll()
    {
        var rest = new Seconds(pause);
        while (true)
        {
            SOUND.I.PlaySFX(sound, gameObject);
            GameEvent.Broadcast(new IngameEchoGenerationReceive("", echo, transform.Position));
            yield return rest;
        }
    }
}
