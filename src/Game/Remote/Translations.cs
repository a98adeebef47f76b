using System;
using System.Collections.Generic;
using System.IO;
using System.Text.Json;
using System.Text.RegularExpressions;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Remote;

/// Every text of the game in every language, as the files in assets/texts have it. Each text stands there under its
/// key, English first; <c>{n}</c> is the place of the one number that a text may carry.
public sealed class Translations
{
    /// What the rules call that place: the pattern that finds the number in the English text.
    public const string Number = @"(\d+)";

    const string Folder = "texts", Place = "{n}";

    static readonly Dictionary<string, PlovexLanguage> languages = new()
    {
        ["en"] = PlovexLanguage.English, ["ru"] = PlovexLanguage.Russian, ["de"] = PlovexLanguage.German,
        ["fr"] = PlovexLanguage.French, ["es"] = PlovexLanguage.Spanish, ["et"] = PlovexLanguage.Estonian,
        ["it"] = PlovexLanguage.Italian, ["pt"] = PlovexLanguage.Portuguese, ["ja"] = PlovexLanguage.Japanese,
        ["zh"] = PlovexLanguage.Chinese, ["ko"] = PlovexLanguage.Korean, ["uk"] = PlovexLanguage.Ukrainian,
    };

    readonly OrderedDictionary<string, Dictionary<PlovexLanguage, string>> texts = [];

    public IReadOnlyList<string> Keys => texts.Keys;

    /// The keys, one a line.
    public string KeyLines => string.Join('\n', texts.Keys);

    /// For each key the pattern of its English text, line by line.
    public string PatternLines => string.Join('\n', Array.ConvertAll([.. texts.Values], static text => Pattern(text[PlovexLanguage.English])));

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

    /// Of a player's language as systems name it, such as "de_AT.UTF-8"; English when the game doesn't speak it.
    public static PlovexLanguage LanguageOf(string name) =>
        languages.GetValueOrDefault(name.Split('_', '-', '.')[0].ToLowerInvariant(), PlovexLanguage.English);

    /// What one file says. What can't be used is logged and left out: English then serves in its place.
    public void Add(string file, string json)
    {
        try
        {
            using var document = JsonDocument.Parse(json);
            foreach (var text in document.RootElement.EnumerateObject())
                Add(file, text.Name, text.Value);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            Log.Error($"{file}: {error.Message}");
        }
    }

    /// In English where the language lacks it. Throws for an unknown key.
    public string Find(string key, PlovexLanguage language)
    {
        var text = texts[key];
        return text.TryGetValue(language, out string? translated) ? translated : text[PlovexLanguage.English];
    }

    public bool Has(string key, PlovexLanguage language) => texts.TryGetValue(key, out var text) && text.ContainsKey(language);

    void Add(string file, string key, JsonElement lines)
    {
        var text = new Dictionary<PlovexLanguage, string>();
        if (lines.ValueKind != JsonValueKind.Object)
        {
            Log.Error($"{file}, {key}: the text must stand there by language");
            return;
        }
        foreach (var line in lines.EnumerateObject())
            if (!languages.TryGetValue(line.Name, out var language))
                Log.Error($"{file}, {key}, {line.Name}: the game doesn't speak that language");
            else if (line.Value.ValueKind != JsonValueKind.String)
                Log.Error($"{file}, {key}, {line.Name}: this is no text");
            else
                text[language] = line.Value.GetString()!.Replace(Place, Number);
        if (!text.TryGetValue(PlovexLanguage.English, out string? english))
        {
            Log.Error($"{file}, {key}: the English text is missing");
            return;
        }
        foreach (var (name, language) in languages)
            if (text.TryGetValue(language, out string? one) && !HasSamePlace(one, english))
            {
                Log.Error($"{file}, {key}, {name}: the number's place must be written {Place}, and stand there when English has it");
                text.Remove(language);
            }
        if (!texts.TryAdd(key, text))
            Log.Error($"{file}, {key}: there already is a text of that key");
    }

    static bool HasSamePlace(string text, string english) =>
        text.Contains(Number) == english.Contains(Number) && !text.Contains('{') && !text.Contains('}');

    static string Pattern(string english) =>
        string.Join(Number, Array.ConvertAll(LocalizationConfig.RemovePlus(english).Split(Number), Regex.Escape));
}
