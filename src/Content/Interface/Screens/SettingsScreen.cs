using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Purchases;

namespace Dunefall.Content.Interface.Screens;

/// <summary>Composes the settings: switches for music, sounds and vibration, and buttons for privacy, support and
/// consent.</summary>
static class SettingsScreen
{
    const float Width = 572;

    static readonly Vector2 narrow = new(274, 104);
    static readonly Vector2 wide = new(Width, 104);

    public static SceneObject Compose()
    {
        var music = new Toggle();
        var sounds = new Toggle();
        var haptic = new Toggle();
        var close = new Button();
        var privacy = new Button();
        var support = new Button();
        var consent = new Button();
        var restore = new Button();
        var version = new Label { size = 30, colour = Palette.Plum.WithAlpha(0.6f) };
        var focus = new KeyFocus();
        SceneObject policy = Window.WideButton("Privacy", Anchor.Centre, default, narrow, ButtonKind.System, privacy,
            "settings_privacy", "PRIVACY");
        SceneObject help = Window.WideButton("Support", Anchor.Centre, default, narrow, ButtonKind.System, support,
            "settings_support", "SUPPORT");
        SceneObject withdraw = Window.WideButton("Consent", Anchor.Centre, default, wide, ButtonKind.Cancel, consent,
            "settings_consent", "WITHDRAW CONSENT");
        SceneObject purchases = Window.WideButton("Restore", Anchor.Centre, default, wide, ButtonKind.System, restore,
            "settings_restore", "RESTORE PURCHASES");
        SceneObject withdrawn = Answer(out var consentText);
        SceneObject vibration = Row("settings_haptic", "Vibration", haptic);
        var pages = Ui.Object("Pages", Anchor.Centre,
            narrow with { X = Width },
            default,
            new HorizontalLayout { spacing = Width - 2 * narrow.X, gather = new Vector2(0.5f) },
            policy,
            help);
        var card = Window.Column(700, Window.Title("settings_title", "SETTINGS"),
            Row("settings_music", "Music", music),
            Row("settings_sounds", "Sounds", sounds),
            vibration,
            pages, purchases, withdraw, withdrawn,
            Shapes.Text(version, Anchor.Centre, 300),
            Window.CloseButton(close));
        var screen = new UISettings
        {
            panel = (RectTransform)card.transform, versionText = version,
            withdrawConsent = withdraw, consentWithdrawn = withdrawn, hapticRow = vibration,
            pages = pages, privacyButton = policy, supportButton = help, restoreButton = purchases,
            musicToggle = music, soundToggle = sounds, hapticToggle = haptic,
        };
        Window.Translate(consentText, "settings_consent_done", "Consent withdrawn");
        music.onValueChanged += screen.SetMusic;
        sounds.onValueChanged += screen.SetSound;
        haptic.onValueChanged += screen.SetHaptic;
        privacy.onClick += screen.Policy;
        support.onClick += screen.Support;
        consent.onClick += screen.RewokeGDPR;
        restore.onClick += screen.RestorePurchases;
        screen.onRestorePurchases += IAPHandler.RestoreProducts;
        close.onClick += screen.Close;
        focus.onBack += screen.Close;
        return Window.Compose("Settings", screen, card, focus);
    }

    static SceneObject Row(string key, string english, Toggle toggle) =>
        Ui.Object("Row", Anchor.Centre, new Vector2(Width, 78), default,
        Window.Text(key, english, Anchor.Left, default, 400, 46, Alignment.Left),
        Switch.Compose("Switch", Anchor.Right, default, toggle));

    /// <summary>Composes the answer that replaces the button for consent once it has been pressed.</summary>
    static SceneObject Answer(out Label text)
    {
        text = new Label { size = 40, minSize = 24, alignment = Alignment.Left, colour = Palette.Plum };
        return Ui.Object("Answer", Anchor.Centre, wide, default,
            Marks.Check(Anchor.Left, new Vector2(36, 0)),
            Shapes.Text(text, Anchor.Left, 480, new Vector2(88, 0)));
    }
}
