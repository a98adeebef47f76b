using Dunefall.Game.Player.Mining;
using Dunefall.Game.Quests.GameConditions;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Spare.Quests.GameConditions;

/// <summary>Conditions about things that can be broken.</summary>
public static class ExtractableResourceConditions
{
    /// <summary>Reached when as many things are broken during the step as the list holds, or just one with
    /// <see cref="isAny"/>. A thing that grows back and is broken again counts twice. For things that never grow back,
    /// use <see cref="OnResorcesExtract"/>.</summary>
    public sealed class OnDestroy : Condition
    {
        int completeCount;

        public required List<ExtractableResource> resources;
        public bool isAny;

        public override void InitCondition(SceneObject owner)
        {
            foreach (var resource in resources)
                resource.onFelled += Count;
        }

        void Count(ExtractableResource resource)
        {
            if (++completeCount >= resources.Count || isAny)
                CompleteCondition();
        }
    }
}
