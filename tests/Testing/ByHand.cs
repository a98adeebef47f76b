using System.IO;
using System.Text.RegularExpressions;

namespace Dunefall.Testing;

/// <summary>Changes a saved file as a person with a text editor would: <c>ByHand.Edit(path, text =&gt; …)</c>. The
/// file's checksum is removed, or the game would take the file for damaged.</summary>
public static partial class ByHand
{
    public static void Edit(string path, Func<string, string> change) =>
        File.WriteAllText(path, change(Checksum().Replace(File.ReadAllText(path), "")));

    [GeneratedRegex(@",\s*""checksum"": ""\w+""")]
    private static partial Regex Checksum();
}
