using Dunefall.Engine.Running;

namespace Dunefall.Game.Production.Food;

/// <summary>Shows above the pot what the kitchen needs: corn if the cook has none, or a cook if there is corn but
/// nobody cooks it.</summary>
public sealed class UIKitchenRequires : Component
{
    public required Kitchen kitchen;
    public required SceneObject cornEmpty;
    public required SceneObject cookMissing;

    /// <summary>Seconds between two updates.</summary>
    public float delay = 0.2f;

    protected override void OnEnable() => StartRoutine(Look());

    IEnumerator<Wait> Look()
    {
        while (true)
        {
            cornEmpty.SetActive(kitchen.IsNpsOnWork && kitchen.EnterItemCount == 0);
            cookMissing.SetActive(kitchen.IsProcess && !kitchen.HasCook);
            yield return Wait.Seconds(delay);
        }
    }
}
