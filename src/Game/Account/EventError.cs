namespace Skirmora.Game;

public enum EventErrorCodes { ArgumentIsNull, ArgumentMismatch, Unknown = 999 }

/// <summary>Why a handler could do nothing with an event.</summary>
public sealed record EventError(EventErrorCodes errorCode, string message);
