using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Villagers.Needs;

/// Makes a villager hungry, thirsty or wishful while he is about.
public abstract class NeedBehaviour : Behaviour
{
    Need? need;

    public sealed override void Awake(IDiNode injector) => need = Find(injector.Get<DataContainer>()!);

    protected abstract Need? Find(DataContainer container);

    protected sealed override void Update() => need?.Drain();
}
