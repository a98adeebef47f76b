using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Remote.Texts;

/// <summary>Keeps the label beside it in the player's language. Only for labels that no code writes: any other text is
/// replaced.</summary>
public sealed class LocalizationComponent : Component
{
    Label label = null!;
    string baseText = "";
    string? shown;

    public bool disableLocalization;
    public required string key;

    /// <summary>Stands before the text in every language.</summary>
    public string addStartText = "";

    public bool DisableLocalization => disableLocalization;
    public string Key => key;

    protected override void OnCreate()
    {
        label = Get<Label>()!;
        baseText = label.text;
    }

    protected override void OnEnable()
    {
        if (disableLocalization)
            return;
        LocalizationConfig.onLanguageChange += Localization;
        if (shown is not null)
            Localize();
    }

    protected override void OnStart()
    {
        if (!disableLocalization && LocalizationConfig.CheckKey(key, this))
            Localize();
    }

    /// <summary>Somebody else may have written into the label.</summary>
    protected override void LateUpdate()
    {
        if (shown is not null && !ReferenceEquals(label.text, shown))
            Localize();
    }

    protected override void OnDisable() => LocalizationConfig.onLanguageChange -= Localization;

    public void Localization(PlovexLanguage language) => Localize();

    void Localize() =>
        label.text = shown = addStartText + LocalizationConfig.GetLocalizationFromKey(key, baseText, label);
}
