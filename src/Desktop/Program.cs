using Skirmora.Content;
using Skirmora.Desktop;
using Skirmora.Engine;

using Window? window = Window.Open();
if (window is null)
{
    Console.Error.WriteLine("Skirmora needs a display: start it from a desktop, or set DISPLAY.");
    return 1;
}
GameContent.Open();
Scenes.Load(0);
window.Run();
Application.Close();
return 0;
