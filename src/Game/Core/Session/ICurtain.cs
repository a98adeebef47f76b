namespace Dunefall.Game.Core.Session;

/// <summary>Hides how one place goes and another begins.</summary>
public interface ICurtain
{
    bool IsDown { get; }
}
