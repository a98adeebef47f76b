using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Sounds;

/// <summary>Lets the player hear a click on the button beside it.</summary>
public sealed class ClickSound : Component
{
    /// <summary>"Where is it?" sounds deeper than what is done at once.</summary>
    public bool isQuestion;

    protected override void OnCreate() => Get<Button>()!.onClick += Click;

    void Click()
    {
        if (isQuestion)
            UISounds.Instance?.PlayClickSound3();
        else
            UISounds.Instance?.PlayClickSound2();
    }
}
