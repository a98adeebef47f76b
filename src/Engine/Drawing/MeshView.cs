using Dunefall.Engine.Models;

namespace Dunefall.Engine.Drawing;

/// <summary>Shows a model where its object is.</summary>
public sealed class MeshView : Renderer
{
    string ownModel = "";

    /// <summary>Name of the model's file in assets/models, without ".glb".</summary>
    public string model
    {
        get => ownModel;
        set
        {
            if (ownModel == value)
                return;
            ownModel = value;
            LooksVersion++;
            ChangeBox();
        }
    }

    public override Bounds Bounds => Model.Find(model, this).Bounds.Transform(transform.LocalToWorld);

    internal override bool IsFirm => true;
}
