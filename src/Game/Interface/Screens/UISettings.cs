using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Remote;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Interface.Screens;

/// <summary>Lets the player switch music, sounds and vibration on and off, read the privacy policy and withdraw a
/// consent.</summary>
public sealed class UISettings : UIElement
{
    const string HapticKey = "haptic";

    bool musicOn;
    bool soundsOn;
    bool hapticOn;

    public required RectTransform panel;
    public required Toggle musicToggle;
    public required Toggle soundToggle;
    public required Toggle hapticToggle;
    public required Label versionText;

    /// <summary>The button that withdraws the player's consent. Hidden if there is none.</summary>
    public required SceneObject withdrawConsent;
    /// <summary>Says that the consent is withdrawn, in place of the button.</summary>
    public required SceneObject consentWithdrawn;

    /// <summary>The row with the switch for vibration. Hidden if the device can't vibrate.</summary>
    public required SceneObject hapticRow;

    /// <summary>Opens the privacy policy. Hidden if there is none.</summary>
    public required SceneObject privacyButton;
    /// <summary>Opens the support page. Hidden if there is none.</summary>
    public required SceneObject supportButton;
    /// <summary>Asks for earlier purchases. Hidden, because the store delivers them without being asked.</summary>
    public required SceneObject restoreButton;
    /// <summary>Holds <see cref="privacyButton"/> and <see cref="supportButton"/>. Hidden if both are.</summary>
    public required SceneObject pages;

    /// <summary>Raised when the player wants to have his earlier purchases again.</summary>
    public event Action? onRestorePurchases;

    protected override float SecondsToAppear => 0.1f;

    /// <summary>Applies the saved settings and shows them on the switches without a click sound. Called at the start of
    /// every game scene.</summary>
    public void InitializeSettings()
    {
        LoadSettings();
        restoreButton.SetActive(false);
        versionText.text = Plovex.BuildVersion;
        musicOn = AudioHandler.musicOn;
        soundsOn = AudioHandler.soundsOn;
        HapticDevice.isEnabled = hapticOn;
        musicToggle.SetSilently(musicOn);
        soundToggle.SetSilently(soundsOn);
        hapticToggle.SetSilently(hapticOn);
    }

    public void LoadSettings() => hapticOn = SaveServicePrefs.ReadInt(HapticKey, 1) == 1;

    public override void Show()
    {
        if (IsShowed)
            return;
        base.Show();
        UISounds.Instance?.PlayOpenSound();
        panel.LocalScale = default;
        panel.TweenScale(1, 0.4f).SetEase(Ease.OutBack).SetUnscaled();
        hapticRow.SetActive(HapticDevice.isThere());
        withdrawConsent.SetActive(Plovex.HasConsent);
        consentWithdrawn.SetActive(false);
        privacyButton.SetActive(Plovex.GetPrivacyPolicyLink() != "");
        supportButton.SetActive(Plovex.HasSupportPage);
        pages.SetActive(privacyButton.ActiveSelf || supportButton.ActiveSelf);
    }

    public void SetSound(bool check)
    {
        soundsOn = AudioHandler.soundsOn = check;
        AudioHandler.SaveAudioSettings();
        UISounds.Instance?.PlaySelectSound();
    }

    public void SetMusic(bool check)
    {
        musicOn = AudioHandler.musicOn = check;
        AudioHandler.SaveAudioSettings();
        UISounds.Instance?.PlaySelectSound();
    }

    public void SetHaptic(bool check)
    {
        hapticOn = HapticDevice.isEnabled = check;
        SaveServicePrefs.SetInt(HapticKey, check ? 1 : 0);
        UISounds.Instance?.PlaySelectSound();
    }

    public void RewokeGDPR()
    {
        Plovex.revokeGdprConsent();
        withdrawConsent.SetActive(false);
        consentWithdrawn.SetActive(true);
    }

    public void Policy() => Application.Open(Plovex.GetPrivacyPolicyLink());
    public void Support() => Plovex.OpenSupportPage("");

    public void RestorePurchases() => onRestorePurchases?.Invoke();

    public void OpenCommunity() { }
    public void SignIn() { }

    public void Close()
    {
        Hide();
        UISounds.Instance?.PlayCloseSound();
    }
}
