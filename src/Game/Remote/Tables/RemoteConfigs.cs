using System.IO;
using Dunefall.Engine.Running;
using Dunefall.Game.Core;

namespace Dunefall.Game.Remote.Tables;

/// <summary>Applies all tables to a scene before anything in it begins.</summary>
[ExecutionOrder(Turn.Tables)]
public sealed class RemoteConfigs : Component
{
    public IReadOnlyList<RuntimeConfigImporter> configs = [];

    /// <summary>Writes everything that the tables can tune into files, with its current values. Designers begin with
    /// these files and keep only what they want to change.</summary>
    public void Write(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var importer in configs)
            File.WriteAllText(Path.Combine(folder, ShippedTables.NameOf(importer.Field)),
                importer.Export("{}", static table => table.AddOrUpdate()));
    }

    protected override void OnCreate()
    {
        foreach (var importer in configs)
            try
            {
                importer.Init(sceneObject);
                importer.Import();
            }
            catch (Exception error)
            {
                Log.Error($"{ShippedTables.NameOf(importer.Field)} ({importer.Field}): {error.Message}", sceneObject);
            }
    }
}
