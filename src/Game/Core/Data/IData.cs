namespace Dunefall.Game.Core.Data;

/// Something an object keeps in its <see cref="DataContainer"/>, such as a villager's hunger. What is saved are its fields.
public interface IData;
