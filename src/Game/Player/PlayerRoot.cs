using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player.Pickups;

namespace Dunefall.Game.Player;

/// <summary>Marks the hero's object, so that other code can find him and tell him from villagers, and registers the
/// attributes he begins with. It has to be on the same object as his <see cref="GameplayAttributes"/>.</summary>
public sealed class PlayerRoot : Component, GameplayAttributes.IAtributesInit
{
    const float DiggingMetresPerSecond = 2;
    const float DiggingDegreesPerSecond = 360;
    const float BareHandsDamage = 1;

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

    /// <summary>Stops the hero and switches his controls off until <see cref="UserInput.inputEnabled"/> is set to true
    /// again.</summary>
    public static void Hold()
    {
        User.GetInput().inputEnabled = false;
        if (DiNodeExternal.TryGet(out PlayerRoot? hero))
            hero.GetInChildren<MovementEngine>()?.Stop();
    }

    /// <summary>Plays the hero's throwing animation. Called for each piece that flies out of his bag.</summary>
    public void Throw() => Get<EventBus>()?.SignalInvoke(DropCubesAnimBehaviour.Signal);

    public void Init(GameplayAttributes attributes)
    {
        var engine = GetInChildren<MovementEngine>(includeInactive: true)!;
        Registrate(Attribute.MovementSpeed, engine.CurrentSpeed);
        Registrate(Attribute.DiggingSand_MovementSpeed, DiggingMetresPerSecond);
        Registrate(Attribute.DiggingSand_RotateSpeed, DiggingDegreesPerSecond);
        Registrate(Attribute.RotateSpeed, engine.RotateSpeed);
        Registrate(Attribute.ExtractionDamage, BareHandsDamage);
        Registrate(Attribute.ExtractionSpeed, 1);
        Registrate(Attribute.ExtractionRadius, playerConfig.extractionBaseRadius);
        Registrate(Attribute.ExtractionTriggerAngle, playerConfig.extractionBaseTriggerAngle);
        Registrate(Attribute.ExtractionHitSplashAngle, playerConfig.extractionBaseHitSplashAngle);

        void Registrate(Attribute attribute, float value) => attributes.Registrate(attribute, new BuffVariable(value));
    }
}
