#!/usr/bin/env dotnet
#:project ../src/Content/Content.csproj

// Writes the game's own numbers into the tables of assets/remote: dotnet run tools/Tables.cs [add|update|write]
//   add      rows that a table lacks; what has been tuned there stays
//   update   rows that it has
//   write    both, which is also what happens without a word

using System;
using System.IO;
using System.Reflection;
using Dunefall.Content;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Tables;

Action<EditorTableUpdater>? command = args switch
{
    ["add"] => static table => table.Add(),
    ["update"] => static table => table.Update(),
    ["write"] or [] => static table => table.AddOrUpdate(),
    _ => null,
};
if (command is null)
{
    Console.Error.WriteLine("The commands are add, update and write.");
    return 2;
}

AssetFolder.Root = Path.Combine((string)AppContext.GetData("EntryPointFileDirectoryPath")!, "..", "assets");
foreach (var field in typeof(PlovexGameConfig).GetFields(BindingFlags.Instance | BindingFlags.Public))
    if (field.FieldType == typeof(string))
        field.SetValue(Plovex.gameConfig, null);
var folder = Directory.CreateTempSubdirectory("dunefall");
Launch.Begin(folder.FullName);
new GameLoop(new HeadlessPlatform()).RunFrame();
foreach (var importer in SceneManager.Active.Find<RemoteConfigs>()!.configs)
{
    string path = ShippedTables.PathOf(importer.Field), old = File.Exists(path) ? File.ReadAllText(path) : "{}";
    string table = importer.Export(old, command) + "\n";
    if (table == old)
        continue;
    File.WriteAllText(path, table);
    Console.WriteLine(Path.GetFileName(path));
}
folder.Delete(recursive: true);
return 0;
