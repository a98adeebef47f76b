using Dunefall.Game.Core.Data;

namespace Dunefall.Game.Villagers.Needs;

public sealed class StarveBehaviour : NeedBehaviour
{
    protected override Need Find(DataContainer container) => container.Ensure<StarveData>();
}
