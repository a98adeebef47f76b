using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Levels;

/// <summary>Makes the next level ready while the old one is still seen.</summary>
public interface IAsyncLevelLoader : ILevelLoader
{
    /// <summary>Halts until it is allowed to go on. Null when there are no levels.</summary>
    SceneLoading? LoadNextLevelAsync();
}
