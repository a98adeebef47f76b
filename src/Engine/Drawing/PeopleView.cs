using Dunefall.Engine.Animation;
using Dunefall.Engine.Models;

namespace Dunefall.Engine.Drawing;

/// <summary>Shows a person whose pose comes from the animator on the same object or above.</summary>
public sealed class PeopleView : Renderer
{
    Animator? animator;
    PeopleView? wearer;

    public string model = "hero";

    /// <summary>Meshes of the model that are hidden now, such as the hose between backpack and nozzle.</summary>
    public List<string> hiddenParts = ["hose"];

    public PeopleView() => isStatic = false;

    /// <summary>Current pose; null without an animator, and then the person stands at rest.</summary>
    public Pose? Pose
    {
        get
        {
            if (wearer != null)
                return wearer.Pose;
            return animator == null ? null : animator.Pose;
        }
    }

    /// <summary>Matrix of the place where the person stands. Clothes use that of the person who wears them.</summary>
    public Matrix4x4 Place => (wearer != null ? wearer : this).transform.LocalToWorld;

    /// <summary>Makes clothes move with the person who wears them.</summary>
    public void MoveWith(PeopleView person) => wearer = person;

    /// <summary>Writes where the vertices of the first mesh are now, relative to the object.</summary>
    public void Bake(Span<Vector3> positions, Span<Vector3> normals)
    {
        var mesh = Model.Find(model, this).Mesh;
        PeopleSkinning.Write(mesh, Pose ?? new Pose(mesh.skeleton ?? Skeleton.None), Matrix4x4.Identity,
            positions, normals);
    }

    /// <summary>A box that is large enough for every gesture.</summary>
    public override Bounds Bounds => new Bounds(new Vector3(0, 1.1f, 0), new Vector3(1, 1.2f, 1)).Transform(Place);

    protected override void OnEnable()
    {
        base.OnEnable();
        animator = GetInParents<Animator>(includeInactive: true);
    }
}
