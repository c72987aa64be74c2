namespace Skirmora.Game;

/// <summary>Whose character this is, seen from this client. It stays so for its whole life.</summary>
public sealed class CharacterIdentity(CharacterControl owner)
{
    public Participant Kind { get; } = owner.Components.PhotonView.Owner switch
    {
        { IsLocal: true } => Participant.LocalPlayer,
        not null => Participant.OtherPlayer,
        null => owner.data.isCreep ? Participant.Creep : Participant.PseudoPlayer,
    };

    /// <summary>What this client's player has made of the same character.</summary>
    public CharacterInstance? LocalSample { get; } = DataHub.Characters.Find(owner.data);

    public bool IsMyPlayer => Kind == Participant.LocalPlayer;
    public bool IsOtherPlayer => Kind == Participant.OtherPlayer;
    public bool IsPseudoPlayer => Kind == Participant.PseudoPlayer;
    public bool IsCreep => Kind == Participant.Creep;

    public bool IsUser => Kind.IsUser;
    public bool IsBot => !IsUser;
    public bool IsPlayer => Kind.IsPlayer;
    public bool CanUseItem => IsPlayer;
}
