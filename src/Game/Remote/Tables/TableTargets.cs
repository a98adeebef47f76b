using System;
using System.Linq;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Remote.Tables;

/// What tables can tune: assets and components.
static class TableTargets
{
    /// The key of its row.
    public static string NameOf(object target) => target switch
    {
        ConfigurationAsset asset => asset.name,
        Component component => component.sceneObject.name,
        _ => "",
    };

    /// With filters only what stands on an object that has one of these components.
    public static T[] InScene<T>(Type[] filters) where T : class =>
        [.. SceneManager.FindAll<T>().Where(one => filters is [] || Array.Exists(filters, type => ((Component)(object)one).sceneObject.Components.Any(type.IsInstanceOfType)))];
}
