using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Villagers.Needs;

/// Makes a villager hungry, thirsty or wishful while he is about.
public class NeedBehaviour(string name) : Behaviour
{
    Need? need;

    public sealed override void Awake(IDiNode injector) => need = Find(injector.Get<DataContainer>()!);

    protected virtual Need? Find(DataContainer container) => container.Find<Need>(one => one.name == name);

    protected sealed override void Update() => need?.Drain();
}
