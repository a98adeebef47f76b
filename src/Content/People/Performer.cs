using System.Linq;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;

namespace Dunefall.Content.People;

/// <summary>A person or an animal that repeats one animation, in galleries and in views that the player only looks
/// at.</summary>
static class Performer
{
    /// <summary>Seconds between two performances of an animation that doesn't loop.</summary>
    const float PauseSeconds = 0.35f;

    /// <summary>Returns the hero or a villager, as tall as in the game, with things on his bones such as a tool in his
    /// hand.</summary>
    public static SceneObject Create(string model, string clip, Vector3 at, float yaw,
        params (string Model, string Bone)[] things) =>
        Create(model, "people_clips", "idle_villager", clip, at, yaw, SizeOf(model), things);

    public static SceneObject Animal(string model, string clip, Vector3 at, float yaw) =>
        Create(model, model, clip, clip, at, yaw, Vector3.One);

    static SceneObject Create(
        string model, string clips, string rest, string clip,
        Vector3 at, float yaw, Vector3 size, params (string Model, string Bone)[] things)
    {
        var person = new SceneObject(clip, at, yaw)
        {
            new Animator { controller = Endlessly(clips, clip, rest) },
            new PeopleView { model = model },
            new BlobShadow(),
        };
        person.transform.LocalScale = size;
        foreach (var (thing, bone) in things)
            person.Add(new SceneObject(thing)
            {
                new BoneFollower { bone = bone }, new MeshView { model = thing, isStatic = false }
            });
        return person;
    }

    static Vector3 SizeOf(string model) =>
        Manner.All.FirstOrDefault(one => one.Model == model)?.size ?? new Vector3(Hero.Size);

    /// <summary>Returns animations that repeat one clip for ever. After a clip that doesn't loop there is a short
    /// pause.</summary>
    static AnimatorController Endlessly(string clips, string clip, string rest) => new(clips)
    {
        layers =
        [
            new AnimatorLayer("Body")
            {
                states =
                [
                    new("Show", clip) { transitions = Model.Find(clips).Clips[clip].IsLooping ? [] : [new("Pause")] },
                    new("Pause", rest) { transitions = [new("Show") { exitTime = PauseSeconds }] },
                ],
            },
        ],
    };
}
