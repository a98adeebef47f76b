using Dunefall.Engine.Drawing;

namespace Dunefall.Game.Spare.Core.Effects;

/// <summary>Sets a blend shape of a mesh to one weight while this component is enabled, and to another while it is
/// disabled.</summary>
public sealed class SetBlendShapeOnActive : Component
{
    public required BlendShapes target;
    public int blendShapeID;

    /// <summary>Weight while the component is enabled, from 0 to 100.</summary>
    public float enableValue = 100;
    public float disableValue;

    /// <summary>Sets all other blend shapes to 0 first.</summary>
    public bool resetBlendShapes;

    protected override void OnEnable() => Set(enableValue);
    protected override void OnDisable() => Set(disableValue);

    void Set(float weight)
    {
        if (resetBlendShapes)
            target.ResetWeights();
        target.SetWeight(blendShapeID, weight);
    }
}
