using Dunefall.Game.Core.Data;
using Dunefall.Game.Inventory.Bag;

namespace Dunefall.Game.Villagers.Needs;

public sealed class ThirstBehaviour : NeedBehaviour
{
    protected override Need Find(DataContainer container) => container.Ensure<ThirstData>();
}
