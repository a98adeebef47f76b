using System;
using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Remote;

/// <summary>An advertisement that covers the game, which stands still meanwhile. It ends by itself or when the player
/// closes it.</summary>
public sealed class Film : Component
{
    /// <summary>Whoever pressed once too often to begin it doesn't end it.</summary>
    const float SecondsBeforeClose = 1;

    /// <summary>Seconds still to go.</summary>
    public Label? remaining;

    /// <summary>How much has been seen.</summary>
    public Image? progress;
    public Button? close;

    /// <summary>Unseen until the film has loaded.</summary>
    public CanvasGroup? picture;

    /// <summary>What is seen when that share of it is over.</summary>
    public event Action<float>? onPlay;

    Action<bool> onClose = null!;
    float untilStart;
    float length;
    float left;
    float endsAt;

    internal void Begin(float secondsToLoad, float seconds, bool breaksOff, Action<bool> callback)
    {
        untilStart = secondsToLoad;
        length = seconds;
        left = seconds;
        onClose = callback;
        endsAt = breaksOff ? seconds / 2 : 0;
    }

    protected override void OnCreate()
    {
        GameTime.isHeld = true;
        if (close is not null)
            close.onClick += End;
        Show();
    }

    protected override void Update()
    {
        untilStart -= GameTime.unscaledDeltaTime;
        if (untilStart > 0)
            return;
        left -= GameTime.unscaledDeltaTime;
        Show();
        if (left <= endsAt)
            End();
    }

    protected override void OnDestroy() => GameTime.isHeld = false;

    /// <summary>Also when the film is closed in its last moment the callback comes once.</summary>
    void End()
    {
        if (!Enabled)
            return;
        Enabled = false;
        GameTime.isHeld = false;
        sceneObject.Destroy();
        onClose(left <= 0);
    }

    void Show()
    {
        if (picture is not null)
            picture.alpha = untilStart > 0 ? 0 : 1;
        if (progress is not null)
            progress.fillAmount = 1 - left / length;
        onPlay?.Invoke(1 - left / length);
        close?.sceneObject.SetActive(length - left >= SecondsBeforeClose);
        if (remaining is not null)
            remaining.text = Math.Max(0, (int)MathF.Ceiling(left)).ToString(CultureInfo.InvariantCulture);
    }
}
