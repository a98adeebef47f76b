namespace Dunefall.Game.Spare.Interface.Buttons;

/// <summary>Passes on a click on an offer to watch a video.</summary>
public sealed class UiRewardAdButton : Component
{
    public event Action? onClick;

    /// <summary>Raised after <see cref="onClick"/>, for what the scene adds to the button.</summary>
    public event Action? onClick2;

    public void OnClick()
    {
        onClick?.Invoke();
        onClick2?.Invoke();
    }
}
