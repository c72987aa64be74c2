using Skirmora.Content;

namespace Skirmora.Gallery;

/// <summary>
/// Everything there is to look at alone. A new exhibit is a template that stands here; a name may begin with its section,
/// as in "figures/Pip".
/// </summary>
public static class Exhibits
{
    public static readonly Template[] All =
    [
        KitSheet.Template, ControlSheet.Template, .. Menus.Templates, .. Changes.Templates, .. Endings.Templates, .. Speeches.Templates,
        .. Unpacking.Templates,
        MatchSample.Template, .. Shopping.Templates, SoundBoard.Template,
        .. FigureSheets.Templates, .. ArenaSheets.Templates, GroundPlan.Template, Boxes.Template,
        .. Fight.All, EffectSheet.Template, Promenade.Template,
    ];

    /// <summary>All content, and what the game always has with it, such as a pointer that clicks.</summary>
    public static void Open()
    {
        GameContent.Open();
        foreach (Template it in AppSettings.I.persistantGameObjects) it.GetInstance<Component>().gameObject.KeepAcrossScenes();
    }
}

/// <summary>Leads from one exhibit to the next.</summary>
public sealed class Tour : Component
{
    public required Template[] exhibits;

    private int index;

    protected override void OnCreate() => gameObject.KeepAcrossScenes();

    protected override void OnStart() => Show(0);

    protected override void OnFrame()
    {
        if (Input.Keyboard.WentDown(Control.PageDown)) Show(index + 1);
        if (Input.Keyboard.WentDown(Control.PageUp)) Show(index + exhibits.Length - 1);
    }

    private void Show(int next)
    {
        index = next % exhibits.Length;
        Menus.CloseAll();
        exhibits[index].Instantiate();
    }
}
