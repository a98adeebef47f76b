namespace Dunefall.Game.Core;

/// <summary>When a component has its turn: the order in which they are created and then called in every frame, first to
/// last. Who names none comes between <see cref="Steps"/> and <see cref="Factories"/>.</summary>
public static class Turn
{
    /// <summary>What everybody looks things up in, and what changes the numbers before anybody reads them.</summary>
    public const int Registry = -1100;
    public const int Tables = -1050;
    public const int NewBeginnings = -1010;

    /// <summary>The save, the registries of composite objects, the interface.</summary>
    public const int Foundations = -1000;

    public const int Services = -890;
    public const int Pools = -500;

    /// <summary>By which everything finds what it saved; before them those of what is composed more than
    /// once.</summary>
    public const int KeysOfCopies = -220;
    public const int Keys = -210;
    public const int Cameras = -200;
    public const int Data = -200;
    public const int Behaviours = -150;

    /// <summary>What stands above everything in the scene.</summary>
    public const int World = -100;

    /// <summary>The parts of a figure, each reading what the one before has loaded.</summary>
    public const int Attributes = -90;
    public const int Bag = -80;
    public const int Tools = -70;
    public const int WornTools = -60;

    /// <summary>The ground of a journey is laid before anybody stands on it.</summary>
    public const int Ground = -60;
    public const int Journey = -50;

    /// <summary>They are there before their homes ask for them.</summary>
    public const int Villagers = -55;

    public const int Piles = -50;
    public const int Buildings = -50;
    public const int Hero = -50;
    public const int Wallet = -30;
    public const int Session = -10;
    public const int Steps = -10;
    public const int Culled = -10;

    public const int Factories = 10;
    public const int DebugDisplays = 10;

    /// <summary>Whatever has grown knows its level again. Now it gets its price and the bag that pays, and what was
    /// paid goes on.</summary>
    public const int PanelOwners = 40;
    public const int Panels = 50;

    /// <summary>Displays that follow what others have moved.</summary>
    public const int Displays = 100;

    /// <summary>The story begins when everything it looks at is there.</summary>
    public const int StoryOverride = 490;
    public const int Story = 500;
}
