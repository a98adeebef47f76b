using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Interface;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.GameConditions;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Docs.Tests;

/// <summary>Holds the samples that belong to no particular file. Each is written before the comment that names it, and
/// only has to compile.</summary>
abstract class Lines : Component
{
    protected abstract IEnumerator<Wait> Play();

    protected void PlaySound(AudioClip[] clips, int i)
    {
        // A sound
    }

    protected void Write(Vector2 size, int days, Label label)
    {
        // A text
    }

    protected void Show()
    {
        // An act
    }

    protected void Offer()
    {
        // A window
    }

    protected SceneObject Keep(Component lantern) => new("Yard Lantern")
    {
        lantern,
        // A key
    };

    // A lantern

    abstract class Walk : Condition
    {
        protected float walked = 1;

        public override void InitCondition(SceneObject owner)
        {
            // An old count
        }
    }

    abstract class Visit : Condition, IConditionPlace
    {
        protected readonly SceneObject thing = new("Thing");

        // A place
    }
}
