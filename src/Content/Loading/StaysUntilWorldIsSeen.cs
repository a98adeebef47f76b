using Dunefall.Engine.Interface;
using Dunefall.Game.Interface;

namespace Dunefall.Content.Loading;

/// <summary>Keeps the loading screen visible until the world appears, so that the screen is never black in
/// between.</summary>
sealed class StaysUntilWorldIsSeen(CanvasGroup all) : Component
{
    const int OrderOverCurtain = 2;

    protected override void OnStart()
    {
        sceneObject.Get<Canvas>()!.order = OrderOverCurtain;
        sceneObject.KeepAcrossScenes();
    }

    protected override void Update()
    {
        if (SceneManager.Active.Name == LoadingScene.Name)
            return;
        all.alpha = UIManager.GetModule<UITransition>()?.cameraBlackFade.colour.A ?? 0;
        if (all.alpha <= 0)
            sceneObject.Destroy();
    }
}
