using Dunefall.Engine.Interface;

namespace Dunefall.Game.Remote.Texts;

/// <summary>Shows the text of the label beside it in the player's language. Only for labels that no other code writes
/// to, because any other text is replaced.</summary>
public sealed class LocalizationComponent : Component
{
    string baseText = "";
    string? shown;

    public bool disableLocalization;
    public required string key;

    /// <summary>Text that stands before the translation in every language.</summary>
    public string addStartText = "";

    public bool DisableLocalization => disableLocalization;
    public string Key => key;

    Label Label => field ??= Get<Label>()!;

    protected override void OnCreate() => baseText = Label.text;

    protected override void OnEnable()
    {
        if (disableLocalization)
            return;
        LocalizationConfig.onLanguageChange += Localization;
        // A component starts a frame later than it appears, and the player would see English for that frame.
        if (LocalizationConfig.CheckKey(key, this))
            Localize();
    }

    /// <summary>Translates the label again if other code has written to it.</summary>
    protected override void LateUpdate()
    {
        if (shown is not null && !ReferenceEquals(Label.text, shown))
            Localize();
    }

    protected override void OnDisable() => LocalizationConfig.onLanguageChange -= Localization;

    public void Localization(PlovexLanguage language) => Localize();

    void Localize() =>
        Label.text = shown = addStartText + LocalizationConfig.GetLocalizationFromKey(key, baseText, Label);
}
