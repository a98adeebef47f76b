namespace Dunefall.Game.Core;

/// <summary>The order in which components are created and then called in every frame, lowest number first. Components
/// that name no turn have 0, which lies between <see cref="Steps"/> and <see cref="Factories"/>.</summary>
public static class Turn
{
    /// <summary>The scene's registry, in which all others look things up.</summary>
    public const int Registry = -1100;

    /// <summary>Tables that change settings, before anything reads them.</summary>
    public const int Tables = -1050;

    /// <summary>Scenes that reset their progress after an update, before the save is read.</summary>
    public const int NewBeginnings = -1010;

    /// <summary>The save, the registries of single objects, and the interface.</summary>
    public const int Foundations = -1000;

    public const int Services = -890;
    public const int Pools = -500;

    /// <summary>Keys of objects that a scene contains more than once, under which they find what they have
    /// saved.</summary>
    public const int KeysOfCopies = -220;

    /// <summary>Keys of all other saved components.</summary>
    public const int Keys = -210;
    public const int Cameras = -200;
    public const int Data = -200;
    public const int Behaviours = -150;

    /// <summary>The root of a scene, below which rules look for everything.</summary>
    public const int World = -100;

    /// <summary>The attributes of a figure. Its bag, tools and worn tools follow, because each reads what the one
    /// before has loaded.</summary>
    public const int Attributes = -90;
    public const int Bag = -80;
    public const int Tools = -70;
    public const int WornTools = -60;

    /// <summary>The ground of a journey, which is laid before anything stands on it.</summary>
    public const int Ground = -60;
    public const int Journey = -50;

    /// <summary>Villagers, who must exist before their houses ask for them.</summary>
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

    /// <summary>Hands each price board its owner and the bag that pays. Everything that can grow has restored its level
    /// by now.</summary>
    public const int PanelOwners = 40;

    /// <summary>Price boards, which go on with what was paid before the game was closed.</summary>
    public const int Panels = 50;

    /// <summary>Displays that follow objects which others have moved.</summary>
    public const int Displays = 100;

    /// <summary>The story, which begins when everything it refers to exists. Its overrides come first.</summary>
    public const int StoryOverride = 490;
    public const int Story = 500;
}
