using System;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Zones;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Core.Levels;

/// Stands above everything in a game scene that rules look for, and lists it by kind. A list is gathered when it is
/// first asked for and doesn't change afterwards.
[ExecutionOrder(-100)]
public sealed class World : Component
{
    Component[]? allBehaviours;
    UpgradePanel[]? allPanels;
    ExtractableResource[]? allResources, allChests;

    /// Whether the next start of the game begins in the scene that is being played.
    public bool isSaveScene = true;

    /// How closed quarters look here, when it isn't as everywhere.
    public ZoneGameplayConfig? zoneGameplayConfig;

    static World() => ProcessState.OnReset(() => actualWorld = null);

    public static World? actualWorld { get; private set; }

    /// Everything that can be mined, also what is still hidden.
    public ExtractableResource[] extractableResources => allResources ??= [.. GetAllInChildren<ExtractableResource>(includeInactive: true)];
    public ExtractableResource[] chests => allChests ??= Array.FindAll(extractableResources, static r => r.resourceType == ResourceType.Chest);

    public UpgradePanel[] UpgradePanels => allPanels ??= [.. GetAllInChildren<UpgradePanel>(includeInactive: true)];

    /// Every component that isn't the engine's own.
    public Component[] AllBehaviours => allBehaviours ??= [.. GetAllInChildren<Component>(includeInactive: true).FindAll(IsScript)];

    protected override void OnCreate()
    {
        actualWorld = this;
        if (!isSaveScene)
            return;
        User.GetData().onDataSaved -= SaveScene;
        User.GetData().onDataSaved += SaveScene;
    }

    /// Outlives the scene that began it.
    static void SaveScene() => SceneLoadUtility.SaveScene(SceneLoadUtility.GetSceneName());

    static bool IsScript(Component component) => component.GetType().Assembly != typeof(Component).Assembly;
}
