using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Levels;

/// Makes the next level ready while the old one is still seen.
public interface IAsyncLevelLoader : ILevelLoader
{
    /// Halts until it is allowed to go on. Null when there are no levels.
    SceneLoading? LoadNextLevelAsync();
}
