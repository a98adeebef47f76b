using Dunefall.Engine.Interface;
using Dunefall.Game.Interface;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.DevTools;

/// <summary>Shows a developer the language of the game, with buttons to change it.</summary>
public sealed class UILocalizationDebug : UIElement
{
    public required Label currentLanguage;

    protected override void OnEnable()
    {
        SetCurrentLanguageText(Plovex.getCurrentLanguage());
        LocalizationConfig.Instance?.LoadDebugLanguage();
    }

    public void SetCurrentLanguageText(PlovexLanguage language) => currentLanguage.text = $"CURRENT:\n{language}";
}
