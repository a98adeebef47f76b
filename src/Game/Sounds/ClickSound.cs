using Dunefall.Engine.Interface;

namespace Dunefall.Game.Sounds;

/// <summary>Plays a sound when the button beside this component is clicked.</summary>
public sealed class ClickSound : Component
{
    /// <summary>Plays a deeper sound. Meant for buttons that ask, such as "Where is it?", and don't do anything
    /// themselves.</summary>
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
