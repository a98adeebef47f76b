namespace Dunefall.Game.Core.Data;

/// <summary>Something that an object keeps in its <see cref="DataContainer"/>, such as a villager's hunger. Saves store
/// its fields.</summary>
public interface IData
{
    /// <summary>The key of this data in its container and in saves, which therefore must never change. If a container
    /// holds several objects of one class, each needs a name of its own.</summary>
    string Name => GetType().Name;
}
