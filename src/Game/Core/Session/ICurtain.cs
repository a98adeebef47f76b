namespace Dunefall.Game.Core.Session;

/// <summary>Covers the screen while one scene ends and another begins.</summary>
public interface ICurtain
{
    bool IsDown { get; }
}
