namespace Dunefall.Game.Core.Saving;

/// <summary>Keeps copies of the same template apart in the save: the keys of everything below this object begin with
/// <see cref="groupKey"/>.</summary>
[ExecutionOrder(Turn.KeysOfCopies)]
public sealed class SaveKeysGroup : Component
{
    /// <summary>Waits until <see cref="Init"/> is called, so that the copy can be put below this object
    /// first.</summary>
    public bool manualInit;

    public required string groupKey;

    protected override void OnCreate()
    {
        if (!manualInit)
            Init();
    }

    public void Init()
    {
        if (!Enabled)
            return;
        foreach (var container in GetAllInChildren<TemplateSaveKeysContainer>())
            container.Init(groupKey);
    }
}
