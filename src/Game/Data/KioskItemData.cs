namespace Skirmora.Game.Data;

public class KioskItemData : Asset;
