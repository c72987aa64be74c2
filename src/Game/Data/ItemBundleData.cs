namespace Skirmora.Game.Data;

public class ItemBundleData : Asset;
