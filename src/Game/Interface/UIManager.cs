using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core;

namespace Dunefall.Game.Interface;

/// <summary>Gives access to every screen below the scene's main canvas, on which it sits:
/// <c>UIManager.GetModule&lt;UIGame&gt;()</c>. Screens created after the start of the scene aren't found.</summary>
[ExecutionOrder(Turn.Foundations)]
public sealed class UIManager : Component
{
    UIElement[] modules = [];

    static UIManager() => ProcessState.OnReset(() => instance = null);

    public static UIManager? instance { get; set; }

    public Canvas mainCanvas => Get<Canvas>()!;
    public RectTransform mainCanvasRect => (RectTransform)transform;

    /// <summary>Destroys this object with all its screens if the scene already has a <see cref="UIManager"/>.</summary>
    protected override void OnCreate()
    {
        if (instance != null)
        {
            sceneObject.Destroy();
            return;
        }
        instance = this;
        modules = GetAllInChildren<UIElement>(includeInactive: true).ToArray();
    }

    public static UIManager? GetInstance() => instance;

    /// <summary>Returns the first screen of this class or a derived one, or null if there is none or no interface
    /// exists.</summary>
    public static T? GetModule<T>() where T : UIElement => instance == null ? null : instance!.GetModuleDirect<T>();
    public static T? GetModule<T>(string moduleName) where T : UIElement =>
        instance == null ? null : instance!.GetModuleDirect<T>(moduleName);

    public T? GetModuleDirect<T>() where T : UIElement
    {
        foreach (var module in modules)
            if (module is T found && !found.IsDestroyed)
                return found;
        return null;
    }

    /// <summary>Returns the screen whose scene object has exactly this name.</summary>
    public T? GetModuleDirect<T>(string moduleName) where T : UIElement
    {
        foreach (var module in modules)
            if (module is T found && !found.IsDestroyed && found.sceneObject.name == moduleName)
                return found;
        return null;
    }

    public List<T> GetModulesDirect<T>() where T : UIElement
    {
        var found = new List<T>();
        foreach (var module in modules)
            if (module is T one && !one.IsDestroyed)
                found.Add(one);
        return found;
    }
}
