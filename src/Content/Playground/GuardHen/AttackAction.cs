using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Registry;
using Action = Dunefall.Game.Motion.StateMachines.Action;

namespace Dunefall.Content.Playground.GuardHen;

/// <summary>Turns the figure red while it attacks.</summary>
sealed class AttackAction : Action
{
    static readonly Colour red = Colour.Hex("#FF6A5A");

    Renderer figure = null!;

    protected override void Awake(IDiNode node) => figure = node.Get<PeopleView>()!;
    protected override void Enter() => figure.tint = red;
    protected override void Update() { }
    protected override void Exit() => figure.tint = Colour.White;
}
