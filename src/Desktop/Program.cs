using System.Runtime.InteropServices;
using Skirmora.Content;
using Skirmora.Desktop;
using Skirmora.Engine;

using Window? window = Window.Open();
if (window is null)
{
    Console.Error.WriteLine("Skirmora needs a display: start it from a desktop, or set DISPLAY.");
    return 1;
}

// A closed terminal or a computer that shuts down ends the game as its own button does: nothing is lost.
using PosixSignalRegistration interrupt = QuitOn(PosixSignal.SIGINT), end = QuitOn(PosixSignal.SIGTERM), hangUp = QuitOn(PosixSignal.SIGHUP);

GameContent.Open();
Scenes.Load(0);
window.Run();
Application.Close();
return 0;

static PosixSignalRegistration QuitOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, it =>
{
    it.Cancel = !Application.IsQuitting; // whoever asks twice means it
    MainThread.Post(Application.Quit);
});
