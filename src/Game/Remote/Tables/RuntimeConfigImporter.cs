using System;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Remote.Tables;

/// Carries settings from afar into the game.
public abstract class RuntimeConfigImporter
{
    protected SceneObject? Origin { get; private set; }

    /// What it reads of the <see cref="PlovexGameConfig"/>.
    public abstract string Field { get; }

    public void Init(SceneObject origin) => Origin = origin;
    public abstract void Import();

    /// For tools: the table with what the command writes into it.
    public abstract string Export(string table, Action<EditorTableUpdater> command);
}
