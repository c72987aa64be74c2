namespace Skirmora.Game;

/// <param name="isLocal">Show it here only; otherwise everybody in the room sees it.</param>
public readonly record struct IngameEffectGenerationRequest(
    string effectID, Vector3 position, Quaternion rotation, Vector3 scale, bool isLocal)
{
    public IngameEffectGenerationRequest(string effectID, Vector3 position, bool isLocal)
        : this(effectID, position, Quaternion.Identity, isLocal) { }

    public IngameEffectGenerationRequest(string effectID, Vector3 position, Quaternion rotation, bool isLocal)
        : this(effectID, position, rotation, Vector3.One, isLocal) { }
}

public readonly record struct IngameEffectGenerationReceive(string effectID, Vector3 position, Quaternion rotation, Vector3 scale);

/// <summary>A sound that zombies see.</summary>
public readonly record struct IngameEchoGenerationRequest(string casterViewID, EchoData echo, Vector3 position);
public readonly record struct IngameEchoGenerationReceive(string casterViewID, EchoData? echo, Vector3 position)
{
    /// <param name="echoID">None of the game's own gives a sound that nobody sees.</param>
    public IngameEchoGenerationReceive(string casterViewID, string echoID, Vector3 position)
        : this(casterViewID, EchoSettings.I.Find(it => it.ID == echoID), position) { }
}

/// <param name="angle">Where the character looks, in degrees.</param>
public readonly record struct IngameFootstepGenerationRequest(string casterViewID, Foot type, Vector3 position, float angle);
public readonly record struct IngameFootstepGenerationReceive(Foot type, Vector3 position, float angle);

public readonly record struct IngameProjectileCreateRequest(string projectileID, Dictionary<string, float> info);
public readonly record struct IngameProjectileCreateReceive(string projectileID, Dictionary<string, float> info);

public readonly record struct IngameAnnouncementRequest(string messageKey, bool isLocal);
public readonly record struct IngameAnnouncementReceive(string messageKey);
