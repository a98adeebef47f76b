using System.Numerics;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Engine.Drawing;

/// Shows a model at the place of its object.
public sealed class MeshView : Renderer
{
    string ownModel = "";

    /// The name of the file in assets/models, without its ending.
    public string model
    {
        get => ownModel;
        set
        {
            if (ownModel == value)
                return;
            ownModel = value;
            LooksVersion++;
        }
    }

    public override Bounds Bounds => new Bounds(new Vector3(0, 0.5f, 0), new Vector3(0.5f)).Transform(transform.LocalToWorld);
}
