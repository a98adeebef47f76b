using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.People;

/// How the hero gives away what he carries: at panels.
static class HeroHands
{
    public static void AddTo(SceneObject hero) =>
        hero.Add(new SceneObject("Hands", at: new Vector3(0, 0.5f, 0)) { new UP_Finder { layerMask = LayerMask.Of(Layers.UpgradePanel) } });
}
