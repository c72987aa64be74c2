namespace Skirmora.Game;

/// <summary>One of the small deeds that a scripted scene is made of: done at once, or still waiting.</summary>
public abstract class StoryTask : ActionTask
{
    protected const BehaviourStatus Done = BehaviourStatus.Success, Waiting = BehaviourStatus.Running;

    protected abstract bool Do();

    protected sealed override BehaviourStatus OnUpdate() => Do() ? Done : Waiting;

    protected static CharacterControl? CharacterOf(GameObject? it) => it.Exists() ? it.GetAbove<CharacterComponentHub>()?.Control : null;

    protected static IEnumerable<CharacterControl> CharactersBelow(GameObject? parent) =>
        parent.Exists() ? parent.AllBelow<CharacterControl>() : [];
}

/// <summary>Ends where it stands.</summary>
public sealed class Return : StoryTask
{
    protected override bool Do() => true;
}

/// <summary>Shows nothing: nobody has to watch anything for the story to go on.</summary>
public sealed class PlayAdvertisementAction : StoryTask
{
    public bool isConsumed;

    protected override bool Do() => true;
}

/// <summary>A place in a graph for a balloon that somebody else shows.</summary>
public sealed class CreateSpeechBaloon : StoryTask
{
    protected override bool Do() => true;
}

public sealed class FirebaseLogEventAction : StoryTask
{
    public string eventName = "";

    protected override bool Do()
    {
        if (eventName != "") FirebaseUtility.LogEvent(eventName);
        return true;
    }
}

/// <summary>Says yes once in so many seconds of asking.</summary>
public sealed class TimeCheck : ConditionTask
{
    public float timeout;

    private float elapsed;

    protected override bool Check()
    {
        elapsed = Math.Min(elapsed + Time.Delta, timeout);
        if (elapsed < timeout) return false;
        elapsed = 0;
        return true;
    }
}
