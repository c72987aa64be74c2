using Skirmora.Desktop;
using Skirmora.Engine;

using Window? window = Window.Open();
if (window is null)
{
    Console.Error.WriteLine("Skirmora needs a display: start it from a desktop, or set DISPLAY.");
    return 1;
}
window.Run();
Application.Close();
return 0;
