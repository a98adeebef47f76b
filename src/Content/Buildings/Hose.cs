using Dunefall.Content.Configuration;
using Dunefall.Content.Recipes;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Buildings;

/// <summary>A hose on the ground. It is a building that costs nothing: its pump lays it. Swellings run along the hose
/// to show the water inside.</summary>
static class Hose
{
    const int DropCount = 5;
    const float SecondsPerMetre = 0.3f;
    const float SecondsBetweenDrops = 0.75f;
    const float SecondsBetweenPieces = 0.07f;

    /// <summary>Composes the hose. With " Panel" added, the name is also the key of its level in the save.</summary>
    public static SceneObject Along(string name, params Vector3[] corners)
    {
        var pieces = new SceneObject("Pieces", active: false);
        var points = new SceneObject("Way");
        var water = new SceneObject("Water") { points };
        var drops = new Transform[DropCount];
        for (int i = 0; i < corners.Length; i++)
        {
            points.Add(new SceneObject("Point", at: corners[i]));
            if (i > 0)
                pieces.Add(Piece(corners[i - 1], corners[i]));
        }
        for (int i = 0; i < DropCount; i++)
            water.Add((drops[i] = new SceneObject("Drop")
            {
                new MeshView { model = "hose_drop", isStatic = false }
            }.transform).sceneObject);
        water.Add(new PipeAnimation
        {
            moveObj = drops, pointsParent = points.transform, speed = SecondsPerMetre, delay = SecondsBetweenDrops
        });
        var level = new UpgradePanel { Settings = { labelLocalizationKey = Texts.Key("build", "Pipe") } };
        var look = new UpgradableItem
        {
            isDestroyOldLevels = false,
            upgradeLevels =
            [
                new()
                {
                    levelObject = pieces, typeShow = UpgradeLevel.TypeShow.Childs, delayStep = SecondsBetweenPieces,
                },
            ],
        };
        var hose = new Building
        {
            recipe = new() { name = name, levels = [Recipe.Level(0)] }, nameBuilding = "Pipe",
            icon = Sprite.Icon("hose"),
            upgradePanel = level, upgradeItem = look,
            interactZone = water, interactiveZoneShowType = InteractiveZoneShowType.All, builtZone = new(),
        };
        return new SceneObject(name)
        {
            hose, look, pieces, water, new SceneObject(name + " Panel") { level },
            new TemplateSaveKeysContainer { keys = { [hose] = name, [level] = name + " Panel" } },
        };
    }

    static SceneObject Piece(Vector3 from, Vector3 to)
    {
        var piece = new SceneObject("Piece", at: (from + to) / 2) { new MeshView { model = "hose" } };
        piece.transform.LocalRotation = Angles.Look(to - from);
        piece.transform.LocalScale = new Vector3(1, 1, Vector3.Distance(from, to));
        return piece;
    }
}
