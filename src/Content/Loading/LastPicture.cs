using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Interface;

namespace Dunefall.Content.Loading;

/// <summary>What is seen while the game loads stays until the curtain before the world lifts, so that no black comes
/// between them.</summary>
sealed class LastPicture(CanvasGroup all) : Component
{
    const int OverTheCurtain = 2;

    protected override void OnStart()
    {
        sceneObject.Get<Canvas>()!.order = OverTheCurtain;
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
