using System.Runtime.InteropServices;
using Skirmora.Content;
using Skirmora.Desktop;
using Skirmora.Engine;
using Skirmora.Services;

try { _ = OnlineService.Server; }
catch (UriFormatException error) { return GiveUp($"SKIRMORA_SERVER should be a host, such as play.example.org. {error.Message}"); }

// Before anything is left in a player's folder.
if (!Window.CanOpen()) return GiveUp("Skirmora needs a display: start it from a desktop, or set DISPLAY.");

Profile.Take();
if (OperatingSystem.IsWindows()) LogFile.Begin();
Chapter.Play();
using Window? window = Window.Open();
if (window is null) return GiveUp("Skirmora needs OpenGL 3.3; is a graphics driver installed?");

// A closed terminal or a computer that shuts down ends the game as its own button does: nothing is lost.
using PosixSignalRegistration interrupt = QuitOn(PosixSignal.SIGINT), end = QuitOn(PosixSignal.SIGTERM),
    hangUp = QuitOn(PosixSignal.SIGHUP);

Application.Build = Build.Name;
GameContent.Open();
_ = Figures.Prepare();
Scenes.Load(0);
window.Run();
Application.Close();
return 0;

static int GiveUp(string reason)
{
    Console.Error.WriteLine(reason);
    if (OperatingSystem.IsWindows()) Window.Say(reason);
    return 1;
}

static PosixSignalRegistration QuitOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, it =>
{
    it.Cancel = !Application.IsQuitting; // whoever asks twice means it
    MainThread.Post(Application.Quit);
});
