namespace Skirmora.Content.Interface;

public static partial class Kit
{
    /// <summary>
    /// A text by its key, with the values for its {0}, {1} and so on. It follows them and the player's language.
    /// </summary>
    public static GameObject Text(string key, params Binding[] values) =>
        new GameObject(new Area(), new Label(), new LocalizableRichText(key, values)).In(Theme.Label);

    /// <summary>A text of a record that needs no translation, such as a player's name.</summary>
    public static GameObject Text(Binding<string?> text) =>
        new GameObject(new Area(), new Label { HasTags = false }, new RichLabelTextSetter(text)).In(Theme.Label);

    /// <summary>A text that reads the same in every language.</summary>
    public static GameObject Plain(string text) => Text((Binding<string?>)text);

    /// <summary>A text that is ready, and has tags.</summary>
    public static GameObject Tagged(string text) => new GameObject(new Area(), new Label { Text = text }).In(Theme.Label);

    public static GameObject Tagged(Binding<string?> text) =>
        new GameObject(new Area(), new Label(), new RichLabelTextSetter(text)).In(Theme.Label);

    /// <summary>A window's headline behind a slanted mark.</summary>
    public static GameObject Title(string key) => Title(key, Theme.Amber);

    public static GameObject Title(string key, Color accent)
    {
        var mark = new Stroke { From = new(7, 4), To = new(3, 27), Width = 4, Color = accent };
        return Row(new GameObject(new Area { Size = new(9, 31) }, mark), Text(key).In(Theme.Title)).Spaced(10);
    }

    /// <summary>A single-coloured picture by its name.</summary>
    public static GameObject Icon(string name, float size = 20) =>
        new(new Area { Size = new(size, size) }, new Image { Sprite = name, Color = Theme.Text });

    public static GameObject Image(Binding<string?> sprite, float size = 20)
    {
        var image = new Image { Color = Theme.Text };
        return new(new Area { Size = new(size, size) }, image, new Follower<string?>(sprite, it => image.Sprite = it));
    }
}
