using Skirmora.Server;

try
{
    await using GameServer server = await GameServer.Start(args);
    await server.WaitForShutdown();
    return 0;
}
catch (IOException error)
{
    Console.Error.WriteLine($"The server can't start. {error.Message}");
    return 1;
}
