namespace Skirmora.Game;

/// <summary>Who takes part in a match, as this client sees it.</summary>
public enum Participant { None, LocalPlayer, OtherPlayer, PseudoPlayer, Creep }

public static class ParticipantExtensions
{
    extension(Participant it)
    {
        /// <summary>Somebody at a computer.</summary>
        public bool IsUser => it is Participant.LocalPlayer or Participant.OtherPlayer;

        /// <summary>Plays to win, whoever it is.</summary>
        public bool IsPlayer => it.IsUser || it is Participant.PseudoPlayer;
    }
}
