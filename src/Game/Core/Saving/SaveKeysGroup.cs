using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Saving;

/// <summary>Tells copies of a template apart in the save: what stands below it is stored under keys that begin with the
/// group's.</summary>
[ExecutionOrder(Turn.KeysOfCopies)]
public sealed class SaveKeysGroup : Component
{
    /// <summary>Waits until somebody calls <see cref="Init"/>, after having put the copy below it.</summary>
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
