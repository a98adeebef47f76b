/*
 * Tests how English texts are turned into the player's language. Translations reads JSON files and
 * yields lines of keys and patterns; Load puts them into a LocalizationConfig, whose static lookup
 * takes a key and the English text and carries the number over into the translation. The
 * constructor loads a small set of texts before each test, and some tests add a file or load lines
 * of their own. Mistakes in texts do not throw but are collected in stage.Problems, so many tests
 * check the shown text together with what was reported.
 */
using System.Linq;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Data;
using Dunefall.Game.DevTools;
using Dunefall.Game.Interface;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Tests.Core.Save;
using Xunit;

namespace Dunefall.Game.Tests.Remote;

public sealed class LocalizationTests : OnStage
{
    /// <summary>
    /// The German wood text uses its number twice. It also holds a backslash and an n, which are
    /// still two characters after the JSON has been read and have to become a line break in the
    /// result. The note under "title" is no language, yet it is accepted without a problem. A
    /// language that an entry lacks, such as Japanese, falls back to English.
    /// </summary>
    const string Texts = """
        {
          "wood":
          {
            "en": "Collect {n} wood. (Now?)", "ru": "Собери {n} дерева", "de": "Sammle {n} Holz\\nund noch {n}"
          },
          "coins": {"en": "+{n} coins", "ru": "+{n} монет"},
          "days": {"en": "{n} days of sun", "ru": "{n} {день|дня|дней} солнца"},
          "title": {"note": "Above the window.", "en": "SETTINGS", "de": "EINSTELLUNGEN"},
          "time_h": {"en": "h", "uk": "год"}, "time_m": {"en": "m", "uk": "хв"}, "time_s": {"en": "s", "uk": "с"},
          "time_hour": {"en": "hour"}, "timer_min": {"en": "min"}, "time_sec": {"en": "sec"}
        }
        """;

    readonly LocalizationConfig config;

    public LocalizationTests()
    {
        new SavedGame(folder, () => []).Start();
        Plovex.texts = new Translations();
        Plovex.texts.Add("texts.json", Texts);
        // Comes last, because the key and pattern lines are complete only after the file has been
        // added.
        config = Load(Plovex.texts.KeyLines, Plovex.texts.PatternLines);
    }

    /// <summary>
    /// "Collect some wood" has no number, which leaves a gap of two spaces but no complaint.
    /// "Collect 25 planks" does not fit the pattern, so its 25 is missing from the translation and
    /// the text is reported. An unknown or empty key gives back the English text and is reported,
    /// too. A case without a problem demands that nothing at all was reported.
    /// </summary>
    [Theory]
    [InlineData(PlovexLanguage.Russian, "wood", "Collect 25 wood. (Now?)", "Собери 25 дерева")]
    [InlineData(PlovexLanguage.German, "wood", "Collect 25 wood. (Now?)", "Sammle 25 Holz\nund noch 25")]
    [InlineData(PlovexLanguage.Russian, "wood", "Collect some wood", "Собери  дерева")]
    [InlineData(PlovexLanguage.Russian, "wood", "Collect 25 planks", "Собери  дерева", "Collect 25 planks")]
    [InlineData(PlovexLanguage.Russian, "coins", "+25 coins", "25 монет")]
    [InlineData(PlovexLanguage.English, "wood", "Collect 25 wood. (Now?)", "Collect 25 wood. (Now?)")]
    [InlineData(PlovexLanguage.Japanese, "wood", "Collect 25 wood. (Now?)", "Collect 25 wood. (Now?)")]
    [InlineData(PlovexLanguage.Russian, "unknown", "Hello", "Hello", "unknown")]
    [InlineData(PlovexLanguage.Russian, "", "Hello", "Hello", "Hello")]
    public void A_translated_text_keeps_the_number_of_the_English_one(PlovexLanguage language, string key,
        string english,
        string expected, string? problem = null)
    {
        Plovex.changeLanguage(language);
        Assert.Equal(expected, LocalizationConfig.GetLocalizationFromKey(key, english));
        if (problem is null)
            Assert.Empty(stage.Problems);
        else
            Assert.Contains(problem, Assert.Single(stage.Problems));
    }

    /// <summary>
    /// The last two digits decide. 21 takes the first word, 22 the second and 25 the third. 11, 12
    /// and 14 take the third in spite of their last digit, and so do 111 and 112, whereas 101 and
    /// 102 follow their last digit again.
    /// </summary>
    [Theory]
    [InlineData("день", 1, 21, 31, 101, 121, 1001)]
    [InlineData("дня", 2, 3, 4, 22, 34, 102, 1004)]
    [InlineData("дней", 0, 5, 10, 11, 12, 14, 19, 20, 25, 100, 111, 112, 1011)]
    public void Russian_has_three_words_for_things_that_are_counted(string word, params int[] numbers)
    {
        Plovex.changeLanguage(PlovexLanguage.Russian);
        Assert.All(numbers, number => Assert.Equal($"{number} {word} солнца",
            LocalizationConfig.GetLocalizationFromKey("days", $"{number} days of sun")));
        Assert.Empty(stage.Problems);
    }

    /// <summary>
    /// With an empty English text, the key is all that is left to show. It is looked up twice but
    /// may be reported only once.
    /// </summary>
    [Fact]
    public void A_text_without_English_shows_its_key_until_a_file_has_it()
    {
        Assert.Equal("quest_bakery", LocalizationConfig.GetLocalizationFromKey("quest_bakery", ""));
        LocalizationConfig.GetLocalizationFromKey("quest_bakery", "");
        Assert.Contains("quest_bakery: add it to a file in assets/texts", Assert.Single(stage.Problems));
    }

    [Fact]
    public void A_missing_comma_is_reported_with_its_line_and_not_followed_by_errors_about_all_keys_of_the_file()
    {
        Plovex.texts.Add("signs.json", "{\n\"a\": {\"en\": \"A\"}\n\"b\": {\"en\": \"B\"}\n}");
        LocalizationConfig.CheckKey("b");
        Assert.Equal("B", LocalizationConfig.GetLocalizationFromKey("b", "B"));
        Assert.Contains("signs.json, line 3", Assert.Single(stage.Problems));
    }

    /// <summary>
    /// Each file has one mistake and must cause one report that names its place. A German text that
    /// is refused gives way to the English one, "A 7". Sound entries stay in use: of two entries
    /// for a the first holds, and a wrong b does not affect a. A null marks files from which a gets
    /// no usable text, so nothing is looked up.
    /// </summary>
    [Theory]
    [InlineData("""{"a": {"en": "A {n}", "de": "B n"}}""", "A 7", "signs.json, a, de")]
    [InlineData("""{"a": {"en": "A {n}", "de": "B {m}"}}""", "A 7", "signs.json, a, de")]
    [InlineData("""{"a": {"en": "A {n}", "de": "B {n} {c|d}"}}""", "A 7", "signs.json, a, de")]
    [InlineData("""{"a": {"en": "A {n}", "xx": "B {n}"}}""", "A 7", "signs.json, a, xx")]
    [InlineData("""{"a": {"en": "A {n}", "de": 5}}""", "A 7", "signs.json, a, de")]
    [InlineData("""{"a": {"de": "B"}}""", null, "signs.json, a")]
    [InlineData("""{"a": {"en": "A {n}", "de": "B {n}"}, "a": {"en": "C"}}""", "B 7", "signs.json, a")]
    [InlineData("""{"a": {"en": "A {n}", "de": "B {n}"}, "b": "C"}""", "B 7", "signs.json, b")]
    [InlineData("""{"a": {"en": "A {n}" """, null, "signs.json")]
    public void English_takes_the_place_of_a_translation_that_cannot_be_used(string file, string? expected,
        string problem)
    {
        Plovex.texts.Add("signs.json", file);
        Plovex.changeLanguage(PlovexLanguage.German);
        // Checked before the lookup, so the report has to come from reading the file and not from
        // using the text.
        Assert.Contains(problem, Assert.Single(stage.Problems));
        if (expected is null)
            return;
        // The configuration from the constructor was made before this file was added, so a new one
        // is built from the current lines.
        Load(Plovex.texts.KeyLines, Plovex.texts.PatternLines);
        Assert.Equal(expected, LocalizationConfig.GetLocalizationFromKey("a", "A 7"));
    }

    [Fact]
    public void An_invalid_pattern_leaves_the_text_in_English()
    {
        // One parenthesis is not closed, so the pattern is no valid regular expression. The text
        // must stay as it was, number included, and the key must be reported.
        Load("wood", "Collect ((\\d+) wood");
        Plovex.changeLanguage(PlovexLanguage.Russian);
        Assert.Equal("Collect 25 wood", LocalizationConfig.GetLocalizationFromKey("wood", "Collect 25 wood"));
        Assert.Contains("wood", Assert.Single(stage.Problems));
    }

    [Fact]
    public void A_text_that_no_file_has_is_shown_as_question_marks_and_reported_with_its_key()
    {
        // Bypasses the translation files: the configuration knows the key, but no file does.
        // Unlike a key that neither knows, this gives question marks even though an English text
        // is at hand.
        Load("hat", "Straw hat");
        Assert.Equal("???", LocalizationConfig.GetLocalizationFromKey("hat", "Straw hat"));
        Assert.Contains("hat", Assert.Single(stage.Problems));
    }

    [Theory]
    [InlineData(PlovexLanguage.English, "12.1K", "52%", "-7.5%")]
    [InlineData(PlovexLanguage.German, "12,1K", "52\u00a0%", "-7,5\u00a0%")]
    [InlineData(PlovexLanguage.Ukrainian, "12,1K", "52\u00a0%", "-7,5\u00a0%")]
    [InlineData(PlovexLanguage.Italian, "12,1K", "52%", "-7,5%")]
    [InlineData(PlovexLanguage.Japanese, "12.1K", "52%", "-7.5%")]
    public void Numbers_are_written_as_in_the_players_language(
        PlovexLanguage language, string amount, string share, string loss)
    {
        Plovex.changeLanguage(language);
        Assert.Equal(amount, StringUtilities.GetFormatedMoneysText(12_100, format: 1, maxValue: 1000, Numbers.Format));
        Assert.Equal((share, loss), (Numbers.Share(0.52f), (-0.075f).ToString("P1", Numbers.Format)));
    }

    [Fact]
    public void Translated_labels_follow_the_language_and_replace_texts_written_by_other_code()
    {
        var label = new Label { text = "SETTINGS" };
        var other = new Label { text = "SETTINGS" };
        stage.Add(new SceneObject { label, new LocalizationComponent { key = "title", addStartText = "> " } });
        stage.Add(new SceneObject { other, new LocalizationComponent { key = "title", disableLocalization = true } });
        stage.Frames();
        Assert.Equal("> SETTINGS", label.text);
        // The label has to change within this call; no frame runs before the check. A text that
        // other code writes over it is put right by the next frame. The label with
        // disableLocalization keeps its text throughout.
        LocalizationConfig.SetLanguage(PlovexLanguage.German);
        Assert.Equal("> EINSTELLUNGEN", label.text);
        label.text = "Something else";
        stage.Frames();
        Assert.Equal(("> EINSTELLUNGEN", "SETTINGS"), (label.text, other.text));
        // The language changes while the label is inactive. It has to catch up when it is switched
        // on, again without waiting for a frame.
        label.sceneObject.SetActive(false);
        LocalizationConfig.SetLanguage(PlovexLanguage.English);
        label.sceneObject.SetActive(true);
        Assert.Equal("> SETTINGS", label.text);
    }

    [Fact]
    public void A_label_is_translated_before_its_first_picture()
    {
        Plovex.changeLanguage(PlovexLanguage.German);
        var label = new Label { text = "SETTINGS" };
        var window = new SceneObject { label, new LocalizationComponent { key = "title" } };
        window.SetActive(false);
        stage.Add(window);
        stage.Frames();
        // No frame may run between this and the check. It would hide a label that shows its old
        // text for one picture.
        window.SetActive(true);
        Assert.Equal("EINSTELLUNGEN", label.text);
    }

    [Fact]
    public void The_developers_panel_cycles_through_all_languages_and_remembers_the_last()
    {
        LocalizationConfig.SetLanguage(PlovexLanguage.Spanish);
        // The language after Spanish is English, which takes the cycle back to it.
        LocalizationConfig.ChangeNextLanguage();
        Assert.Equal(PlovexLanguage.English, Plovex.getCurrentLanguage());
        LocalizationConfig.SetLanguage(PlovexLanguage.Ukrainian);
        // Ukrainian has its own units, and the colon becomes a space. The next language in the
        // cycle has no units in the texts, so there the same call returns its input unchanged,
        // colon included.
        Assert.Equal("1год 5хв",
            LocalizationUtilities.GetLocalizationTime("1h:5m", LocalizationUtilities.TimeType.Reduced,
            removeColon: true));
        LocalizationConfig.ChangeNextLanguage();
        Assert.Equal("1h:5m",
            LocalizationUtilities.GetLocalizationTime("1h:5m", LocalizationUtilities.TimeType.Reduced,
            removeColon: true));
        // SetLanguage remembers its choice and changeLanguage does not. Although English is
        // current after the second call, loading the remembered language brings back Korean.
        LocalizationConfig.SetLanguage(PlovexLanguage.Korean);
        Plovex.changeLanguage(PlovexLanguage.English);
        config.LoadDebugLanguage();
        Assert.Equal(PlovexLanguage.Korean, Plovex.getCurrentLanguage());
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_developer_changes_the_language_with_a_button()
    {
        Label current = new();
        Label russian = new();
        Label next = new();
        Button chooseRussian = new();
        Button chooseNext = new();
        stage.Add(new SceneObject
        {
            new UIManager(),
            new SceneObject("Panel", transform: new RectTransform())
            {
                new UILocalizationDebug { currentLanguage = current },
                new SceneObject
                {
                    chooseRussian, new UILocalizationDebugSlot { language = PlovexLanguage.Russian, text = russian },
                },
                new SceneObject { chooseNext, new UILocalizationDebugSlot { isSwitchLanguage = true, text = next } },
            },
        });
        Assert.Equal(("CURRENT:\nEnglish", "Russian", "SET NEXT LANGUAGE"), (current.text, russian.text, next.text));
        // The click reaches the slot component that shares the button's scene object, and the
        // label with the current language has to be up to date without a frame. From Russian, the
        // next language is German.
        chooseRussian.Click();
        Assert.Equal("CURRENT:\nRussian", current.text);
        chooseNext.Click();
        Assert.Equal("CURRENT:\nGerman", current.text);
    }

    [Fact]
    public void The_audit_finds_texts_without_a_key_and_keys_without_a_text()
    {
        stage.Add(new SceneObject { new Label { text = "SETTINGS" }, new LocalizationComponent { key = "title" } });
        stage.Add(new SceneObject("Sign") { new Label { text = "Forgotten\ntext" } });
        stage.Add(
            new SceneObject("Door") { new Label { text = "New" }, new LocalizationComponent { key = "new_one" } });
        // None of these labels has a key, and none may be reported. "100%" and "×7" hold no words,
        // two are known translations with a number filled in, and one is the known title in
        // another case, followed by a time.
        foreach (string text in (string[])["100%", "Sammle 12 Holz", "12 дней солнца", "Settings:\n5h 20m", "×7"])
            stage.Add(new SceneObject { new Label { text = text } });
        // The component exempts the labels below it, so "Debug" must not turn up in the audit.
        stage.Add(new SceneObject { new LocalizationDisableChild(), new SceneObject { new Label { text = "Debug" } } });
        config.FindLocalizationComponents();
        Assert.Equal("Forgotten\ntext", Assert.Single(config.NotHasLocalization).text);
        Assert.Equal("new_one", Assert.Single(config.NewKeys).key);
        Assert.Equal("title", Assert.Single(config.OldKeys).key);
        // The list above keeps the text with its line break, while the message has a space in its
        // place and so stays on one line. The last two messages are enough to check, since they
        // belong to the audit.
        Assert.Equal(
            ["Without a key: \"Forgotten text\", Sign (Label)", "Unknown key new_one: \"New\", Door (Label)"],
            stage.Told.TakeLast(2));
    }

    /// <summary>
    /// Registers a new configuration under the same name and loads it. Loading is what makes the
    /// static lookup use it, so a test may ignore the returned object. The lines are passed in
    /// directly, which lets a test load a key or a pattern that no file contains.
    /// </summary>
    static LocalizationConfig Load(string keys, string patterns)
    {
        Resources.Register("Texts", () => new LocalizationConfig { keys = keys, keysData = keys, enData = patterns });
        return Resources.Load<LocalizationConfig>("Texts")!;
    }
}
