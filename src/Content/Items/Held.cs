using Dunefall.Content.Effects;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Content.Items;

/// <summary>Things that people hold while they do something. The hero can't own them.</summary>
public static class Held
{
    public static readonly EquipmentItem
        Bottle = New("bottle"),
        Bowl = New("bowl"),
        Ladle = New("ladle"),
        Wrench = New("wrench"),
        Pickaxe = New("pickaxe_2"),
            Hammer = New("hammer"),
        Broom = New("broom"),
        Drum = New("drum"),
        Stick = New("stick"),
        Basket = New("basket"),
        CornBasket = New("basket_corn"),
        Extinguisher = New("extinguisher", Spraying);

    /// <summary>Composes the fire extinguisher, which sprays foam for as long as somebody holds it.</summary>
    static Template Spraying => new("extinguisher", static () =>
    {
        var horn = new SceneObject("Horn", at: new Vector3(0, -0.12f, 0.58f))
        {
            new ParticleEffect { kind = EffectList.Foam, loop = true }
        };
        horn.transform.LocalRotation = Angles.Look(new Vector3(-0.15f, 0.15f, 1));
        return new SceneObject
        {
            new EquipView(), new MeshView { model = "extinguisher", isStatic = false }, horn
        };
    });

    static EquipmentItem New(string model, Template? view = null) => new()
    {
        name = "Held " + model, type = EquipmentItemType.Tool,
        tiers = [view is null ? Tool.Tier(model) : Tool.Tier(model, view)],
    };
}
