using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Models;

namespace Dunefall.Engine.Drawing;

/// Shows a model at the place of its object.
public sealed class MeshView : Renderer
{
    string ownModel = "";
    Bounds bounds;
    (int pose, int looks) measured = (-1, -1);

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

    public override Bounds Bounds
    {
        get
        {
            if (measured != (transform.Version, LooksVersion))
            {
                measured = (transform.Version, LooksVersion);
                bounds = Model.Find(model, this).Bounds.Transform(transform.LocalToWorld);
            }
            return bounds;
        }
    }
}
