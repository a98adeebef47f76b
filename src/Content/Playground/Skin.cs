using System.Linq;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Models;
using Dunefall.Game.Motion.Wearing;
using Dunefall.Game.Spare.Interface.Previews;

namespace Dunefall.Content.Playground;

/// <summary>An entry of the wardrobe: a person, a hat or a thing.</summary>
sealed class Skin(ISkinType type, string model, bool isUnlocked, Func<SceneObject> preview) : ISkin
{
    readonly Template template = new(model, preview);

    public bool IsUnlocked { get; private set; } = isUnlocked;

    public static Skin Person(string model, string clip) =>
        new(ISkinType.character, model, isUnlocked: true, () => new SceneObject
    {
        new Animator
        {
            controller = new AnimatorController("people_clips")
            {
                layers = [new AnimatorLayer("Body") { states = [new(clip, clip)] }]
            }
        },
        new PeopleView { model = model }, new BlobShadow(),
    });

    /// <summary>Makes a hat that fits on everybody's head.</summary>
    public static Skin Hat(string model, float height, float size = 1, bool isUnlocked = true) =>
        new(ISkinType.wear, model, isUnlocked, () =>
    {
        string worn = model + " on a head";
        Model.FindOrMake(worn, () => OnHead(Model.Find(model).Mesh, worn, height, size));
        return new SceneObject
        {
            new PeopleView { model = worn, hiddenParts = [] }, new Equipmentizer(), new SkinnedWearPreview()
        };
    });

    public static Skin Thing(string model, float size, bool isUnlocked = true) =>
        new(ISkinType.item, model, isUnlocked, () => new SceneObject
    {
        new SceneObject("Shape", scale: size) { new MeshView { model = model, isStatic = false } },
    });

    public ISkinType GetSkinType() => type;
    public void UnlockSkin(bool unlock) => IsUnlocked = unlock;
    public string GetName() => model;
    public Sprite GetIcon() => Sprite.Icon(model);
    public IReadOnlyList<string>? GetWearAlphaMask() => null;
    public Sprite GetProgressIcon() => GetIcon();
    public SceneObject InstantiatePreview() => template.Compose();
    public Template GetPreview() => template;
    public Template GetTemplate() => template;
    public T GetAdditionalData<T>(int dataIndex) => default!;

    static Mesh OnHead(Mesh thing, string name, float height, float size)
    {
        var skeleton = Model.Find("hero").Skeleton;
        var head = new BoneWeight((byte)skeleton.Find("head"), 0, 0);
        return new Mesh
        {
            name = name, positions = [.. thing.positions.Select(point => point * size + new Vector3(0, height, 0))],
            normals = thing.normals,
            triangles = thing.triangles, colours = thing.colours,
            skeleton = skeleton, weights = [.. thing.positions.Select(_ => head)],
        };
    }
}
