using Dunefall.Engine.Animation;
using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Motion.Playing;

namespace Dunefall.Game.Spare.Motion.Playing;

/// <summary>An animation that many figures share. Each of them plays its own copy.</summary>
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
