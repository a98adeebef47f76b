using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Game.Villagers.Needs;

/// <summary>Makes a villager's need more urgent as time passes, except while he is trapped.</summary>
public class NeedBehaviour(string name) : Behaviour
{
    Need? need;
    VillagerState? state;

    public sealed override void Awake(IDiNode injector)
    {
        need = Find(injector.Get<DataContainer>()!);
        state = injector.Get<VillagerState>();
    }

    protected virtual Need? Find(DataContainer container) => container.Find<Need>(one => one.name == name);

    protected sealed override void Update()
    {
        if (state?.Action != ActionType.NeedHelp)
            need?.Drain();
    }
}
