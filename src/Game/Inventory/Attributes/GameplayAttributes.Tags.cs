using System;
using System.Collections.Generic;

namespace Dunefall.Game.Inventory.Attributes;

/// <summary>Tags are counted: one that two features added is held until both have removed it.</summary>
public sealed partial class GameplayAttributes
{
    public readonly record struct TagItem(GameplayTag tag, bool enabled = true)
    {
        public static implicit operator TagItem(GameplayTag tag) => new(tag);
    }

    readonly Dictionary<GameplayTag, int> tags = [];
    bool tagsDirty;

    /// <summary>Held from the beginning.</summary>
    public TagItem[] passiveTags = [];

    /// <summary>At once, whenever a tag appears or disappears.</summary>
    public event Action? onTagsChanged;

    /// <summary>Once in a frame, however many did.</summary>
    public event Action? onTagsChangedDeffered;

    public void AddTag(GameplayTag tag)
    {
        int count = tags[tag] = tags.GetValueOrDefault(tag) + 1;
        if (count == 1)
            NoteChange();
    }

    /// <summary>One that isn't held goes below zero and swallows the next addition: remember whether you added
    /// it.</summary>
    public void RemoveTag(GameplayTag tag)
    {
        int count = tags[tag] = tags.GetValueOrDefault(tag) - 1;
        if (count == 0)
            NoteChange();
    }

    public bool HasTag(GameplayTag tag) => tags.GetValueOrDefault(tag) > 0;

    /// <summary>All of them.</summary>
    public bool HasTags(GameplayTag[] wanted)
    {
        foreach (var tag in wanted)
            if (!HasTag(tag))
                return false;
        return true;
    }

    public bool IsIncludedTags(GameplayTag[] wanted) => HasTags(wanted);

    /// <summary>None of them.</summary>
    public bool IsExcludedTags(GameplayTag[] unwanted)
    {
        foreach (var tag in unwanted)
            if (HasTag(tag))
                return false;
        return true;
    }

    /// <summary>For developer tools.</summary>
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
