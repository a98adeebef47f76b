using System;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Remote.Tables;

/// <summary>Carries settings from afar into the game.</summary>
public abstract class RuntimeConfigImporter
{
    protected SceneObject? Origin { get; private set; }

    /// <summary>What it reads of the <see cref="PlovexGameConfig"/>.</summary>
    public abstract string Field { get; }

    public void Init(SceneObject origin) => Origin = origin;
    public abstract void Import();

    /// <summary>For tools: the table with what the command writes into it.</summary>
    public abstract string Export(string table, Action<EditorTableUpdater> command);
}
