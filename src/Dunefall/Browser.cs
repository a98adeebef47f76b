using System;
using System.Diagnostics;
using System.Threading.Tasks;
using Dunefall.Engine.Running;

namespace Dunefall;

/// <summary>Opens pages with the system's own means, on another thread, because those may take long. The address is one
/// argument; no shell reads it.</summary>
static class Browser
{
    public static void Open(Uri page) => Task.Run(() => Start(page));

    static void Start(Uri page)
    {
        string opener = OperatingSystem.IsWindows() ? "explorer" : OperatingSystem.IsMacOS() ? "open" : "xdg-open";
        try
        {
            Process.Start(new ProcessStartInfo(opener, [page.AbsoluteUri]) { UseShellExecute = false })?.Dispose();
        }
        catch (Exception error) when (error is System.ComponentModel.Win32Exception or InvalidOperationException)
        {
            Log.Warning($"{page} can't be opened: {error.Message}");
        }
    }
}
