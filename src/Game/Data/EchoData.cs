namespace Skirmora.Game.Data;

public class EchoData : Asset;
