using System.Collections.Generic;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

public static class ExtractableResourceConditions
{
    /// <summary>So many things are broken while the step runs, as are listed, or one of them. They may grow back
    /// meanwhile; for what breaks for good there is <see cref="OnResorcesExtract"/>.</summary>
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
