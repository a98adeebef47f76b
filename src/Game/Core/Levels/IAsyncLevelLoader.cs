namespace Dunefall.Game.Core.Levels;

/// <summary>Loads the next level in the background while the current one is still visible.</summary>
public interface IAsyncLevelLoader : ILevelLoader
{
    /// <summary>Loads the next level, which doesn't start until its activation is allowed. Returns null if there are no
    /// levels.</summary>
    SceneLoading? LoadNextLevelAsync();
}
