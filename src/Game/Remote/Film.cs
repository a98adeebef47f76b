using System;
using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Remote;

/// An advertisement that covers the game, which stands still meanwhile. It ends by itself or when the player closes it.
public sealed class Film : Component
{
    /// Seconds still to go.
    public Label? remaining;

    /// How much has been seen.
    public Image? progress;
    public Button? close;

    /// Unseen until the film has loaded.
    public CanvasGroup? picture;

    /// What is seen when that share of it is over.
    public event Action<float>? onPlay;

    Action<bool> onClose = null!;
    float untilStart, length, left, endsAt;

    internal void Begin(float secondsToLoad, float seconds, bool breaksOff, Action<bool> callback)
    {
        (untilStart, length, left, onClose) = (secondsToLoad, seconds, seconds, callback);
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

    /// Also when the film is closed in its last moment the callback comes once.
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
        if (remaining is not null)
            remaining.text = Math.Max(0, (int)MathF.Ceiling(left)).ToString(CultureInfo.InvariantCulture);
    }
}
