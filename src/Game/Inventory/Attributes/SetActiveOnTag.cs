namespace Dunefall.Game.Inventory.Attributes;

/// <summary>Shows objects while a character has all of <see cref="tags"/>, and hides them while he has all of
/// <see cref="exludeTags"/>.</summary>
public sealed class SetActiveOnTag : Component
{
    GameplayAttributes Attrs => field ??= GetInParents<GameplayAttributes>()!;

    /// <summary>Shows the objects while the character lacks at least one of <see cref="tags"/> instead.</summary>
    public bool inverse;
    public GameplayTag[] tags = [];

    /// <summary>Must contain at least one tag. Every character has "all" tags of an empty list, so the objects would
    /// never be shown.</summary>
    public required GameplayTag[] exludeTags;
    public SceneObject[] targets = [];

    protected override void OnEnable()
    {
        UpdateActivity();
        Attrs.onTagsChanged += UpdateActivity;
    }

    protected override void OnDisable()
    {
        Attrs.onTagsChanged -= UpdateActivity;
        Show(false);
    }

    public void UpdateActivity() => Show(Attrs.HasTags(tags) != inverse && !Attrs.HasTags(exludeTags));

    void Show(bool isShown)
    {
        foreach (var target in targets)
            target.SetActive(isShown);
    }
}
