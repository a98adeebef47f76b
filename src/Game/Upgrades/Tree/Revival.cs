using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Upgrades.Tree;

/// <summary>Gives dead plants and other things a new look as soon as the green land reaches them.</summary>
public sealed class Revival : Component
{
    readonly record struct Dead(MeshView View, string? Alive, Vector3 Size, Transform Ground);

    const float SecondsBetweenChecks = 0.2f;
    const float SecondsToGrow = 0.9f;
    const float LongestDelaySeconds = 0.35f;

    readonly List<Dead> waiting = [];

    /// <summary>Whether the first check is done. Anything on land that is green at that time changes without an
    /// animation, because it did so in an earlier session.</summary>
    bool hasLooked;

    /// <summary>Adds something that waits for the green. <paramref name="alive"/> is the model that it shows from then
    /// on; with null, it sinks into the ground. What hangs on a <paramref name="wall"/> changes when the green reaches
    /// that.</summary>
    public void Add(MeshView view, string? alive, Transform? wall = null) =>
        waiting.Add(new(view, alive, view.transform.LocalScale, wall ?? view.transform));

    protected override void Update()
    {
        if (hasLooked && !TimeStaticService.Every(SecondsBetweenChecks))
            return;
        for (int i = waiting.Count - 1; i >= 0; i--)
            if (waiting[i] is var (view, alive, size, ground)
                && (view == null || GreenRing.DepthAt(ground.Position) > 0))
            {
                waiting.RemoveAt(i);
                if (view != null)
                    Revive(view, alive, size, isSeen: hasLooked && view.IsActiveAndEnabled);
            }
        hasLooked = true;
        Enabled = waiting.Count > 0;
    }

    /// <summary>Shows the new model, or lets the old one disappear. The new model starts at the old one's
    /// height.</summary>
    static void Revive(MeshView view, string? alive, Vector3 size, bool isSeen)
    {
        float delay = GameRandom.Range(0, LongestDelaySeconds);
        if (alive is null)
        {
            if (isSeen)
                view.transform.TweenScale(size with { Y = 0 }, SecondsToGrow).SetDelay(delay).SetEase(Ease.InBack)
                    .OnComplete(() => view.sceneObject.SetActive(false));
            else
                view.sceneObject.SetActive(false);
            return;
        }
        float before = view.Bounds.Max.Y;
        view.model = alive;
        if (!isSeen)
            return;
        view.transform.LocalScale = size with { Y = size.Y * before / view.Bounds.Max.Y };
        view.transform.TweenScale(size, SecondsToGrow).SetDelay(delay).SetEase(Ease.OutBack);
    }
}
