using Dunefall.Engine.Interface;

namespace Dunefall.Game.Upgrades.Skips;

/// <summary>Switches the label of a button for skipping: if one skip covers all the remaining time, the label says that
/// everything is ready, instead of how many minutes are saved.</summary>
public sealed class SkipTimeFullSwitch : Component
{
    float originalButtonWidth;

    public required SceneObject less;
    public required SceneObject ready;

    /// <summary>Gives the button this <see cref="width"/> while one skip covers all the remaining time.</summary>
    public bool changeButtonWidth;
    public float width;

    RectTransform Button => (RectTransform)transform;

    protected override void OnCreate() => originalButtonWidth = Button.sizeDelta.X;

    public void SetFullTimeSkip(bool state)
    {
        if (changeButtonWidth)
            Button.sizeDelta.X = state ? width : originalButtonWidth;
        less.SetActive(!state);
        ready.SetActive(state);
    }
}
