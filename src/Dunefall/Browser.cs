using System.Diagnostics;
using System.Threading.Tasks;
using Dunefall.Engine.Running;

namespace Dunefall;

/// <summary>Opens web pages in the player's browser. This happens on another thread, because starting a browser can
/// take long. The address is passed as a single argument that no shell interprets.</summary>
static class Browser
{
    static string Opener
    {
        get
        {
            if (OperatingSystem.IsWindows())
                return "explorer";
            return OperatingSystem.IsMacOS() ? "open" : "xdg-open";
        }
    }

    public static void Open(Uri page) => Task.Run(() => Start(page));

    static void Start(Uri page)
    {
        try
        {
            Process.Start(new ProcessStartInfo(Opener, [page.AbsoluteUri]) { UseShellExecute = false })?.Dispose();
        }
        catch (Exception error) when (error is System.ComponentModel.Win32Exception or InvalidOperationException)
        {
            Log.Warning($"{page} can't be opened: {error.Message}");
        }
    }
}
