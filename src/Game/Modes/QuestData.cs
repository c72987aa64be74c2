namespace Skirmora.Game;

/// <summary>Something to do, in words and with a picture. The quests of today's modes are rules, and need none.</summary>
public abstract class QuestData : Asset, IStringIdentity
{
    public QuestDecorationData decoration = new();

    public string ID => Name;
    public string? Preview => decoration.iconSprite;
}

public sealed class QuestDecorationData
{
    public string nameKey = "", descriptionKey = "";
    public string? iconSprite;
}
