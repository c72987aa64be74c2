using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>How the game sounds, speaks and rests.</summary>
public static class Settings
{
    public static readonly Template Window = new("Settings", () =>
    {
        PreferenceInstance it = DataHub.Preference;
        return Kit.Window(
            new UISettingsWindow(),
            Row(Title("Settings.Title").Grow(), Plain(it.AppVersionText).In(Theme.Note)),
            Line("Settings.Music",
                Slider(it.To(own => own.MusicVolume), value => it.MusicVolume = value),
                Switch(it.To(own => own.PlayMusic), isOn => it.PlayMusic = isOn)),
            Line("Settings.Sound",
                Slider(it.To(own => own.SoundVolume), value => it.SoundVolume = value),
                Switch(it.To(own => own.PlaySound), isOn => it.PlaySound = isOn)),
            Line("Settings.PowerSaver", Switch(it.To(own => own.UsePowerSaver), isOn => it.UsePowerSaver = isOn)),
            Line("Settings.Language", Button("Language.Name", Actions.NextLanguage, icon: "world").Sized(220, 46)),
            Divider(),
            Row(
                GameSession.IsInitialized
                    ? Button("Result.Leave", Actions.LeaveMatch, icon: "exit").Grow()
                    : Button("Settings.Quit", Actions.Quit, icon: "exit").Grow(),
                Button("Window.Done", Actions.Close, ButtonStyle.Primary).First().Grow()).Spaced(12)).OnBack(Actions.Close);
    });

    private static GameObject Line(string key, params ReadOnlySpan<EngineObject> controls) =>
        Row([Text(key).Grow().Sized(200, 0), .. controls]).Spaced(28).Sized(0, 46);
}
