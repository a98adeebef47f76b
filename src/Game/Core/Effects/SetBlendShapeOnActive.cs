using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Effects;

/// <summary>Gives a thing one form while this is on and another while it is off.</summary>
public sealed class SetBlendShapeOnActive : Component
{
    public required BlendShapes target;
    public int blendShapeID;

    /// <summary>From 0 to 100.</summary>
    public float enableValue = 100;
    public float disableValue;

    /// <summary>Takes all other shapes back first.</summary>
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
