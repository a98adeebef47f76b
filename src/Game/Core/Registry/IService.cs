namespace Dunefall.Game.Core.Registry;

/// A feature of the whole scene that needs no object of its own; it lives in a <see cref="ServiceContainer"/>.
public interface IService;
