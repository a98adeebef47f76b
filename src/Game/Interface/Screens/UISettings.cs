using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Remote;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Interface.Screens;

/// <summary>The player's switches for music, sounds and haptics, and his rights.</summary>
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

    /// <summary>Takes a consent back, where there is one, and what says so in its place.</summary>
    public required SceneObject withdrawConsent;
    public required SceneObject consentWithdrawn;

    /// <summary>Holds the switch for impulses that nobody may be able to feel.</summary>
    public required SceneObject hapticRow;

    /// <summary>Hidden as long as there is nothing to open; and what holds them.</summary>
    public required SceneObject privacyButton;
    public required SceneObject supportButton;
    public required SceneObject pages;

    /// <summary>At every start of a game scene. The toggles only show what is set: nobody pressed them.</summary>
    public void InitializeSettings()
    {
        LoadSettings();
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
        if (sceneObject.ActiveSelf)
            return;
        sceneObject.SetActive(true);
        canvas.interactable = true;
        canvas.alpha = 0;
        canvas.TweenAlpha(1, 0.1f).SetUnscaled();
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

    public void OpenCommunity() { }
    public void SignIn() { }

    public void Close()
    {
        Hide();
        UISounds.Instance?.PlayCloseSound();
    }
}
