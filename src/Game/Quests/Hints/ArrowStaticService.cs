using Dunefall.Engine.Running;
using Dunefall.Game.Core.Assets;

namespace Dunefall.Game.Quests.Hints;

/// <summary>The arrow that hangs over the thing the player should go to. There is only one.</summary>
public static class ArrowStaticService
{
    const string ArrowName = "tutorial_arrow_3D";

    static SceneObject? arrow;

    static ArrowStaticService() => ProcessState.OnReset(() => arrow = null);

    public static bool IsRunning => arrow != null && arrow!.ActiveSelf;

    /// <summary>Shows the arrow this many metres above the target. Does nothing while the arrow already marks
    /// something.</summary>
    public static void ShowTutorArrow(Transform target, float yOffset)
    {
        if (IsRunning)
            return;
        if (arrow == null)
            arrow = RootDatabase.Get<ObjectDictionaryAsset>()![ArrowName].Spawn(Vector3.Zero);
        arrow!.transform.Position = target.Position + new Vector3(0, yOffset, 0);
        arrow.transform.Rotation = target.Rotation;
        arrow.SetActive(true);
    }

    public static void DisableArrow()
    {
        if (IsRunning)
            arrow!.SetActive(false);
    }
}
