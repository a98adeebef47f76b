using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Player.Mining;

/// <summary>The pieces of an <see cref="ExtractableResource"/>, in the order in which they break. Each stands for an
/// equal share of the resource's health.</summary>
sealed class ResourceSteps
{
    /// <summary>Damage from which a piece counts as broken. It is below 1 because of rounding errors.</summary>
    const float Broken = 0.9999f;

    const float SecondsUntilHidden = 0.35f;

    readonly List<ExtractableResource_Step> pieces = [];

    public int Count => pieces.Count;

    public ExtractableResource_Step this[int id] => pieces[id];

    public ExtractableResource_Step? FirstWhole
    {
        get
        {
            foreach (var piece in pieces)
                if (!piece.IsDestructed())
                    return piece;
            return null;
        }
    }

    public bool IsAnySeen => pieces.Exists(static piece => piece.sceneObject.IsActive);

    public Vector3 PlaceOf(int id) =>
        pieces[id].Get<MeshView>() is { } mesh ? mesh.Bounds.Center : pieces[id].transform.Position;

    public void Collect(Transform parent)
    {
        foreach (var child in parent.Children)
            pieces.Add(child.Get<ExtractableResource_Step>()
                ?? child.sceneObject.AddComponent<ExtractableResource_Step>());
    }

    /// <summary>Restores all pieces.</summary>
    public void Mend()
    {
        foreach (var piece in pieces)
        {
            piece.sceneObject.SetActive(true);
            piece.HealthReset();
        }
    }

    /// <summary>Breaks the pieces that stand for the lost share of the health (0 to 1). If <paramref name="slowly"/> is
    /// true, they stay visible for a moment.</summary>
    public void Break(float lost, bool slowly, Action<int>? onBreak)
    {
        for (int i = 0; i < pieces.Count; i++)
        {
            var piece = pieces[i];
            if (piece.IsDestructed())
                continue;
            float progress = Math.Clamp(lost * pieces.Count - i, 0, 1);
            piece.Blow(progress >= Broken ? 1 : progress);
            if (!piece.IsDestructed())
                continue;
            if (slowly)
                Tweening.CallAfter(SecondsUntilHidden, () => piece.sceneObject.SetActive(false));
            else
                piece.sceneObject.SetActive(false);
            onBreak?.Invoke(i);
        }
    }
}
