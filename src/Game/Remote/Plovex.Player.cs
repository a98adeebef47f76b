using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;

namespace Dunefall.Game.Remote;

public static partial class Plovex
{
    const string WithdrawnKey = "plovex_consent_withdrawn";

    /// <summary>What an item was paid with.</summary>
    public enum ItemSource
    {
        Free = 1,
    }

    /// <summary>As the settings screen shows it.</summary>
    public static string BuildVersion => Application.Version;

    public static void trackApplicationLoaded() => Report("application loaded");

    public static void trackEvent(string name) => Report(name);
    public static void trackEvent(string name, int value) => Report($"{name}: {value}");
    public static void trackEvent(string name, string value) => Report($"{name}: {value}");
    public static void trackEvent(string name, string value, string other) => Report($"{name}: {value}, {other}");
    public static void trackEvent(string name, int value, string text, string other) =>
        Report($"{name}: {value}, {text}, {other}");
    public static void trackEvent(string name, int value, int other, string text) =>
        Report($"{name}: {value}, {other}, {text}");

    /// <summary>The tag names the thing that the event is about.</summary>
    public static void trackTagEvent(string name, string tag, int value, int other, string text, string otherText) =>
        Report($"{name}: {tag}, {value}, {other}, {text}, {otherText}");

    /// <summary>The total is what the player had before.</summary>
    public static void trackSoftIncome(int amount, int total, string place) =>
        Report($"coins earned: {amount}, {total}, {place}");
    public static void trackSoftOutcome(int amount, int total, string place) =>
        Report($"coins spent: {amount}, {total}, {place}");
    public static void trackHardIncome(int amount, int total, string place) =>
        Report($"gems earned: {amount}, {total}, {place}");
    public static void trackHardOutcome(int amount, int total, string place) =>
        Report($"gems spent: {amount}, {total}, {place}");

    public static void trackItem(string item, int owned, string place, ItemSource source) =>
        Report($"item gained: {item}, {owned}, {place}, {source}");
    public static void trackItemLoss(string item, int owned, string place, ItemSource source) =>
        Report($"item lost: {item}, {owned}, {place}, {source}");

    /// <summary>The story counts as levels; the last text is what the player had then.</summary>
    public static void trackLevelStarted(string tag, int level, int score, string extra1) =>
        Report($"level started: {tag}, {level}, {score}, {extra1}");
    public static void trackLevelCompleted(string tag, int level, int score, string extra1) =>
        Report($"level completed: {tag}, {level}, {score}, {extra1}");

    /// <summary>Whether the player lives where he must be asked for consent; null when nobody knows.</summary>
    public static bool? isGdprApplicable() => Application.IsOnline ? standIn.gdprApplies : null;

    /// <summary>Who was asked has agreed, or he couldn't play, until he takes it back.</summary>
    public static bool HasConsent => isGdprApplicable() == true && Preferences.GetInt(WithdrawnKey) == 0;

    public static void revokeGdprConsent()
    {
        Preferences.Set(WithdrawnKey, 1);
        Report("consent withdrawn");
    }

    public static string GetPrivacyPolicyLink() => standIn.privacyPolicy;

    public static bool HasSupportPage => standIn.supportPage != "";

    /// <summary>The page's address; empty when it can't be opened.</summary>
    public static string OpenSupportPage(string extra) =>
        Application.IsOnline && HasSupportPage && Application.Open(standIn.supportPage) ? standIn.supportPage : "";

    /// <summary>Where the store stands; empty when the game is in none.</summary>
    public static string GetStore() => standIn.store;

    /// <summary>The stars that the player chose, 0 when he chose none.</summary>
    public static void showCustomRateAppPopup(int stars) => Report($"rated: {stars}");
    public static void showRateAppPopup() => Report("asked for a rating");

    /// <summary>What a real service sends away stands in the log.</summary>
    static void Report(string what) => Log.Message($"Plovex: {what}");
}
