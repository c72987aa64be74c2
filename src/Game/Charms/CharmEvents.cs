namespace Skirmora.Game;

/// <summary>The caster's client asks for a charm, or for its end, and every client hears of it.</summary>
public readonly record struct IngameCharmInitializationRequest(string casterViewID, string targetViewID, CharmInfo info);
public readonly record struct IngameCharmInitializationReceive(string casterViewID, string targetViewID, CharmInfo info);
public readonly record struct IngameCharmDeinitializationRequest(string casterViewID, string targetViewID, string identity);
public readonly record struct IngameCharmDeinitializationReceive(string casterViewID, string targetViewID, string identity);

/// <summary>What a charm goes through on each client. The same charm by the same caster is refreshed.</summary>
public readonly record struct IngameCharmInitializationBegin(string identity, string casterViewID, string targetViewID);
public readonly record struct IngameCharmInitializationComplete(string identity, string casterViewID, string targetViewID);
public readonly record struct IngameCharmRefreshBegin(string identity, string casterViewID, string targetViewID);
public readonly record struct IngameCharmRefreshComplete(string identity, string casterViewID, string targetViewID);
public readonly record struct IngameCharmDeinitializationBegin(string identity, string casterViewID, string targetViewID);
public readonly record struct IngameCharmDeinitializationComplete(string identity, string casterViewID, string targetViewID);
