using Dunefall.Content.Configuration;
using Dunefall.Content.Items;
using Dunefall.Content.Sounds;
using Dunefall.Content.Store;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Start;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Reports;

namespace Dunefall.Content;

/// <summary>Puts together what every scene of the game needs, whether or not the hero is there: start, saving, tables,
/// sounds, the shop and the reports about money.</summary>
static class EveryScene
{
    /// <summary>Returns all objects of the scene. <paramref name="own"/> are those that only this scene has, and
    /// <paramref name="references"/> name what others may look up among them.</summary>
    /// <param name="place">Everything that the game's rules search for, with a <see cref="World"/> at the top.</param>
    /// <param name="saveKey">Name of the scene's part in the save. If it is empty, the name of the scene.</param>
    public static IReadOnlyList<SceneObject> Compose(SceneObject place, SceneObject cameras, SceneObject screens,
        SceneObject[] own, DependencySerialized[] references, string saveKey = "")
    {
        var save = new SaveService { saveKey = saveKey };
        var saveKeys = new SceneSaveKeysContainer();
        var level = Levels.Compose(out var levels);
        var moneys = new PlovexMoneyLogging();
        var handler = cameras.Get<CameraHandler>()!;
        return
        [
            new SceneObject("Start") { new AppInit(), new PhysicsUpdateRate() },
            level,
            Tables.Compose(),
            cameras,
            screens,
            SoundList.Player.Compose(),
            Music.Template.Compose(),
            InterfaceSounds.Compose(),
            place,
            .. own,
            ShopServices.Compose(screens),
            new SceneObject("Money Reports") { moneys },
            // The registry comes after everything above, so that those objects can still find each other when the scene
            // ends.
            new SceneObject("Registry")
            {
                new DiNodeExternal
                {
                    references =
                    [
                        save, saveKeys, levels, moneys, place.Get<World>(), Item.Root, handler,
                        cameras.GetInChildren<TransformFollower>(includeInactive: true),
                        new(handler.mainCamera, "main-camera"),
                        screens.GetInChildren<UIManager>(includeInactive: true),
                        .. references,
                    ],
                },
            },
            new SceneObject("Save") { save, saveKeys },
        ];
    }
}
