using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Giving;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Crafting;

/// <summary>A craft table in the world. When the hero comes near, a button appears that opens its screen. If the player
/// needs something that can be made here, the search for it leads him to the table.</summary>
public sealed class CraftTable : Component, IReach
{
    UICraftTable Table => field ??= UIManager.GetModule<UICraftTable>()!;
    Transform Hero => field ??= DiNodeExternal.Get<PlayerRoot>()!.transform;

    public required ResourceFinder ResourceFinder;

    /// <summary>Area in which the hero has to stand. While it is switched off, the table can't be used.</summary>
    public required BoxCollider place;

    /// <summary>Lies where the hero has to stand, as long as the table can be used.</summary>
    public required SceneObject mat;

    /// <summary>The panel with the button that opens the craft table's screen.</summary>
    public required UIPanel panel;

    /// <summary>Where the hero stands to use the table; null while he can't.</summary>
    public Place? Spot => place.Enabled ? new(transform, place.transform.Position, this) : null;

    /// <summary>True while the hero stands at the table and sees by its tick that something is ready.</summary>
    internal bool IsReadySeen => IsHeroThere && Hero.Get<Player_Halt>() is { Stands: true }
        && GetInChildren<UIWorldCraftTableProcess>() is { IsTickSeen: true };

    bool IsHeroThere => place.Enabled && place.Contains(Hero.Position);

    bool IReach.CanActFrom(Vector3 point) => place.Contains(point);
    bool IReach.EndsWay => false;

    protected override void OnCreate()
    {
        ResourceFinder.spot = () => Spot;
        Table.CraftTables.Add(this);
        ResourceFinder.maker = Table;
        ResourceFinder.stock = Table.CountReady;
        Table.UpdateSlots();
    }

    protected override void Update()
    {
        mat.SetActive(place.Enabled);
        if (IsHeroThere && !panel.IsShowed)
            panel.Show();
        else if (!IsHeroThere && panel.IsShowed)
            panel.Hide();
    }

    public void Show() => Table.Show();

    internal void SetProduct(InventoryElement item, bool canBeMade)
    {
        if (canBeMade)
            ResourceFinder.AddItem(item);
        else
            ResourceFinder.RemoveItem(item);
    }
}
