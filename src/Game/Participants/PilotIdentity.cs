namespace Skirmora.Game;

/// <summary>Who takes part, and how others see it.</summary>
public sealed class PilotIdentity
{
    public int SlotIndex { get; internal set; } = -1;

    /// <summary>The slot's.</summary>
    public Color Color { get; internal set; } = UnavailableColor;

    public string Nickname { get; private set; } = "";

    public Character Character { get; private set; }

    /// <summary>What there is to know of that character.</summary>
    public CharacterData? LocalSample { get; private set; }

    public Participant Kind { get; private set; }

    public bool IsMyCharacter => Kind == Participant.LocalPlayer;
    public bool IsOtherCharacter => Kind == Participant.OtherPlayer;
    public bool IsPseudoPlayer => Kind == Participant.PseudoPlayer;
    public bool IsUserPlayer => Kind.IsUser;
    public bool IsPlayer => Kind.IsPlayer;

    /// <summary>Also before it has come, and after it has left.</summary>
    public bool IsCreep { get; private set; } = true;

    /// <summary>Of who has no slot.</summary>
    internal static Color UnavailableColor =>
        DataHub.Account.ActiveGameMode.Data.slot.category?.unavailableColor ?? Color.White;

    /// <summary>For one of the computer's players: a name that nobody has yet, unless there are too few.</summary>
    internal static string NewNickname()
    {
        for (int tries = 100; ; tries--)
        {
            string name = CharacterSettings.I.botPlayerNicknameSettings.GetNickname();
            if (tries == 0 || !Manager_Game.I.Pilots.Exists(it => it.Identity.Nickname == name)) return name;
        }
    }

    internal void Initialize(Player player) => Set(
        player.IsLocal ? Participant.LocalPlayer : Participant.OtherPlayer, player.Nickname,
        player.Properties.GetValueOrDefault(PhotonPlayerPropertyName.Character) switch
        {
            Character own => own,
            int number => (Character)number, // as which it travels
            _ => Character.none,
        });

    internal void Initialize(Character character, bool isCreep, string nickname) =>
        Set(isCreep ? Participant.Creep : Participant.PseudoPlayer, isCreep ? "Creep" : nickname, character);

    internal void Deinitialize() => (Nickname, Character, IsCreep) = ("", Character.none, true);

    private void Set(Participant kind, string nickname, Character character)
    {
        (Kind, Nickname, Character, IsCreep) = (kind, nickname, character, !kind.IsPlayer);
        LocalSample = CharacterSettings.I.Find(it => it.enumFlag == character);
    }
}
