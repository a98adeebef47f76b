using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Spare.Core.Culling;

namespace Dunefall.Content.Playground;

/// <summary>Two owls that only move while the camera doesn't see them. When the player comes back, one sits on another
/// post and the other has turned around.</summary>
static class Owls
{
    const float PostSize = 1.5f;
    const float PostMetres = 0.73f * PostSize;

    static readonly Vector3[] posts =
        [new(-1.1f, PostMetres, 0), new(0, PostMetres, 0.5f), new(1.1f, PostMetres, -0.1f)];

    public static SceneObject Compose(float x, float z)
    {
        SceneObject restless = Owl(posts[0]);
        SceneObject curious = Owl(posts[1]);
        int seat = 0;
        restless.Add(
            new CullGroup { bounds = new Bounds(new Vector3(0, 0.3f, 0), new Vector3(0.4f)) },
            new Prank(() => restless.transform.LocalPosition = posts[seat = 2 - seat]));
        curious.Add(new RendererCullGroup(),
            new Prank(() => curious.transform.LocalEulerAngles += new Vector3(0, GameRandom.Range(60, 300), 0)));
        var place = new SceneObject("Owls", at: new Vector3(x, 0, z)) { restless, curious };
        foreach (var post in posts)
            place.Add(Prop.Round("site_peg", post.X, post.Z, 0.15f, scale: PostSize));
        return place;
    }

    static SceneObject Owl(Vector3 at) => new("Owl", at) { new MeshView { model = "owl", isStatic = false } };

    /// <summary>Plays a prank when its object is switched off, which happens when it leaves the camera's
    /// view.</summary>
    sealed class Prank(Action play) : Component
    {
        protected override void OnDisable() => play();
    }
}
