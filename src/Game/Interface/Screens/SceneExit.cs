using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Interface.Screens;

/// <summary>Leaves the scene for one that is already loading: fades to black, saves everything and lets the next scene
/// begin.</summary>
static class SceneExit
{
    const float FadeSeconds = 0.25f;

    public static void To(SceneLoading? next, float delay, bool ignoreTimescale) =>
        UIManager.GetModule<UITransition>()!.FadeIn(FadeSeconds, delay, ignoreTimescale, () =>
        {
            User.GetData().SaveData();
            if (next is not null)
                next.AllowActivation = true;
        });
}
