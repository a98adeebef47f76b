namespace Dunefall.Game.Inventory.Attributes;

/// <summary>The tags of a character. They are counted: a tag that two features have added stays until both have removed
/// it.</summary>
public sealed partial class GameplayAttributes
{
    public readonly record struct TagItem(GameplayTag tag, bool enabled = true)
    {
        public static implicit operator TagItem(GameplayTag tag) => new(tag);
    }

    readonly Dictionary<GameplayTag, int> tags = [];
    bool tagsDirty;

    /// <summary>Tags that the character has from the start.</summary>
    public TagItem[] passiveTags = [];

    /// <summary>Raised at once when a tag appears or disappears.</summary>
    public event Action? onTagsChanged;

    /// <summary>Raised at most once per frame, however many tags have appeared or disappeared.</summary>
    public event Action? onTagsChangedDeffered;

    public void AddTag(GameplayTag tag)
    {
        int count = tags[tag] = tags.GetValueOrDefault(tag) + 1;
        if (count == 1)
            NoteChange();
    }

    /// <summary>Removes a tag that the caller has added before. Otherwise the tag's count falls below zero, and the
    /// next addition has no effect.</summary>
    public void RemoveTag(GameplayTag tag)
    {
        int count = tags[tag] = tags.GetValueOrDefault(tag) - 1;
        if (count == 0)
            NoteChange();
    }

    public bool HasTag(GameplayTag tag) => tags.GetValueOrDefault(tag) > 0;

    /// <summary>Returns true if the character has all of these tags.</summary>
    public bool HasTags(GameplayTag[] wanted)
    {
        foreach (var tag in wanted)
            if (!HasTag(tag))
                return false;
        return true;
    }

    public bool IsIncludedTags(GameplayTag[] wanted) => HasTags(wanted);

    /// <summary>Returns true if the character has none of these tags.</summary>
    public bool IsExcludedTags(GameplayTag[] unwanted)
    {
        foreach (var tag in unwanted)
            if (HasTag(tag))
                return false;
        return true;
    }

    public void Debug_AddTag(GameplayTag tag) => AddTag(tag);
    public void Debug_RemoveTag(GameplayTag tag) => RemoveTag(tag);

    void NoteChange()
    {
        tagsDirty = true;
        onTagsChanged?.Invoke();
    }

    void ReportTags()
    {
        if (!tagsDirty)
            return;
        tagsDirty = false;
        onTagsChangedDeffered?.Invoke();
    }
}
