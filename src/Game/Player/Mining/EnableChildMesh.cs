using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Player.Mining;

/// <summary>Gives a resource another look with each piece it loses, by showing one of the meshes below this object
/// after the other. Connect both handlers: <c>resource.OnStepEnd += look.OnStepDestructed; resource.OnReset +=
/// look.OnReset;</c></summary>
public sealed class EnableChildMesh : Component
{
    /// <summary>Wait until the save has told whether the resource is felled.</summary>
    const float SecondsUntilKnown = 0.5f;
    const float GrowSeconds = 0.35f;

    List<MeshView> renderers = [];
    ExtractableResource Resource => field ??= GetInParents<ExtractableResource>(includeInactive: true)!;

    /// <summary>Shows the last mesh as the remains of a felled resource.</summary>
    public bool dontDisableLast;

    protected override void OnCreate()
    {
        renderers = GetAllInChildren<MeshView>(includeInactive: true);
        foreach (var renderer in renderers)
            renderer.sceneObject.SetActive(true);
        Show(dontDisableLast ? -1 : 0);
    }

    protected override void OnStart()
    {
        if (dontDisableLast)
            Tweening.CallAfter(SecondsUntilKnown, ShowWhatIsLeft);
        else if (Resource.GetFirstAliveStep() is { } next)
            Show(next.GetIndex());
    }

    public void OnStepDestructed(SceneObject go) => Show(go.transform.SiblingIndex + 1);

    public void OnReset()
    {
        sceneObject.SetActive(true);
        transform.LocalScale = Vector3.Zero;
        transform.TweenScale(1, GrowSeconds);
        foreach (var renderer in renderers)
            renderer.Enabled = true;
    }

    void ShowWhatIsLeft()
    {
        if (IsDestroyed || renderers.Count == 0)
            return;
        Log.Message(Resource.IsDestructed ? "The last stage is shown" : "The first stage is shown", this);
        renderers[Resource.IsDestructed ? ^1 : 0].Enabled = true;
    }

    void Show(int index)
    {
        for (int i = 0; i < renderers.Count; i++)
            renderers[i].Enabled = i == index;
    }
}
