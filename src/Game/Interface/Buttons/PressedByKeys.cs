using System;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Buttons;

/// <summary>Something in the world that Enter can press: the button beside it, unless told otherwise.
/// <see cref="EnterKey"/> chooses one of those that the hero can reach.</summary>
public sealed class PressedByKeys : Listed<PressedByKeys>
{
    /// <summary>What comes later here goes first.</summary>
    public enum Urgency
    {
        None,

        /// <summary>A talk with somebody who happens to pass by.</summary>
        Talk,

        /// <summary>A price that can't be paid yet.</summary>
        Wish,
        Offer,
        Price,
        Game,
    }

    public Func<Urgency> urgency = static () => Urgency.Offer;

    /// <summary>Where it is, if not here.</summary>
    public Component? place;

    /// <summary>Metres over the ground from which the hero can press it. Most things are only seen while he is
    /// near.</summary>
    public float reach = float.MaxValue;

    public Action? press;

    /// <summary>Enter presses it now.</summary>
    public bool IsMeant { get; internal set; }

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
