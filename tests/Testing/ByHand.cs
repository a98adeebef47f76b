using System;
using System.IO;
using System.Text.RegularExpressions;

namespace Dunefall.Testing;

/// <summary>Changes a stored document as people do: <c>ByHand.Edit(path, text =&gt; …)</c>. Its checksum goes, or it
/// would count as damaged.</summary>
public static partial class ByHand
{
    public static void Edit(string path, Func<string, string> change) =>
        File.WriteAllText(path, change(Checksum().Replace(File.ReadAllText(path), "")));

    [GeneratedRegex(@",\s*""checksum"": ""\w+""")]
    private static partial Regex Checksum();
}
