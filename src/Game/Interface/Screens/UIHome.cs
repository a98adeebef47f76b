using System;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Remote.Ads;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Interface.Screens;

/// <summary>The pause: go on, or go home. It also waits for a player who had put the game away.</summary>
public sealed class UIHome : UIElement
{
    const int FirstLevel = 1;

    ILevelInfo levelInfo = null!;

    /// <summary>Where levels have a number that says something.</summary>
    public Label? levelLabel;

    /// <summary>They pop in one after the other.</summary>
    public required RectTransform[] buttons;

    /// <summary>Among them; nobody goes home who is there.</summary>
    public required SceneObject homeButton;

    /// <summary>The player goes home, and won't think better of it.</summary>
    public event Action? onLeave;

    static UIHome() => ProcessState.OnReset(() => showOnApplicationResume = true);

    public static bool showOnApplicationResume { get; set; } = true;

    public override void Show()
    {
        base.Show();
        // Whoever paused in the dark sees the way on.
        transform.SiblingIndex = int.MaxValue;
        UISounds.Instance?.PlayOpenSound();
        User.GetSession().PauseGame();
        levelInfo = DiNodeExternal.Get<ILevelInfo>()!;
        if (levelLabel is not null)
            LevelText.Write(levelLabel, levelInfo.currentSceneID);
        homeButton.SetActive(SceneManager.Active.Name != SceneNames.Home);
        for (int i = 0; i < buttons.Length; i++)
        {
            Tweening.KillOf(buttons[i]);
            buttons[i].LocalScale = default;
            buttons[i].TweenScale(1, 0.5f).SetEase(Ease.OutBack).SetDelay(0.2f * (i + 1)).SetUnscaled();
        }
    }

    public override void Hide()
    {
        base.Hide();
        UISounds.Instance?.PlayCloseSound();
        User.GetSession().ResumeGame();
    }

    public void ClickResume() => Hide();

    public void ClickHome()
    {
        canvas.interactable = false;
        onLeave?.Invoke();
        if (levelInfo.currentSceneID > FirstLevel)
            AdvertisingAdapter.ShowInterstitialAd("restart");
        SceneExit.To(DiNodeExternal.Get<IAsyncLevelLoader>()!.LoadNextLevelAsync(), delay: 0.5f, ignoreTimescale: true);
    }

    /// <summary>The window was put away or is back.</summary>
    public void OnPaused(bool pause)
    {
        if (pause && !AdvertisingAdapter.isADPlaying && showOnApplicationResume && User.GetSession()
            .sessionState == SessionStates.running)
            Show();
    }
}
