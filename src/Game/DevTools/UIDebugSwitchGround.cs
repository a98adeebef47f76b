using Dunefall.Engine.Drawing;

namespace Dunefall.Game.DevTools;

/// <summary>Tries out other colours for the floor of a scene.</summary>
public sealed class UIDebugSwitchGround : Component
{
    const string FloorTag = "Floor";

    readonly List<Renderer> renderers = [];
    int num;

    public required IReadOnlyList<Colour> materials;

    protected override void OnStart()
    {
        foreach (var one in SceneManager.FindAll<Renderer>())
            if (one.sceneObject.tag == FloorTag)
                renderers.Add(one);
    }

    public void SwitchMaterial()
    {
        num = (num + 1) % materials.Count;
        foreach (var one in renderers)
            one.tint = materials[num];
    }
}
