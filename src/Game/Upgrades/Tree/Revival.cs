using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Upgrades.Tree;

/// <summary>What is dead gets another look as soon as the green of the land reaches it.</summary>
public sealed class Revival : Component
{
    readonly record struct Dead(MeshView View, string? Alive, Vector3 Size);

    const int FramesBetween = 12;
    const float SecondsToGrow = 0.9f;
    const float LongestDelay = 0.35f;

    readonly List<Dead> waiting = [];

    /// <summary>Land that is green from the beginning was so before.</summary>
    bool hasLooked;

    /// <summary>The model that it shows from then on; without one it sinks into the ground.</summary>
    public void Add(MeshView view, string? alive) => waiting.Add(new(view, alive, view.transform.LocalScale));

    protected override void Update()
    {
        if (hasLooked && !TimeStaticService.RateLimiter(FramesBetween))
            return;
        for (int i = waiting.Count - 1; i >= 0; i--)
            if (waiting[i] is var (view, alive, size)
                && (view == null || GreenRing.DepthAt(view.transform.Position) > 0))
            {
                waiting.RemoveAt(i);
                if (view != null)
                    Revive(view, alive, size, isSeen: hasLooked && view.IsActiveAndEnabled);
            }
        hasLooked = true;
        Enabled = waiting.Count > 0;
    }

    /// <summary>It begins as tall as it was.</summary>
    static void Revive(MeshView view, string? alive, Vector3 size, bool isSeen)
    {
        float delay = GameRandom.Range(0, LongestDelay);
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
