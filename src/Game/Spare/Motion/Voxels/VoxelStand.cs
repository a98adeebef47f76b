using Dunefall.Engine.Running;

namespace Dunefall.Game.Spare.Motion.Voxels;

/// <summary>Shows a figure that consists of cubes, and replaces it when it has lost them all.</summary>
public sealed class VoxelStand : Component
{
    const float SecondsToNext = 2.5f;

    public required Template figure;

    readonly List<SceneObject> lost = [];
    SceneObject? current;

    public event Action? onRenewed;

    protected override void OnStart() => SetUp();

    void SetUp()
    {
        current = figure.Spawn(transform);
        var character = current.GetInChildren<VoxelCharacter>()!;
        character.onVoxelDestroyed += (voxel, _) => lost.Add(voxel.voxelObject!);
        character.onVoxelBodyPartDestroyed += _ =>
        {
            if (character.voxelBodyParts.TrueForAll(static part => part.isDestroyed))
                StartRoutine(Renew());
        };
    }

    IEnumerator<Wait> Renew()
    {
        yield return Wait.Seconds(SecondsToNext);
        lost.ForEach(static cube => cube.Destroy());
        lost.Clear();
        current!.Destroy();
        yield return Wait.Frame;
        SetUp();
        onRenewed?.Invoke();
    }
}
