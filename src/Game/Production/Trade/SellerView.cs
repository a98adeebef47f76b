using Dunefall.Engine.Animation;

namespace Dunefall.Game.Production.Trade;

/// <summary>Reports the moments at which a seller's animation takes or strikes something, or ends. It sits on his
/// figure.</summary>
public sealed class SellerView : Component
{
    /// <summary>The tool in the seller's hand while he works.</summary>
    public SceneObject? defaultTool;

    public event Action? onResourceTake;
    public event Action? onAnimEnds;
    public event Action? onVoxelExtraction;

    protected override void OnCreate()
    {
        defaultTool?.SetActive(false);
        var animator = Get<Animator>()!;
        animator.On(nameof(OnResourceTake), OnResourceTake);
        animator.On(nameof(OnAnimEnds), OnAnimEnds);
        animator.On("OnExtraction", OnExtracionEvent);
    }

    public void OnResourceTake() => onResourceTake?.Invoke();
    public void OnAnimEnds() => onAnimEnds?.Invoke();
    public void OnExtracionEvent() => onVoxelExtraction?.Invoke();
}
