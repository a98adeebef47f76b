/*
 * Adds a stage to the active scene from its template, while the base class gets the database, loop
 * type and start setting from the overrides here.
 */
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Levels;

namespace Dunefall.Game.Spare.Core.Levels;

/// <summary>Loads stages that are templates, and adds them to the running scene.</summary>
public sealed class TemplateLevelLoader : StageLoader
{
    const string Folder = "Resources";
    const string Ending = ".template";

    public required TemplateLevelsDatabase stagesDatabase;
    public bool loadAtCreation;

    private protected override LevelsDatabase? Database => stagesDatabase;
    private protected override LevelsDatabase.LoopRepeatType LoopType => stagesDatabase.loopType;
    private protected override bool LoadsAtOnce => loadAtCreation;

    private protected override void Place(LevelData stage)
    {
        // Resources.Load gets a path below the folder and without the ending:
        // "Assets/Resources/Levels/One.template" becomes "Levels/One". If the folder isn't in the
        // path, IndexOf gives -1, and Math.Max turns that into 0 so that the slice keeps the whole
        // path.
        string path = ((TemplateLevelData)stage).templatePath;
        path = path[Math.Max(0, path.IndexOf(Folder, StringComparison.Ordinal))..].Replace(Folder + "/", "")
            .Replace(Ending, "");
        Log.Message($"The stage \"{path}\" is built");
        if (Resources.Load<Template>(path) is not { } template)
        {
            Log.Error($"There is no stage \"{path}\", so the level stays empty", this);
            return;
        }
        var placed = template.Compose();
        placed.name = template.Name;
        SceneManager.Active.Add(placed);
    }
}
