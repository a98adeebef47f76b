using Dunefall.Engine.Interface;
using Dunefall.Game.Interface;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.DevTools;

/// <summary>A button of the <see cref="UILocalizationDebug"/> window. It selects a certain language or the next
/// one.</summary>
public sealed class UILocalizationDebugSlot : Component
{
    public bool isSwitchLanguage;
    public PlovexLanguage language = PlovexLanguage.English;
    public required Label text;

    protected override void OnCreate()
    {
        text.text = isSwitchLanguage ? "SET NEXT LANGUAGE" : language.ToString();
        Get<Button>()!.onClick += isSwitchLanguage ? SetNextLanguage : SetLanguage;
    }

    public void SetLanguage()
    {
        LocalizationConfig.SetLanguage(language);
        ShowLanguage();
    }

    public void SetNextLanguage()
    {
        LocalizationConfig.ChangeNextLanguage();
        ShowLanguage();
    }

    static void ShowLanguage() =>
        UIManager.GetModule<UILocalizationDebug>()?.SetCurrentLanguageText(Plovex.getCurrentLanguage());
}
