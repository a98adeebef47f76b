using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Inventory.Attributes;

/// <summary>Shows things while a character has all of some tags, and hides them while he has all of some
/// others.</summary>
public sealed class SetActiveOnTag : Component
{
    GameplayAttributes attrs = null!;

    /// <summary>Shows them while he lacks a tag.</summary>
    public bool inverse;
    public GameplayTag[] tags = [];

    /// <summary>At least one: of none, everybody has all.</summary>
    public required GameplayTag[] exludeTags;
    public SceneObject[] targets = [];

    protected override void OnCreate() => attrs = GetInParents<GameplayAttributes>()!;

    protected override void OnEnable()
    {
        UpdateActivity();
        attrs.onTagsChanged += UpdateActivity;
    }

    protected override void OnDisable()
    {
        attrs.onTagsChanged -= UpdateActivity;
        Show(false);
    }

    public void UpdateActivity() => Show(attrs.HasTags(tags) != inverse && !attrs.HasTags(exludeTags));

    void Show(bool isShown)
    {
        foreach (var target in targets)
            target.SetActive(isShown);
    }
}
