using Dunefall.Content.Items;
using Dunefall.Content.Panels;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Interface.Buttons;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Motion.Playing;
using Dunefall.Game.Places;
using Dunefall.Game.Production.Works;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Locks;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Home;

/// <summary>The iron grille that closes the way to the north. A hero with a burner can cut it, and then it
/// falls.</summary>
static class Lattice
{
    const float Width = 4;
    const float Height = 2.8f;

    /// <summary>Metres between the pillars beside the grille, which falls between them.</summary>
    const float Gap = 3.2f;
    const float SecondsToCut = 3;

    /// <summary>Metres from the grille to the middle of the area where its price board opens.</summary>
    const float PriceDistance = 2.2f;

    /// <summary>Metres from which the hero can pay, and from which he then steps up to the grille.</summary>
    const float Reach = 3;

    public static SceneObject Standing(string name, float x, float z)
    {
        var asked = new ConditionModule { conditions = [new CheckPlayerHasEquipment(Tool.Burner, 1)] };
        var pay = PayButton.Compose("BURN");
        pay.Add(new PressedByKeys(), KeyCap.Enter(pay.Get<Button>()!));
        pay.GetInChildren<Label>(includeInactive: true)!.sceneObject.Add(
            new LocalizationComponent { key = "upgrade_panel_button_burn" });
        var rows = Ui.Object("Rows", Anchor.FillTop, default, default, new VerticalLayout { fitsHeight = true });
        var title = Signboard.TabText(new Label { text = "Iron Bars" });
        title.Add(new LocalizationComponent { key = "build_lattice" });
        var plate = HangingBoard.Compose(
            isForHero: null,
            Signboard.Plate("Needs", new Image { fillAmount = 0 }, Signboard.Tab(title), rows, pay));
        plate.SetActive(false);
        var card = new UIConditionModule
        {
            conditionModule = asked, plate = plate, content = rows.transform, slotTemplate = PriceLine.Template,
            button = pay.Get<ButtonAccessController>()!, distanceActivate = Reach, disableCountPanels = true,
        };
        var panel = new SceneObject("Card", at: new Vector3(0, 0, -PriceDistance), layer: Layers.UpgradePanel)
        {
            card,
            new BoxCollider { size = new Vector3(Width, 2, 4), isTrigger = true },
            new Footprint { size = new Vector2(Width, 0.5f), distance = PriceDistance },
            plate,
        };

        var body =
            new Rigidbody { isKinematic = true, useGravity = true, centerOfMass = new Vector3(0, Height / 2, 0) };
        var grille = new SceneObject("Grille", layer: Layers.Trigger)
        {
            body,
            new BoxCollider { size = new Vector3(Gap, Height, 0.2f), center = new Vector3(0, Height / 2, 0) },
            new MeshView { model = "lattice" },
        };
        var blocks =
            new BoxCollider { size = new Vector3(Width, Height, 0.5f), center = new Vector3(0, Height / 2, 0) };
        var obstacle = new NavigationObstacle { size = blocks.size, center = blocks.center };
        var cutting = new PlaySimpleAnimationBehaviour
        {
            playType = PlaySimpleAnimationBehaviour.PlayType.Duration,
            duration = SecondsToCut, equipments = [Tool.Burner],
            animation = new AnimationGenericPlay
            {
                animationType = AnimationType.AnimatorStatePlay, key = "Burn", crossFade = 0.2f
            },
        };
        var burner = new SmartObjectActorEvents { burner = Tool.Burner };
        var spot = new SceneObject("Spot", at: new Vector3(0, 0, -1.3f), layer: Layers.Villager)
        {
            burner,
            new SmartActionObject
            {
                tag = SmartObjectTag.BreakableCage, availableForActors = [SmartActionActorTag.Player],
                alignActor = true, canBeInteruptedSoft = false,
                actionBehaviour = cutting, radius = Reach, alignDuration = 0.4f,
            },
        };
        var marker = GroundMarker.Round(new Vector2(1.3f, 0.2f), new Vector3(0, 0, -2));
        var gasCan = new SceneObject("Gas Can", at: new Vector3(0.95f, 0, -1.1f))
        {
            new MeshView { model = "gas_can" },
        };
        AudioSource hiss = Sound("burner_loop", loops: true);
        AudioSource melting = Sound("melt_loop", loops: true);
        AudioSource fall = Sound("lattice_fall");
        var lattice = new BreakableLattice
        {
            upgradePanel = panel, uiCondition = card, so = spot.Get<SmartActionObject>()!, latice = body,
            blocks = blocks, obstacle = obstacle, pushForce = 0.5f,
            edges = marker.Get<AnimatedEdges>()!, gasCan = gasCan.transform,
        };
        pay.Get<Button>()!.onClick += () =>
        {
            if (!asked.IsAllDone())
                return;
            card.Upgrade();
            lattice.PlayAnimation();
        };
        lattice.so.OnStartAction += () =>
            { burner.RunBurnerParticles(); lattice.StartPulse(); hiss.Play(); melting.Play(); };
        lattice.so.OnInterupt += () => { lattice.StopPulse(); hiss.Stop(); melting.Stop(); };
        lattice.so.OnComplete += () =>
        {
            hiss.Stop();
            melting.Stop();
            lattice.CompleteBreak();
            lattice.PushLattice();
            fall.Play();
        };
        return new SceneObject(name, at: new Vector3(x, 0, z), layer: Layers.Wall)
        {
            // The grille doesn't count as a wall when the game works out where people can walk, so they can pass once
            // it has fallen.
            new NavigationModifier { isIgnored = true },
            lattice, asked, blocks, obstacle, hiss, melting, fall, grille, panel,
            spot, marker, gasCan, new TemplateSaveKeysContainer { keys = { [lattice] = name } },
        };
    }

    static AudioSource Sound(string clip, bool loops = false) =>
        new() { clip = AudioClips.Find(clip), loop = loops, spatialBlend = 0.8f };
}
