namespace Skirmora.Content.Interface;

/// <summary>The game speaks every language that has a file in the folder Languages.</summary>
public static class Texts
{
    public static readonly LocalizationSettings All =
        Define<LocalizationSettings>(LocalizationSettings.AssetBaseFileName, static it =>
            (it.logTypeMask, it.keyFilters) = (Gates.Faults, [new MessageKeyFilter()]));
}
