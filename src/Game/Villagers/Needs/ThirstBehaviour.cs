using Dunefall.Game.Core.Data;

namespace Dunefall.Game.Villagers.Needs;

public sealed class ThirstBehaviour : NeedBehaviour
{
    protected override Need Find(DataContainer container) => container.Ensure<ThirstData>();
}
