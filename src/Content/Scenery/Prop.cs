using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Contacts;

namespace Dunefall.Content.Scenery;

/// <summary>Creates things that only stand there, such as furniture, plants and posts.</summary>
public static class Prop
{
    /// <summary>Radius in metres within which a thin pole blocks the way.</summary>
    const float PoleRadius = 0.12f;

    /// <summary>Returns a thing that people can walk through.</summary>
    public static SceneObject Plain(string model, float x, float z, float yaw = 0, float scale = 1, float y = 0) =>
        new(model, new Vector3(x, y, z), yaw, scale) { new MeshView { model = model } };

    /// <summary>Returns a thing that people otherwise hold. Its model has its middle in their hand, so it is raised
    /// until it stands on the ground.</summary>
    public static SceneObject PutDown(string model, float x, float z, float yaw = 0, float scale = 1) =>
        Plain(model, x, z, yaw, scale, y: -scale * Model.Find(model).Mesh.Bounds.Min.Y);

    /// <summary>Returns the mat on which the hero stands to use a thing. The thing lies to the north of it.</summary>
    public static SceneObject FootMat(Vector2 at, float yaw = 0) => Plain("foot_mat", at.X, at.Y, yaw);

    /// <summary>Returns a round thing that blocks the way within a radius in metres.</summary>
    public static SceneObject Round(string model, float x, float z, float radius, float yaw = 0, float scale = 1,
        float y = 0) =>
        new(model, new Vector3(x, y, z), yaw, scale, layer: Layers.Wall)
        {
            new MeshView { model = model },
            new CapsuleCollider { radius = radius, height = 3 + 2 * radius, center = new Vector3(0, 1.5f, 0) },
        };

    /// <summary>Returns a thing that blocks the way with a box as large as its model.</summary>
    public static SceneObject Solid(string model, float x, float z, float yaw = 0, float scale = 1, float y = 0) =>
        new(model, new Vector3(x, y, z), yaw, scale, layer: Layers.Wall)
        {
            new MeshView { model = model }, new CreateColliderFromBounds()
        };

    /// <summary>Returns a thing that blocks the way with a box of a given size.</summary>
    public static SceneObject Block(string model, float x, float z, Vector3 size, float yaw = 0, float scale = 1,
        float y = 0) =>
        new(model, new Vector3(x, y, z), yaw, scale, layer: Layers.Wall)
        {
            new MeshView { model = model },
            new BoxCollider { size = size, center = new Vector3(0, size.Y / 2, 0) },
        };

    /// <summary>Returns an invisible post. Use it for the posts of a large model that people can otherwise walk
    /// through.</summary>
    public static SceneObject Post(float x, float z, float radius = 0.25f) =>
        new("Post", new Vector3(x, 0, z), layer: Layers.Wall)
        {
            new CapsuleCollider { radius = radius, height = 3 + 2 * radius, center = new Vector3(0, 1.5f, 0) },
        };

    /// <summary>Lets paths lead around a solid thing that appears or moves while the game is running.</summary>
    public static SceneObject Late(SceneObject thing)
    {
        float width = 2 * (thing.Get<CapsuleCollider>()?.radius ?? 0);
        thing.Add(new NavigationObstacle
        {
            size = thing.Get<BoxCollider>()?.size ?? new Vector3(width, 2, width),
            center = thing.Get<Collider>()!.center,
        });
        return thing;
    }

    /// <summary>Returns a thing that people can walk through between its posts, such as an awning. The posts are given
    /// as x and z in the model, and <paramref name="radius"/> is how thick they are.</summary>
    public static SceneObject OnPosts(string model, float x, float z, float yaw, float y, float radius,
        params ReadOnlySpan<Vector2> posts)
    {
        var thing = Plain(model, x, z, yaw, y: y);
        foreach (var post in posts)
            thing.Add(Late(Post(post.X, post.Y, radius)));
        return thing;
    }

    /// <summary>Returns a line between two poles, with cloth that moves in the wind. The model is "laundry", which
    /// blocks the way, or "bunting", below which people can walk.</summary>
    public static SceneObject Line(string model, float x, float z, float yaw = 0, float y = 0)
    {
        var line = model == "laundry"
            ? Block(model, x, z, new Vector3(3.6f, 2, 2 * PoleRadius), yaw, y: y)
            : OnPosts(model, x, z, yaw, y, PoleRadius, new(-2.1f, 0), new(2.1f, 0));
        line.Add(Plain($"{model}_cloth", 0, 0));
        return line;
    }

    /// <summary>Returns a striped awning on four poles.</summary>
    public static SceneObject Awning(float x, float z, float yaw) => OnPosts("shade", x, z, yaw, 0, PoleRadius,
        new(-1.42f, -1.1f), new(1.42f, -1.1f), new(-1.42f, 1.1f), new(1.42f, 1.1f));

    /// <summary>Returns the arch of a ruined gate.</summary>
    public static SceneObject Arch(float x, float z, float yaw) =>
        OnPosts("ruin_arch", x, z, yaw, 0, 0.35f, new(-1.45f, 0), new(1.45f, 0));

    /// <summary>Returns a lamp post. Its lantern burns when the scene is dark.</summary>
    public static SceneObject Lamp(float x, float z, float yaw = 0, float y = 0)
    {
        const float lantern = 1.92f;
        var post = Round("lamp_post", x, z, 0.2f, yaw, y: y);
        post.Add(new SceneObject("Lantern", at: new Vector3(0.5f, lantern, 0)) { new LampGlow { height = lantern } });
        return post;
    }

    /// <summary>Returns a little patch of grass, as if somebody had spilled some water there.</summary>
    public static SceneObject Oasis(float x, float z, float radius = 1.1f) => new("Oasis", at: new Vector3(x, 0, z))
    {
        new GreenRing { innerRadius = radius * 0.7f, outerRadius = radius },
        Plain("grass_1", -0.4f * radius, -0.5f * radius, yaw: x * 50),
        Plain("grass_2", 0.6f * radius, -0.2f * radius, yaw: z * 50),
        Plain("flower_1", 0.1f * radius, -0.7f * radius),
    };
}
