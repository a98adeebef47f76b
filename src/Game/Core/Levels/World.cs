using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Core.Levels;

/// <summary>Lists the components of a game scene by type: everything that rules look for stands below this object. A
/// list is made when it is first needed and doesn't change afterwards. Other folders name such lists in extension
/// properties, for example <c>World.chests</c>.</summary>
[ExecutionOrder(Turn.World)]
public sealed class World : Component
{
    readonly Dictionary<Type, Array> lists = [];
    Component[]? allBehaviours;

    /// <summary>True if the next start of the game begins in this scene.</summary>
    public bool isSaveScene = true;

    /// <summary>Settings for the areas of this scene that are still closed. Null uses the game's common
    /// settings.</summary>
    public ConfigurationAsset? zoneGameplayConfig;

    static World() => ProcessState.OnReset(() => actualWorld = null);

    public static World? actualWorld { get; private set; }

    /// <summary>All components below this object, except those that belong to the engine.</summary>
    public Component[] AllBehaviours =>
        allBehaviours ??= [.. GetAllInChildren<Component>(includeInactive: true).FindAll(IsScript)];

    protected override void OnCreate()
    {
        actualWorld = this;
        if (!isSaveScene)
            return;
        // Goes on after this scene has ended, so the next one must not add it again.
        User.GetData().onDataSaved -= SceneLoadUtility.SaveScene;
        User.GetData().onDataSaved += SceneLoadUtility.SaveScene;
    }

    /// <summary>Returns all components of this type, including those on objects that are switched off.</summary>
    public T[] All<T>() where T : class
    {
        if (!lists.TryGetValue(typeof(T), out var list))
            lists[typeof(T)] = list = GetAllInChildren<T>(includeInactive: true).ToArray();
        return (T[])list;
    }

    /// <summary>Returns those components of this type whose objects are switched on at the moment.</summary>
    public T[] AllActive<T>() where T : Component =>
        Array.FindAll(All<T>(), static one => one != null && one.sceneObject.IsActive);

    static bool IsScript(Component component) => component.GetType().Assembly != typeof(Component).Assembly;
}
