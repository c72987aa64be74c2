namespace Skirmora.Game;

/// <summary>A participant joins the match on this client, and leaves it.</summary>
public readonly record struct IngamePilotInitializationBegin(Pilot pilot);
public readonly record struct IngamePilotInitializationComplete(Pilot pilot);
public readonly record struct IngamePilotDeinitializationBegin(Pilot pilot);
public readonly record struct IngamePilotDeinitializationComplete(Pilot pilot);

/// <summary>A participant takes over a living character, and loses it.</summary>
public readonly record struct IngamePilotActivationBegin(Pilot pilot);
public readonly record struct IngamePilotActivationComplete(Pilot pilot);
public readonly record struct IngamePilotDeactivationBegin(Pilot pilot);
public readonly record struct IngamePilotDeactivationComplete(Pilot pilot);

public readonly record struct PilotSlotAssigned(GameSessionSlotContext slot, Pilot pilot);
public readonly record struct PilotSlotUnassigned(GameSessionSlotContext slot, Pilot pilot);

/// <summary>Another player's program comes into this match's room, and leaves it.</summary>
public readonly record struct PhotonInRoomOnPlayerEnteredRoom(Player newPlayer);
public readonly record struct PhotonInRoomOnPlayerLeftRoom(Player otherPlayer);
