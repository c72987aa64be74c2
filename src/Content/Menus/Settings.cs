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
            [
                Row(Title("Settings.Title").Grow(), Plain(it.AppVersionText).In(Theme.Note)),
                Line("Settings.Music",
                    Slider(it.To(own => own.MusicVolume), value => it.MusicVolume = value),
                    Switch(it.To(own => own.PlayMusic), isOn => it.PlayMusic = isOn)),
                Line("Settings.Sound",
                    Slider(it.To(own => own.SoundVolume), value => it.SoundVolume = value),
                    Switch(it.To(own => own.PlaySound), isOn => it.PlaySound = isOn)),
                Line("Settings.PowerSaver", Switch(it.To(own => own.UsePowerSaver), isOn => it.UsePowerSaver = isOn)),
                Line("Settings.ScreenSaver", Switch(it.To(own => own.UseScreenSaver), isOn => it.UseScreenSaver = isOn)),
                Line("Settings.Language", Button("Language.Name", Actions.NextLanguage, icon: "world").Sized(220, 46)),
                .. GameSession.IsInitialized ? [] : AboutThePlayer(),
                Divider(),
                Row(
                    GameSession.IsInitialized
                        ? Button(
                            ButtonStyle.Secondary, Actions.LeaveMatch,
                            Icon("exit", 23), Text("Settings.Leave").In(Theme.Bold(17)), Key(Controls.Sure), Key(Controls.Leave)).Grow()
                        : Button("Settings.Quit", Actions.Quit, icon: "exit").Grow(),
                    Button("Window.Done", Actions.Close, ButtonStyle.Primary).First().Grow()).Spaced(12),
            ]).OnBack(Actions.Close);
    });

    /// <summary>What nobody wants to do by accident in the middle of a match.</summary>
    private static IEnumerable<GameObject> AboutThePlayer()
    {
        if (PreferenceSettings.I.feedbackUrl != "")
            yield return Line("Settings.Feedback", Button("Settings.Feedback.Write", Actions.SendFeedback).Sized(220, 46));

        yield return BeginAgain();
    }

    /// <summary>Nobody loses everything in a hurry.</summary>
    private static GameObject BeginAgain()
    {
        const float Reflection = 1;
        Cell<bool> isAsking = new(false);
        bool wasAsked = false;
        return When(isAsking.To(it => it.Value), isSure =>
        {
            if (!isSure)
            {
                GameObject start = Button("Settings.BeginAgain.Start", new MenuAction(_ => isAsking.Value = wasAsked = true));
                return Line("Settings.BeginAgain", (wasAsked ? start.First() : start).Sized(220, 46)).Grow();
            }
            return Row(
                Button("Settings.BeginAgain.Yes", Actions.ClearUserData, ButtonStyle.Danger).Grow().Wakes(Reflection),
                Button("Settings.BeginAgain.No", new MenuAction(_ => isAsking.Value = false)).First().Sized(220, 46))
                .Spaced(12).Sized(0, 46).Grow();
        });
    }

    private static GameObject Line(string key, params ReadOnlySpan<EngineObject> controls) =>
        Row([Text(key).Grow().Sized(240, 0), .. controls]).Spaced(28).Sized(0, 46);
}
