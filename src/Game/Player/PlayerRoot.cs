using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player.Pickups;

namespace Dunefall.Game.Player;

/// <summary>Marks the hero, so that he is found and told from villagers, and knows the numbers he begins with. It
/// shares its object with his <see cref="GameplayAttributes"/>.</summary>
public sealed class PlayerRoot : Component, GameplayAttributes.IAtributesInit
{
    const float DiggingSpeed = 2;
    const float DiggingTurn = 360;
    const float BareHands = 1;

    public required PlayerConfig playerConfig;

    protected override void OnCreate()
    {
        User.GetSession().onGameFinished += Hold;
        User.GetSession().onGameFailed += Hold;
    }

    protected override void OnDestroy()
    {
        User.GetSession().onGameFinished -= Hold;
        User.GetSession().onGameFailed -= Hold;
    }

    /// <summary>The hero stands still, until the input is enabled again.</summary>
    public static void Hold()
    {
        User.GetInput().inputEnabled = false;
        if (DiNodeExternal.TryGet(out PlayerRoot? hero))
            hero.GetInChildren<MovementEngine>()?.Stop();
    }

    /// <summary>For each piece that flies out of his bag, so that he is seen throwing it.</summary>
    public void Throw() => Get<EventBus>()?.SignalInvoke(DropCubesAnimBehaviour.Signal);

    public void Init(GameplayAttributes attributes)
    {
        var engine = GetInChildren<MovementEngine>(includeInactive: true)!;
        Registrate(Attribute.MovementSpeed, engine.CurrentSpeed);
        Registrate(Attribute.DiggingSand_MovementSpeed, DiggingSpeed);
        Registrate(Attribute.DiggingSand_RotateSpeed, DiggingTurn);
        Registrate(Attribute.RotateSpeed, engine.RotateSpeed);
        Registrate(Attribute.ExtractionDamage, BareHands);
        Registrate(Attribute.ExtractionSpeed, 1);
        Registrate(Attribute.ExtractionRadius, playerConfig.extractionBaseRadius);
        Registrate(Attribute.ExtractionTriggerAngle, playerConfig.extractionBaseTriggerAngle);
        Registrate(Attribute.ExtractionHitSplashAngle, playerConfig.extractionBaseHitSplashAngle);

        void Registrate(Attribute attribute, float value) => attributes.Registrate(attribute, new BuffVariable(value));
    }
}
