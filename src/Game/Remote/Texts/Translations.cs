using System.IO;
using System.Linq;
using System.Text.Json;
using System.Text.RegularExpressions;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Remote.Texts;

/// <summary>All texts of the game in all languages, as the files in assets/texts contain them. Each text has a key and
/// begins with English. The sign <c>{n}</c> marks the place of the one number that a text may contain. Russian and
/// Ukrainian texts list the forms of a counted word, such as <c>{день|дня|дней}</c> for 1, 2 and 5 days. A note tells
/// translators what the English text leaves open.</summary>
public sealed partial class Translations
{
    /// <summary>Regular expression for the number in a text. It replaces the sign <c>{n}</c> when the texts are
    /// read.</summary>
    public const string Number = @"(\d+)";

    const string Folder = "texts";
    const string Place = "{n}";
    const string Note = "note";

    /// <summary>The languages' names in the files. English comes first; translations are kept in this order,
    /// too.</summary>
    static readonly string[] codes = ["en", "ru", "de", "fr", "es", "et", "it", "pt", "ja", "zh", "ko", "uk"];
    static readonly PlovexLanguage[] languages =
    [
        PlovexLanguage.English, PlovexLanguage.Russian, PlovexLanguage.German,
        PlovexLanguage.French, PlovexLanguage.Spanish, PlovexLanguage.Estonian,
        PlovexLanguage.Italian, PlovexLanguage.Portuguese, PlovexLanguage.Japanese,
        PlovexLanguage.Chinese, PlovexLanguage.Korean, PlovexLanguage.Ukrainian,
    ];

    readonly Dictionary<string, string?[]> texts = [];
    readonly List<string> keys = [];

    public IReadOnlyList<string> Keys => keys;

    /// <summary>The texts of all languages, as players see them with the numbers 1, 2 and 5. These lead to all forms of
    /// a counted word.</summary>
    public IEnumerable<string> All =>
        from text in texts.Values.SelectMany(static text => text).OfType<string>()
        from number in (string[])["1", "2", "5"]
        select Count(text, number);

    /// <summary>Whether the texts of a file are unknown because it can't be read.</summary>
    public bool IsIncomplete { get; private set; }

    /// <summary>All keys, one a line.</summary>
    public string KeyLines => string.Join('\n', keys);

    /// <summary>The regular expressions of the English texts, one a line, in the order of the keys.</summary>
    public string PatternLines => string.Join('\n', keys.ConvertAll(key => Pattern(texts[key][0]!)));

    public static Translations Read()
    {
        var all = new Translations();
        string folder = AssetFolder.PathOf(Folder);
        if (!Directory.Exists(folder))
            return all;
        string[] files = Directory.GetFiles(folder, "*.json");
        Array.Sort(files, StringComparer.Ordinal);
        foreach (string file in files)
            all.Add(Path.GetFileName(file), File.ReadAllText(file));
        return all;
    }

    /// <summary>Returns the language for a name that operating systems use, such as "de_AT.UTF-8". Returns English if
    /// the game doesn't have that language.</summary>
    public static PlovexLanguage LanguageOf(string name) =>
        languages[Math.Max(0, Array.IndexOf(codes, name.Split('_', '-', '.')[0].ToLowerInvariant()))];

    /// <summary>Adds the texts of a file. Errors are logged. A translation that can't be used is left out, and English
    /// takes its place.</summary>
    public void Add(string file, string json)
    {
        try
        {
            using var document = JsonDocument.Parse(json);
            foreach (var text in document.RootElement.EnumerateObject())
                Add(file, text.Name, text.Value);
        }
        catch (JsonException error)
        {
            // Editors count lines from 1.
            string reason = error.Message.Split(" LineNumber:")[0];
            Log.Error($"{file}, line {error.LineNumber + 1}: {reason} All texts of this file stay English.");
            IsIncomplete = true;
        }
        catch (InvalidOperationException error)
        {
            Log.Error($"{file}: {error.Message} All texts of this file stay English.");
            IsIncomplete = true;
        }
    }

    /// <summary>Returns the English text if there is no translation. Throws if the key is unknown.</summary>
    public string Find(string key, PlovexLanguage language)
    {
        string?[] text = texts[key];
        return text[Array.IndexOf(languages, language)] ?? text[0]!;
    }

    public bool Has(string key, PlovexLanguage language) =>
        texts.TryGetValue(key, out var text) && text[Array.IndexOf(languages, language)] is not null;

    /// <summary>Puts a number into a text, and chooses the forms of the words that it counts.</summary>
    public static string Count(string text, string number)
    {
        int last = number.Length > 0 ? number[^1] - '0' : 0;
        bool isTeen = number.Length > 1 && number[^2] == '1';
        int form = isTeen ? 3 : last switch { 1 => 1, 2 or 3 or 4 => 2, _ => 3 };
        return Forms.Replace(text.Replace(Number, number), $"${form}");
    }

    /// <summary>Returns all characters that occur in the texts and numbers of a language.</summary>
    public string LettersOf(PlovexLanguage language)
    {
        var letters = new HashSet<char>("0123456789+-/%:.,");
        foreach (string key in keys)
            letters.UnionWith(Find(key, language));
        return string.Concat(letters);
    }

    void Add(string file, string key, JsonElement lines)
    {
        if (lines.ValueKind != JsonValueKind.Object)
        {
            Log.Error($"{file}, {key}: the text must stand there by language");
            return;
        }
        string?[] text = new string[codes.Length];
        foreach (var line in lines.EnumerateObject())
        {
            if (line.Name == Note)
                continue;
            int place = Array.IndexOf(codes, line.Name);
            if (place < 0)
                Log.Error($"{file}, {key}, {line.Name}: the game doesn't speak that language");
            else if (line.Value.ValueKind != JsonValueKind.String)
                Log.Error($"{file}, {key}, {line.Name}: this is no text");
            else
                text[place] = line.Value.GetString()!.Replace(Place, Number);
        }
        if (text[0] is not { Length: > 0 } english)
        {
            Log.Error($"{file}, {key}: the English text is missing");
            return;
        }
        for (int i = 0; i < text.Length; i++)
            if (text[i] is { } one && !HasSamePlace(one, english))
            {
                Log.Error($"{file}, {key}, {codes[i]}: the number's place must be written {Place}, "
                    + "and stand there when English has it");
                text[i] = null;
            }
        if (texts.TryAdd(key, text))
            keys.Add(key);
        else
            Log.Error($"{file}, {key}: there already is a text of that key");
    }

    static bool HasSamePlace(string text, string english) =>
        text.Contains(Number) == english.Contains(Number) && !Forms.Replace(text, "").AsSpan().ContainsAny('{', '}');

    [GeneratedRegex(@"\{([^{|}]+)\|([^{|}]+)\|([^{|}]+)\}")]
    private static partial Regex Forms { get; }

    static string Pattern(string english) =>
        string.Join(Number, Array.ConvertAll(LocalizationConfig.RemovePlus(english).Split(Number), Regex.Escape));
}
