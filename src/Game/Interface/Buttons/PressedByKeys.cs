using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Buttons;

/// <summary>Lets the Enter key press something in the world: the button on the same object, or <see cref="press"/> if
/// that is set. <see cref="EnterKey"/> chooses one of all that the hero can reach.</summary>
public sealed class PressedByKeys : Listed<PressedByKeys>
{
    /// <summary>How urgent it is to press something. Enter chooses the thing with the highest value.</summary>
    public enum Urgency
    {
        None,

        /// <summary>A chat with a villager who happens to pass by.</summary>
        Talk,

        /// <summary>A price that the player can't pay yet.</summary>
        Wish,
        Offer,
        Price,
        Game,
    }

    public Func<Urgency> urgency = static () => Urgency.Offer;

    /// <summary>The object that the hero must be near, unless it is this one.</summary>
    public Component? place;

    /// <summary>Greatest distance in metres, measured over the ground, from which the hero can press the thing.
    /// Unlimited by default, because most things are only visible while the hero is near.</summary>
    public float reach = float.MaxValue;

    public Action? press;

    /// <summary>True for the one thing that Enter presses now.</summary>
    public bool IsChosen { get; internal set; }

    /// <summary>True while Enter would press something that the hero can do here, such as a price that he can
    /// pay.</summary>
    internal static bool IsAnyReady
    {
        get
        {
            foreach (var one in All)
                if (one.IsChosen && one.Now > Urgency.Wish)
                    return true;
            return false;
        }
    }

    /// <summary>True while the hero stands at a game, such as fishing.</summary>
    internal static bool IsGameOn
    {
        get
        {
            foreach (var one in All)
                if (one.Now == Urgency.Game)
                    return true;
            return false;
        }
    }

    internal Transform Place => (place ?? this).transform;

    internal Urgency Now => urgency() is not Urgency.None and var now && IsReady ? now : Urgency.None;

    bool IsReady => transform.Scale.X != 0 && Ui.IsFree(transform) && Get<Button>() is null or { interactable: true };

    internal void Press()
    {
        if (press is not null)
            press();
        else
            Get<Button>()!.Click();
    }
}
