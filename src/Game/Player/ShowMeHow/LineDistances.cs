namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>The distances in metres that decide where the line on the ground leads, and when it is seen.</summary>
static class LineDistances
{
    /// <summary>Way to a goal of the story from which there is a line even if the goal is in the picture.</summary>
    public const float Far = 8;

    /// <summary>Way that is left when the hero has come near enough to a thing that tells no reach.</summary>
    public const float Near = 2;

    /// <summary>Distance within which a place is beside the hero, so that even an upright screen shows it.</summary>
    public const float Beside = 6;

    /// <summary>Way that is left when the hero has arrived at a spot where he has to stand exactly.</summary>
    public const float Exact = 1;

    /// <summary>Way for which the line goes on after the first point from which the hero can act. His head would hide a
    /// shorter rest of it, and he would stop before that point.</summary>
    public const float Sure = 2.5f;

    /// <summary>Way that the hero may walk without coming closer to what the player has asked for. After more than
    /// that, the player wants something else.</summary>
    public const float Detour = 25;
}
