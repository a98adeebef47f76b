/*
 * Checks the game's texts in its languages, both as a table and in use. Some tests go through the
 * keys of Plovex.texts and judge letters, length, punctuation or units. Others load scenes or
 * travel on journeys and compare what is shown or asked for there with the table. Most gather
 * everything wrong before they assert, so that one failure names each bad text. The language is a
 * setting of the whole game, which the loops over languages change as they go.
 */
using System.Linq;
using System.Text;
using System.Text.RegularExpressions;
using Dunefall.Content.Configuration;
using Dunefall.Content.Home;
using Dunefall.Content.Items;
using Dunefall.Content.Journeys;
using Dunefall.Content.Loading;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Text;
using Dunefall.Engine.Running;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Screens.Tests;

public sealed class TextTests : OnStage
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so this runs before each. The language is set
    /// before the village is entered, so the village starts in Russian.
    /// </summary>
    public TextTests()
    {
        Application.Language = "ru_RU.UTF-8";
        Testing.Village.Enter(folder);
        stage.Run(0.5);
    }

    [Fact]
    public void The_font_has_every_letter_of_every_text()
    {
        var unreadable = new List<string>();
        foreach (var language in Enum.GetValues<PlovexLanguage>())
        {
            LocalizationConfig.SetLanguage(language);
            // The letters that the font lacks are joined into one string, and an empty string
            // means that the text can be read.
            foreach (string key in Plovex.texts.Keys)
                if (string.Concat(Unreadable(Plovex.texts.Find(key, language))) is { Length: > 0 } letters)
                    unreadable.Add($"{key}: {language}: its font lacks {letters}");
        }
        Assert.Empty(unreadable);
        // The stage must not have noted any problem either while the languages were switched.
        Assert.Empty(stage.Problems);
    }

    /// <summary>A new text may exist in English only. While translations are missing, this test is skipped and the
    /// report lists them.</summary>
    [Fact]
    public void Every_text_is_translated_before_a_release()
    {
        // Grouping by key gives one line for each text with all the languages it lacks, such as
        // "some_key (French, Russian)".
        string[] left =
        [
            .. from language in Enum.GetValues<PlovexLanguage>()
               from key in Plovex.texts.Keys
               where !Plovex.texts.Has(key, language)
               group language by key into missing
               select $"{missing.Key} ({string.Join(", ", missing)})",
        ];
        Assert.SkipWhen(left.Length > 0, $"Left to translate before the next release:\n{string.Join('\n', left)}");
    }

    /// <summary>Tests the width that an upright screen leaves between its counters, in units of a speech
    /// bubble.</summary>
    [Fact]
    public void Every_speech_bubble_fits_between_the_counters_in_every_language()
    {
        const float freeWidth = 560;
        // One bubble says all the texts in turn, so each is measured with the bubble's own font
        // and line width.
        var speech = SceneManager.Find<Speech>()!;
        var tooLong = new List<string>();
        foreach (var language in Enum.GetValues<PlovexLanguage>())
        {
            LocalizationConfig.SetLanguage(language);
            // Only keys that start with "npc_" are tried.
            foreach (string key in Plovex.texts.Keys.Where(static key => key.StartsWith("npc_")))
            {
                speech.Say(key);
                // One limit exceeded is enough to fail, and a text of exactly 560 by 88 still
                // fits. One of 561 by 40 is too wide, one of 300 by 89 too high.
                if (speech.words.PreferredSize is { X: > freeWidth } or { Y: > 88 })
                    tooLong.Add($"{key}: {language}: {speech.words.text}");
            }
        }
        Assert.Empty(tooLong);
    }

    [Fact]
    public void Every_English_text_matches_the_pattern_that_finds_its_key()
    {
        // The configuration and the table must hold the same keys. Each English entry of the
        // configuration is a regular expression, and the table's text has to match it once its
        // placeholder for a number is replaced by 12, as a label in the game would show a real
        // number.
        var config = LocalizationConfig.Instance!;
        Assert.Equal(Plovex.texts.Keys, config.EnLocalizations.Select(static one => one.key));
        Assert.All(config.EnLocalizations, static one =>
            Assert.Matches(new Regex(one.en),
                Plovex.texts.Find(one.key, PlovexLanguage.English).Replace(Translations.Number, "12")));
    }

    [Theory]
    [InlineData(LoadingScene.Name)]
    [InlineData(HomeScene.Name)]
    public void No_label_of_a_scene_stays_English_in_a_Russian_game(string scene)
    {
        SceneManager.Load(scene);
        stage.Run(0.5);
        var config = LocalizationConfig.Instance!;
        // The search has to run before NewKeys is read.
        config.FindLocalizationComponents();
        Assert.Empty(config.NewKeys.Select(static one => one.key));
        // Inactive labels are searched as well, because they may be shown later in the game.
        var english = SceneManager.FindAll<Label>(includeInactive: true)
            .Where(static label => IsEnglish(label) && !IsLeftToTranslate(label));
        // Comparing the joined lines with an empty string makes a failure print each label with
        // its text.
        Assert.Equal("", string.Join('\n', english.Select(static label => $"{label}: {label.text}")));
    }

    /// <summary>If the village's mill shared its text with the ranch's mill, renaming one would rename the other. Only
    /// villagers say the same in both places.</summary>
    [Fact]
    public void Every_text_key_in_use_exists_and_serves_either_the_village_or_the_journeys()
    {
        // A key that is asked for twice in one place is kept once, while one from two places gives
        // two entries. That is how shared keys are found below.
        var asked = new HashSet<(string key, string where)>();
        // The constructor has entered the village, so it has to be asked before the first journey
        // takes its place.
        Ask("the village");
        asked.UnionWith(Item.Root.elements.OfType<CommonItem>().Select(static item => (item.localizationKey, "items")));
        // Tools with an empty key have no text to look for.
        asked.UnionWith(Tool.All.Where(static tool => tool.localizationKey != "")
            .Select(static tool => (tool.localizationKey, "items")));
        asked.UnionWith(Habit.All.Select(static habit => (habit.Text, "people")));
        foreach (var journey in Destinations.Places)
        {
            for (int level = 0; level < journey.maxLevels; level++)
                Travel(journey, level);
            // Visits are tried at level 0 only, each by its label.
            foreach (var visit in journey.EventsLevelsData)
                Travel(journey, level: 0, visit.Label);
            asked.UnionWith(journey.LevelGoals.Concat(journey.EventsLevelsData.Select(static visit => visit.GoalData))
                .SelectMany(static goal => goal.Parts).Select(static goal => (goal.GoalNameLocalizationKey, "goals")));
        }
        // Two kinds of mistakes are gathered: keys that the table lacks, and keys with more than
        // one place. A key found with both "items" and "journeys" is reported as shared.
        string[] wrong =
        [
            .. asked.Where(static one => !Plovex.texts.Keys.Contains(one.key))
                .Select(static one => $"{one.key} is missing: add it to assets/texts."),
            .. asked.GroupBy(static one => one.key, static one => one.where).Where(static same => same.Count() > 1)
                .Select(static same => $"{same.Key} is used by {string.Join(" and by ", same)}: "
                    + "one of the two things needs another name."),
        ];
        Assert.True(wrong is [], string.Join('\n', wrong));

        // The arrival must come first, because Ask reads whatever scene is loaded.
        void Travel(ExpeditionData journey, int level, string visit = "")
        {
            Arrival.At(journey, level, visit, stage, folder);
            Ask("journeys");
        }

        // Small talk and villagers' names are filed under "people" wherever they are found, so
        // using them in the village and on a journey doesn't count as sharing.
        void Ask(string place)
        {
            foreach (var one in SceneManager.FindAll<ITellsTexts>(includeInactive: true))
                asked.UnionWith(one.Texts.Select(text => (text.key, one is SmallTalk ? "people" : place)));
            // The news introduces every villager by name.
            asked.UnionWith(SceneManager.FindAll<VillagerRoot>(includeInactive: true)
                .Select(static one => (Texts.Key("npc", one.sceneObject.name), "people")));
        }
    }

    /// <summary>
    /// The pattern holds a plain space, so a no-break space before the sign passes.
    /// </summary>
    [Fact]
    public void French_punctuation_never_moves_to_the_next_line_without_its_word() =>
        Assert.All(Plovex.texts.Keys.Where(static key => Plovex.texts.Has(key, PlovexLanguage.French)), static key =>
            Assert.DoesNotMatch(" [!?:%]", Plovex.texts.Find(key, PlovexLanguage.French)));

    [Fact]
    public void Percent_signs_stand_before_or_after_the_number_as_each_language_demands()
    {
        var wrong = new List<string>();
        foreach (var language in Enum.GetValues<PlovexLanguage>())
        {
            // Numbers.Share is given no language, so the game's language has to be switched before
            // it writes the share.
            Plovex.changeLanguage(language);
            // The placeholder becomes 52, and the text must then contain 0.52 just as
            // Numbers.Share writes it. If that is "52 %", a text with "52%" is reported.
            foreach (string key in Plovex.texts.Keys.Where(key => Plovex.texts.Has(key, language)))
                if (Plovex.texts.Find(key, language) is var text && text.Contains('%')
                    && !text.Replace(Translations.Number, "52").Contains(Numbers.Share(0.52f)))
                    wrong.Add($"{language}: {text}");
        }
        Assert.Empty(wrong);
    }

    /// <summary>The units are replaced one after the other in the same text, so a letter of a smaller unit inside a
    /// larger one would be replaced, too.</summary>
    [Theory]
    [InlineData("time_h", "m", "s")]
    [InlineData("time_m", "s", "s")]
    [InlineData("time_hour", "min", "sec")]
    [InlineData("timer_min", "sec", "sec")]
    public void No_unit_of_time_contains_the_letter_of_a_smaller_unit(string key, string smaller, string smallest) =>
        Assert.All(Enum.GetValues<PlovexLanguage>(),
            language => Assert.DoesNotMatch($"{smaller}|{smallest}", Plovex.texts.Find(key, language)));

    /// <summary>
    /// Labels with a LocalizationComponent are left out. Tags are removed first, as their names are
    /// Latin letters, too. Two Latin letters in a row are needed, so "&lt;b&gt;12&lt;/b&gt;" and a
    /// lone "x" pass, but "OK" counts as English.
    /// </summary>
    static bool IsEnglish(Label label) =>
        label.Get<LocalizationComponent>() is null
            && Regex.IsMatch(Regex.Replace(label.text, "<.*?>", ""), "[A-Za-z]{2}");

    /// <summary>
    /// Excuses a label whose whole text matches the English text of a key without a Russian one.
    /// That text is used as a pattern, and case is ignored.
    /// </summary>
    static bool IsLeftToTranslate(Label label) =>
        Plovex.texts.Keys.Where(static key => !Plovex.texts.Has(key, PlovexLanguage.Russian))
            .Select(static key => Plovex.texts.Find(key, PlovexLanguage.English))
            .Any(english => Regex.IsMatch(label.text, $"^{english}$", RegexOptions.IgnoreCase));

    /// <summary>
    /// Going by runes keeps a character made of two UTF-16 units whole. Control characters such as
    /// line breaks need no glyph and are skipped.
    /// </summary>
    static IEnumerable<Rune> Unreadable(string text) =>
        text.EnumerateRunes().Where(static letter => !Rune.IsControl(letter) && !Font.Usual.Has(letter.Value));
}
