namespace Dunefall.Game.Core.Registry;

/// <summary>A feature of the whole scene that needs no object of its own. It belongs to a
/// <see cref="ServiceContainer"/>.</summary>
public interface IService;
