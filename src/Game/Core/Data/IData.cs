namespace Dunefall.Game.Core.Data;

/// <summary>Something an object keeps in its <see cref="DataContainer"/>, such as a villager's hunger. What is saved
/// are its fields.</summary>
public interface IData
{
    /// <summary>Under which it is kept and stored, and which therefore never changes. A class of which there are
    /// several gives each its own.</summary>
    string Name => GetType().Name;
}
