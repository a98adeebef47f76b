using Dunefall.Engine.Animation;
using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Assets;

namespace Dunefall.Game.Motion.Playing;

/// <summary>An animation that many figures share. Each of them plays its own copy. Not used by the village
/// yet.</summary>
public sealed class AnimationGenericPlayConfig : ConfigurationAsset
{
    public required IPlayableAnimation animation;

    public IPlayableAnimation Play(Animator animator)
    {
        var copy = animation.DeepCopy(onlySerializable: true);
        copy.Play(animator);
        return copy;
    }
}
