using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Remote.Ads;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Interface.Screens;

/// <summary>The pause menu, with buttons to go on and to go home. Also opens when the player puts the game in the
/// background.</summary>
public sealed class UIHome : UIElement
{
    const int FirstLevel = 1;

    static ILevelInfo LevelInfo => DiNodeExternal.Get<ILevelInfo>()!;

    /// <summary>Shows the number of the level. Null in places without numbered levels.</summary>
    public Label? levelLabel;

    /// <summary>The menu's buttons, which pop in one after the other.</summary>
    public required RectTransform[] buttons;

    /// <summary>The button that leads home, one of <see cref="buttons"/>. It is hidden at home.</summary>
    public required SceneObject homeButton;

    /// <summary>Raised when the player has chosen to go home, which can't be undone.</summary>
    public event Action? onLeave;

    static UIHome() => ProcessState.OnReset(() => showOnApplicationResume = true);

    public static bool showOnApplicationResume { get; set; } = true;

    public override void Show()
    {
        base.Show();
        UISounds.Instance?.PlayOpenSound();
        User.GetSession().PauseGame();
        if (levelLabel is not null)
            LevelText.Write(levelLabel, LevelInfo.currentSceneID);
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
        if (LevelInfo.currentSceneID > FirstLevel)
            AdvertisingAdapter.ShowInterstitialAd("restart");
        SceneExit.To(DiNodeExternal.Get<IAsyncLevelLoader>()!.LoadNextLevelAsync(), delay: 0.5f, ignoreTimescale: true);
    }

    /// <summary>Called when the player puts the game in the background or comes back to it.</summary>
    public void OnPaused(bool pause)
    {
        if (pause && !AdvertisingAdapter.isADPlaying && showOnApplicationResume && User.GetSession()
            .sessionState == SessionStates.running)
            Show();
    }
}
