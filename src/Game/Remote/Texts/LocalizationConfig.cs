using System.Linq;
using System.Text.RegularExpressions;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Remote.Texts;

/// <summary>Translates texts into the player's language. Code and scenes contain English texts, and a text's key finds
/// its translation. An English text may contain one number, which is carried over into the translation.</summary>
public sealed partial class LocalizationConfig : ConfigurationAsset
{
    /// <summary>A key, and the regular expression of its English text. The expression's group finds the
    /// number.</summary>
    public sealed class LocalizationData
    {
        public string key = "";
        public string en = "";
    }

    /// <summary>The languages, in the order in which the developer's panel goes through them.</summary>
    public static readonly PlovexLanguage[] plovexLanguages =
    [
        PlovexLanguage.English, PlovexLanguage.Russian, PlovexLanguage.German,
        PlovexLanguage.French, PlovexLanguage.Estonian,
        PlovexLanguage.Italian, PlovexLanguage.Portuguese,
        PlovexLanguage.Japanese, PlovexLanguage.Chinese, PlovexLanguage.Korean,
        PlovexLanguage.Ukrainian,
    ];

    readonly List<LocalizationData> enLocalizations = [];
    readonly HashSet<string> reported = [];
    int indexChangeLanguage;

    public bool localizationEnable = true;

    /// <summary>Logs an error instead of translating a text if its key isn't among the known ones.</summary>
    public bool deepDebug = true;

    /// <summary>All known keys in one text.</summary>
    public string keys = "";

    /// <summary>All known keys, one a line. <see cref="enData"/> contains their regular expressions in the same
    /// order.</summary>
    public string keysData = "";
    public string enData = "";

    /// <summary>Key under which the language chosen by a developer is saved.</summary>
    public string saveKey = "localization_language_debug";

    public string hourFullLocalization = "hour";
    public string hourReducedLocalization = "h";
    public string minFullLocalization = "min";
    public string minReducedLocalization = "m";
    public string secFullLocalization = "sec";
    public string secReducedLocalization = "s";

    static LocalizationConfig() => ProcessState.OnReset(() => (Instance, onLanguageChange) = (null, null));

    /// <summary>Raised when the player's language has changed.</summary>
    public static event Action<PlovexLanguage>? onLanguageChange;

    /// <summary>The shipped configuration, or null until it is loaded. All texts stay English until then.</summary>
    public static LocalizationConfig? Instance { get; private set; }

    public bool LocalizationEnable => localizationEnable;
    public string KeysText => keys;
    public IReadOnlyList<LocalizationData> EnLocalizations => enLocalizations;

    protected override void OnEnable()
    {
        Instance = this;
        ApplyData();
        UpdateTimeLocalization();
    }

    /// <summary>Returns the text in the player's language. Where no file has the key, the screen shows the English
    /// text, or the key itself if there is none. <paramref name="label"/> is only used for the log.</summary>
    public static string GetLocalizationFromKey(string key, string baseText, Label? label = null)
    {
        if (Instance is not { } config)
            return baseText;
        if (string.IsNullOrEmpty(key))
        {
            Log.Warning("The text has no key, so it stays English: " + baseText);
            return baseText;
        }
        if (!config.localizationEnable)
            return baseText;
        if (config.IsMissing(key, label ?? (EngineObject)config))
            return baseText == "" ? key : baseText;
        try
        {
            return config.FormatString(baseText, config.GetEnPattern(key), config.Translate(key)).Replace(@"\n", "\n");
        }
        catch (RegexParseException error)
        {
            Log.Error($"{key}: {error.Message}", config);
            return baseText;
        }
    }

    /// <summary>Returns true if a text with this key has to be translated.</summary>
    public static bool CheckKey(string key, EngineObject? context = null)
    {
        if (Instance is not { localizationEnable: true } config)
            return false;
        if (string.IsNullOrEmpty(key))
            Log.Error("A text without a key stays English", context);
        else
            config.IsMissing(key, context);
        return !string.IsNullOrEmpty(key);
    }

    public string GetEnPattern(string key)
    {
        key = key.Trim();
        foreach (var one in enLocalizations)
        {
            if (!one.key.Trim().Equals(key, StringComparison.OrdinalIgnoreCase))
                continue;
            if (one.en == "")
                Log.Error($"en = empty, key = {key}. Without its English text, a number in it can't be found.", this);
            return one.en;
        }
        Log.Error($"No English text is known for the key {key}, so a number in it can't be found", this);
        return "";
    }

    /// <summary>Puts the number of the displayed English text into the translation. A plus sign at the start is removed
    /// from all texts.</summary>
    public string FormatString(string displayed, string pattern, string translation)
    {
        (displayed, pattern, translation) = (RemovePlus(displayed), RemovePlus(pattern), RemovePlus(translation));
        if (!translation.Contains(Translations.Number))
            return translation;
        var number = Regex.Match(displayed, pattern).Groups[1];
        if (!number.Success && displayed.Any(char.IsDigit))
            Log.Error($"The number of \"{displayed}\" is lost: its English text reads otherwise", this);
        return Translations.Count(translation, number.Value);
    }

    public static string RemovePlus(string text) => text.StartsWith('+') ? text[1..] : text;

    /// <summary>Combines the keys with their regular expressions.</summary>
    public void ApplyData()
    {
        string[] names = Lines(keysData);
        string[] patterns = Lines(enData);
        enLocalizations.Clear();
        for (int i = 0; i < names.Length; i++)
            enLocalizations.Add(new LocalizationData { key = names[i], en = patterns[i] });
    }

    public void UpdateTimeLocalization()
    {
        hourFullLocalization = Translate("time_hour");
        hourReducedLocalization = Translate("time_h");
        minFullLocalization = Translate("timer_min");
        minReducedLocalization = Translate("time_m");
        secFullLocalization = Translate("time_sec");
        secReducedLocalization = Translate("time_s");
    }

    public static void SetLanguage(PlovexLanguage language)
    {
        if (Instance is not { } config)
            return;
        config.indexChangeLanguage = config.GetIndexLanguage(language);
        config.Change(language);
    }

    /// <summary>Changes to the next language, or from the last one to the first.</summary>
    public static void ChangeNextLanguage()
    {
        if (Instance is not { } config)
            return;
        config.indexChangeLanguage = (config.indexChangeLanguage + 1) % plovexLanguages.Length;
        config.Change(plovexLanguages[config.indexChangeLanguage]);
    }

    /// <summary>Returns to the language that a developer has chosen in an earlier session.</summary>
    public void LoadDebugLanguage()
    {
        if (!localizationEnable || SaveServicePrefs.GetString(saveKey) is not { Length: > 0 } stored)
            return;
        if (Enum.TryParse(stored, out PlovexLanguage language) && Enum.IsDefined(language))
            SetLanguage(language);
        else
            Log.Error($"The save names a language that the game doesn't speak: {stored}", this);
    }

    /// <summary>Returns −1 for a language that the developer's panel leaves out.</summary>
    public int GetIndexLanguage(PlovexLanguage language) => Array.IndexOf(plovexLanguages, language);

    void Change(PlovexLanguage language)
    {
        Plovex.changeLanguage(language);
        SaveServicePrefs.SetString(saveKey, language.ToString());
        UpdateTimeLocalization();
        onLanguageChange?.Invoke(language);
        Log.Message($"Set {language} language");
    }

    /// <summary>Returns true if no file has the key, and logs each such key once. After an unreadable file nothing is
    /// logged: its own error would drown among those of its keys.</summary>
    bool IsMissing(string key, EngineObject? context)
    {
        if (!deepDebug || keys.Contains(key, StringComparison.Ordinal))
            return false;
        if (!Plovex.texts.IsIncomplete && reported.Add(key))
            Log.Error($"No text has the key {key}: add it to a file in assets/texts", context);
        return true;
    }

    string Translate(string key)
    {
        try
        {
            return Plovex.getLocalizedString(key);
        }
        catch (Exception)
        {
            Log.Warning($"The text {key} isn't found, so the screen shows ???", this);
            return "???";
        }
    }

    static string[] Lines(string text) => text.Split('\n', StringSplitOptions.RemoveEmptyEntries);
}
