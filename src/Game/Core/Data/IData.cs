namespace Dunefall.Game.Core.Data;

/// Something an object keeps in its <see cref="DataContainer"/>, such as a villager's hunger. What is saved are its fields.
public interface IData
{
    /// Under which it is kept and stored, and which therefore never changes. A class of which there are several gives each its own.
    string Name => GetType().Name;
}
