using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Remote;

/// <summary>An advertisement that covers the game and stops its time. It ends by itself or when the player closes
/// it.</summary>
public sealed class Film : Component
{
    /// <summary>Seconds until the close button appears, so that a player who taps once too often at the start doesn't
    /// close the film.</summary>
    const float SecondsBeforeClose = 1;

    /// <summary>Shows the seconds that are left.</summary>
    public Label? remaining;

    /// <summary>Shows how much of the film has been played.</summary>
    public Image? progress;
    public Button? close;

    /// <summary>Hides the film until it has loaded.</summary>
    public CanvasGroup? picture;

    /// <summary>Raised in every frame with the share of the film that has been played, from 0 to 1.</summary>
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

    /// <summary>Closes the film and calls back. Calls back only once, even if the player closes the film in its last
    /// moment.</summary>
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
