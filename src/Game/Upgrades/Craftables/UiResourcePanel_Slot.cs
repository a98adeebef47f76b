using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Upgrades.Craftables;

/// <summary>One line of a <see cref="UiResourcePanel"/>: an item and how many of it are missing.</summary>
public sealed class UiResourcePanel_Slot : Component
{
    const float SecondsToColour = 0.3f;

    public required Image icon;
    public required Label label;

    /// <summary>Picture of a line without an item.</summary>
    public Sprite? emptySprite;

    /// <summary>Leads the player to the item. Hidden while he has enough of it.</summary>
    public SceneObject? searchButton;

    Colour labelStartColor;

    /// <summary>The item of the line; null for an empty one.</summary>
    public CommonItem? shown { get; private set; }

    /// <summary>Picture of the line.</summary>
    public Sprite? sprite
    {
        get => icon.sprite;
        set => icon.sprite = value;
    }

    /// <summary>Number of items that are missing.</summary>
    public int count
    {
        get;
        set
        {
            field = value;
            label.text = value.ToString(CultureInfo.InvariantCulture);
        }
    }

    protected override void OnCreate() => labelStartColor = label.colour.WithAlpha(1);

    protected override void Update() => searchButton?.SetActive(
        shown is { } item && DiNodeExternal.Get<Player_FindResources>()?.CountMissing(item, count) > 0);

    /// <summary>Shows the player where to find the item.</summary>
    public void Find()
    {
        // The item may have moved to another line by the time the hero has found it.
        if (shown is { } item && DiNodeExternal.Get<Player_FindResources>() is { } search
            && GetInParents<UiResourcePanel>() is { } list)
            search.FindAndFocusResource(item, missing: () => search.CountMissing(item, list.CountOf(item)));
    }

    public void SetEmptyState()
    {
        label.sceneObject.SetActive(false);
        sprite = emptySprite;
        shown = null;
    }

    public void ContentUpdate(CommonItem item, int count)
    {
        label.sceneObject.SetActive(true);
        this.count = count;
        sprite = item.icon;
        shown = item;
    }

    /// <summary>Turns the number red.</summary>
    public void TextBounceColorRed_Play() => Recolour(new Colour(1, 0, 0));

    /// <summary>Gives the number its usual colour back.</summary>
    public void TextBounceColorRed_Stop() => Recolour(labelStartColor);

    /// <summary>Gives the number its usual colour back at once.</summary>
    public void TextBounceColor_Reset()
    {
        Tweening.KillOf(label);
        label.colour = labelStartColor;
    }

    void Recolour(Colour colour)
    {
        Tweening.KillOf(label);
        label.TweenColour(colour, SecondsToColour);
    }
}
