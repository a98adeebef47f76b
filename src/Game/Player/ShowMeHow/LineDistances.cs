namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>The distances in metres that decide where the line on the ground leads, and when it is seen.</summary>
static class LineDistances
{
    /// <summary>Way to a goal of the story from which there is a line even if the goal is in the picture.</summary>
    public const float Far = 8;

    /// <summary>Way that is left when the hero has come near enough to a thing that tells no reach.</summary>
    public const float Near = 2;

    /// <summary>Metres by which another place has to be cheaper before the line leaves the one that it leads to. With
    /// half of that, it turns twice as often.</summary>
    public const float Cheaper = 6;

    /// <summary>Distance up to which two pieces that lie around belong to one heap.</summary>
    public const float Heap = 2.5f;

    /// <summary><see cref="Place.Extra"/> of a place that gives the hero only some of what he lacks, such as a single
    /// piece, a handful or a chest, so that he has to go on.</summary>
    public const float GoingOn = 8;

    /// <summary><see cref="Place.Extra"/> of a machine to which the hero brings what he carries. He then waits for the
    /// product.</summary>
    public const float HandingIn = 15;

    /// <summary><see cref="Place.Extra"/> of a place where the hero first fetches something for a machine.</summary>
    public const float Fetching = 50;

    /// <summary><see cref="Place.Extra"/> of a place where the hero can only wait for something that grows. Longer than
    /// any way.</summary>
    public const float Waiting = 1000;

    /// <summary>Way that the hero runs in a second.</summary>
    public const float PerSecond = 5.5f;

    /// <summary>Way that is left when the hero has arrived at a spot where he has to stand exactly.</summary>
    public const float Exact = 1;

    /// <summary>Way for which the line goes on after the first point from which the hero can act. His head would hide a
    /// shorter rest of it, and he would stop before that point.</summary>
    public const float Sure = 2.5f;

    /// <summary>Way that the hero may walk without coming closer to what the player has asked for. After more than
    /// that, the player wants something else.</summary>
    public const float Detour = 25;
}
