using Skirmora.Server;

await using GameServer server = await GameServer.Start(args);
await server.WaitForShutdown();
