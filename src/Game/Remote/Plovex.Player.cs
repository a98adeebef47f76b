using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;

namespace Dunefall.Game.Remote;

public static partial class Plovex
{
    const string WithdrawnKey = "plovex_consent_withdrawn";

    /// <summary>How the player has paid for an item.</summary>
    public enum ItemSource
    {
        Free = 1,
    }

    /// <summary>The version of the game, as the settings screen shows it.</summary>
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

    /// <summary>Reports an event. The tag names the object that the event is about.</summary>
    public static void trackTagEvent(string name, string tag, int value, int other, string text, string otherText) =>
        Report($"{name}: {tag}, {value}, {other}, {text}, {otherText}");

    /// <summary>Reports coins that the player has earned. In this method and the next three, <paramref name="total"/>
    /// is what the player had before.</summary>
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

    /// <summary>Reports that a step of the story has begun; each step counts as a level. <paramref name="extra1"/>
    /// lists what the player owned at that time.</summary>
    public static void trackLevelStarted(string tag, int level, int score, string extra1) =>
        Report($"level started: {tag}, {level}, {score}, {extra1}");
    public static void trackLevelCompleted(string tag, int level, int score, string extra1) =>
        Report($"level completed: {tag}, {level}, {score}, {extra1}");

    /// <summary>Returns true if the player lives where the law requires his consent, or null if that is
    /// unknown.</summary>
    public static bool? isGdprApplicable() => Application.IsOnline ? standIn.gdprApplies : null;

    /// <summary>True if the player had to give his consent and hasn't withdrawn it. A player who didn't give it
    /// couldn't begin to play.</summary>
    public static bool HasConsent => isGdprApplicable() == true && Preferences.GetInt(WithdrawnKey) == 0;

    public static void revokeGdprConsent()
    {
        Preferences.Set(WithdrawnKey, 1);
        Report("consent withdrawn");
    }

    public static string GetPrivacyPolicyLink() => standIn.privacyPolicy;

    public static bool HasSupportPage => standIn.supportPage != "";

    /// <summary>Opens the support page and returns its address, or an empty text if it can't be opened.</summary>
    public static string OpenSupportPage(string extra) =>
        Application.IsOnline && HasSupportPage && Application.Open(standIn.supportPage) ? standIn.supportPage : "";

    /// <summary>Returns the address of the game's page in the store, or an empty text if the game isn't in a
    /// store.</summary>
    public static string GetStore() => standIn.store;

    /// <summary>Reports how many stars the player has chosen, or 0 if he chose none.</summary>
    public static void showCustomRateAppPopup(int stars) => Report($"rated: {stars}");
    public static void showRateAppPopup() => Report("asked for a rating");

    /// <summary>Writes into the log what a real service would send away.</summary>
    static void Report(string what) => Log.Message($"Plovex: {what}");
}
