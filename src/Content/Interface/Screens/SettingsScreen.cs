using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface.Screens;

/// Switches for what is heard and felt, and buttons for the player's rights.
static class SettingsScreen
{
    const float Margin = 64, Step = 106;

    static readonly Vector2 narrow = new(274, 104), wide = new(572, 104);

    public static SceneObject Compose()
    {
        var (music, sounds, haptic) = (new Toggle(), new Toggle(), new Toggle());
        var (close, privacy, support, consent, restore) = (new Button(), new Button(), new Button(), new Button(), new Button());
        var (version, focus) = (new Label { size = 30, colour = Palette.Plum.WithAlpha(0.6f) }, new KeyFocus());
        SceneObject
            withdraw = Window.WideButton("Consent", Anchor.Top, new Vector2(0, -580), wide, ButtonKind.Cancel, consent, "settings_consent", "WITHDRAW CONSENT"),
            again = Window.WideButton("Restore", Anchor.Top, new Vector2(0, -714), wide, ButtonKind.Cancel, restore, "settings_restore", "RESTORE PURCHASES");
        var card = Window.Card(new Vector2(700, 800), Window.Title("settings_title", "SETTINGS"),
            Row(0, "settings_music", "Music", music),
            Row(1, "settings_sounds", "Sounds", sounds),
            Row(2, "settings_haptic", "Vibration", haptic),
            Window.WideButton("Privacy", Anchor.Top, new Vector2(-149, -446), narrow, ButtonKind.System, privacy, "settings_privacy", "PRIVACY"),
            Window.WideButton("Support", Anchor.Top, new Vector2(149, -446), narrow, ButtonKind.System, support, "settings_support", "SUPPORT"),
            withdraw, again,
            Shapes.Text(version, Anchor.Bottom, 300, new Vector2(0, 46)),
            Window.CloseButton(close));
        var screen = new UISettings
        {
            panel = (RectTransform)card.transform, versionText = version, restoreButton = again, withdrawConsent = withdraw,
            musicToggle = music, soundToggle = sounds, hapticToggle = haptic,
        };
        music.onValueChanged += screen.SetMusic;
        sounds.onValueChanged += screen.SetSound;
        haptic.onValueChanged += screen.SetHaptic;
        privacy.onClick += screen.Policy;
        support.onClick += screen.Support;
        consent.onClick += screen.RewokeGDPR;
        restore.onClick += screen.RestorePurchases;
        close.onClick += screen.Close;
        focus.onBack += screen.Close;
        return Window.Compose("Settings", screen, card, focus);
    }

    static SceneObject Row(int place, string key, string english, Toggle toggle)
    {
        var row = Ui.Object("Row", Anchor.FillTop, new Vector2(-2 * Margin, 90), new Vector2(0, -96 - Step * place));
        row.Add(Window.Text(key, english, Anchor.Left, default, 400, 46, Alignment.Left));
        row.Add(Switch.Compose("Switch", Anchor.Right, default, toggle));
        return row;
    }
}
