using System.Runtime.InteropServices;

namespace Dunefall;

/// <summary>Asks the system for the player's language.</summary>
static partial class PlayerLanguage
{
    const int LongestNameLength = 85;

    /// <summary>The language's name, such as "de_AT.UTF-8" or "de-AT". Empty if the system doesn't know it.</summary>
    public static string Name
    {
        get
        {
            if (OperatingSystem.IsWindows())
            {
                Span<char> name = stackalloc char[LongestNameLength];
                return name[..Math.Max(0, GetUserDefaultLocaleName(name, name.Length) - 1)].ToString();
            }
            foreach (string variable in (string[])["LC_ALL", "LC_MESSAGES", "LANG"])
                if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } set)
                    return set;
            return "";
        }
    }

    [LibraryImport("kernel32.dll", StringMarshalling = StringMarshalling.Utf16)]
    internal static partial int GetUserDefaultLocaleName(Span<char> name, int length);
}
