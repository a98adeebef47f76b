using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Pools;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Inventory.Items;

/// <summary>An item that the hero gathers, carries and spends, such as wood, water or coins.</summary>
public sealed class CommonItem : InventoryElement
{
    public Sprite? icon;
    public string displayName = "";
    public string localizationKey = "";
    public int maxStackCount = 64;

    /// <summary>Sounds of a piece that is thrown on a pile.</summary>
    public List<AudioClip> throwSounds = [];

    /// <summary>Objects that show the item in the world: on the ground, in flight, or on a pile ("cargo").</summary>
    public AttachedTemplates attachedTemplates = [];
    public List<OptionalData> optionalDataArray = [];

    public override int MaxStackCount => maxStackCount;
    public override Sprite? DefaultIcon => icon;
    public override string GetLocalizedName() =>
        LocalizationConfig.GetLocalizationFromKey(localizationKey, displayName);

    /// <summary>Creates pieces that the hero can pick up. They appear at the origin of the world, and the caller moves
    /// them to their place. Returns null if the item can't lie on the ground.</summary>
    public SceneObject? CreatePickUpObject(int amount)
    {
        var pickUp = Create<IPickUpResource>();
        if (pickUp is null)
            return null;
        pickUp.Get<IPickUpResource>()!.resourceAmount = amount;
        pickUp.SetActive(true);
        return pickUp;
    }

    /// <summary>Creates a piece that is only for show, for example while it flies to a building.</summary>
    public SceneObject? CreateViewObject()
    {
        var view = Create<IResourceView>();
        view?.SetActive(true);
        return view;
    }

    public Template? GetTemplate(string key) => attachedTemplates.GetTemplate(key);

    public bool FindAttachedTemplate<T>([NotNullWhen(true)] out Template? template) where T : class =>
        attachedTemplates.FindAttachedTemplate<T>(out template);

    public bool FindAttachedTemplate<T>(string key, [NotNullWhen(true)] out Template? template) where T : class =>
        attachedTemplates.FindAttachedTemplate<T>(key, out template);

    /// <summary>Finds the first optional detail that is of this class or holds a value of it.</summary>
    public bool TryFindVariable<T>(out T? value) => OptionalData.TryFindVariable(optionalDataArray, null, out value);
    public bool TryFindVariable<T>(string key, out T? value) =>
        OptionalData.TryFindVariable(optionalDataArray, key, out value);

    /// <summary>Logs an error if the item has no name that the player could read.</summary>
    public void ValidateDisplayName(EngineObject? context = null)
    {
        if (displayName == "")
            Log.Error($"{name} has no displayNameWithoutLocalization, so the player reads no name", context);
    }

    SceneObject? Create<T>() where T : class
    {
        if (!FindAttachedTemplate<T>(out var template))
            return null;
        var one = PoolService.Instantiate(template, Vector3.Zero, Quaternion.Identity);
        one.transform.LocalScale = Vector3.One;
        return one;
    }
}
