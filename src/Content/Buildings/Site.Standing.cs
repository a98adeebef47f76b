using Dunefall.Content.Configuration;
using Dunefall.Content.Effects;
using Dunefall.Content.Interface;
using Dunefall.Content.Panels;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;
using Dunefall.Game.Production;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Buildings;

public sealed partial record Site
{
    const float BodyHeightMetres = 2;
    const float RaysLengthMetres = 11;
    const float SecondsToRise = 0.1f;

    /// <summary>Seconds for which the news about a larger building stays longer for each line.</summary>
    const float SecondsToReadLine = 0.75f;

    /// <summary>Composes the building at a place in the scene.</summary>
    public SceneObject Standing(float x, float z, float yaw = 0)
    {
        var ground = IsPaidAtSide ? new Vector2(Size.Y, Size.X) : Size;
        var payment = Panels.Panel.Compose(Name, Panel, ground, ShownAs, yaw: IsPaidAtSide ? 90 : 0);
        SceneObject shape = new("Looks");
        SceneObject plot = Plot.For(Size);
        var looks = new UpgradableItem
        {
            parentGraphic = shape.transform, upgradeLevels = [.. Array.ConvertAll(Looks, Look)]
        };
        AudioSource begin = Sound("build_start");
        AudioSource work = Sound("build_loop", loops: true);
        AudioSource done = Sound("jingle_tada");
        var built = new SceneObject("Built", active: false) { Body() };
        var inUse = new SceneObject("In Use", active: false);
        var building = new Building
        {
            recipe = Price, nameBuilding = ShownAs ?? Name, icon = Sprite.Icon(Looks[0]), showBorders = true,
            upgradePanel = payment.Get<UpgradePanel>()!, upgradeItem = looks, borders = plot, interactZone = inUse,
            builtZone = built, startUpgradeSound = begin, upgradeLoopSound = work, finalUpgradeSound = done,
        };
        var landing = new AudioSource { spatialBlend = 0.7f };
        string title = ShownAs ?? Name;
        var joy = Joy.Over(looks, title, title + " is ready!", EffectList.BuildingDone, RaysLengthMetres);
        var celebration = joy.Get<Celebration>()!;
        celebration.named = Owner;
        building.onUpgradeOnceEvent += () => Finish(building.upgradePanel, isNew: building.CountBuild == 1);
        var letOut = new DisableCollidersIfPlayerInside();
        var place = new SceneObject(Name, new Vector3(x, 0, z), yaw)
        {
            building, looks, letOut, begin, work, done, landing,
            new TemplateSaveKeysContainer { keys = { [building] = Name } },
            plot, shape, payment, joy, built, inUse,
        };
        if (FootMat is { } mat)
            built.Add(Prop.FootMat(mat));
        Use?.Invoke(this, building);
        if (Later is not null && built.GetInChildren<UpgradePanel>(includeInactive: true) is null)
            Buildings.Growth.Add(this, building);
        var piles = place.GetAllInChildren<ResourcesCargo>(includeInactive: true);
        place.Add(new SetCargoSource { cargos = [.. piles] });
        var laterPanels = built.GetAllInChildren<UpgradePanel>(includeInactive: true);
        foreach (var panel in laterPanels)
        {
            panel.onUpgradeReadyAction += () => celebration.tell = NewsOf(panel);
            building.CloseDuring(panel);
            panel.onUpgradeEndAction += () => Finish(panel, isNew: false);
        }
        // A bed without a solid body stays open while it gets another row, so it needs no fence.
        if (Blocks is [])
            laterPanels.Clear();
        place.Add(Planks.Round(Name, Size, [building.upgradePanel, .. laterPanels], letOut));
        return place;

        // The new look has already appeared. Each level lands with a heavier sound than the one before.
        void Finish(UpgradePanel paidAt, bool isNew)
        {
            if (!isNew)
            {
                celebration.text = Growth.text;
                celebration.localizationKey = Texts.Key("ready", Growth.key);
            }
            celebration.Play(paidAt.Up_Timer is { ProcessTimer.HasEndedInAbsence: true });
            var storeys = AudioClips.FindAll("house_rise");
            building.DelayCall(SecondsToRise,
                () => landing.PlayOneShot(storeys[Math.Clamp(looks.Level, 1, storeys.Length) - 1]));
        }
    }

    /// <summary>Adds the panel at which the levels after the first are paid for.</summary>
    internal UpgradePanel AddLaterPanel(Building building)
    {
        var panel = Panels.Panel.Compose(Later!.name, Panel, Size, ShownAs ?? Name, firstLevel: 1);
        building.builtZone.Add(panel);
        return panel.Get<UpgradePanel>()!;
    }

    /// <summary>Composes the mat on which the hero stands to buy something. It disappears with the last level, because
    /// nothing happens there any more.</summary>
    internal SceneObject MatBefore(UpgradePanel panel)
    {
        const float metresBefore = 0.8f;
        var mat = Prop.FootMat(new(0, -Size.Y / 2 - metresBefore));
        panel.onMaxUpgrade += () => mat.SetActive(false);
        return mat;
    }

    /// <summary>Returns the function that tells about a new level: with a picture of the larger building, and with the
    /// old and the new values.</summary>
    Func<string, Act?> NewsOf(UpgradePanel panel)
    {
        var news = panel.Holder!.GetPopupInfo();
        news.icon = Sprite.Icon(Looks[Math.Min(panel.CurrentLevel + 1, Looks.Length - 1)]);
        return title =>
        {
            news.title = title;
            news.isSilent = true;
            return UIManager.GetModule<UP_Popup>()?.Announce(
                news, delayHide: SecondsToReadLine * news.popupSlots.Count, UpgradePopup.Line);
        };
    }

    UpgradeLevel Look(string model) => new()
    {
        isReplaceGraphic = true, showTime = 0.45f,
        levelTemplate = new Template(model, () =>
        {
            var look = new SceneObject { new MeshView { model = model } };
            Chimney.Smoke(look, model);
            return look;
        }),
    };

    /// <summary>Composes the part of the building that can't be walked through. Paths avoid it once the building
    /// stands.</summary>
    SceneObject Body()
    {
        var body = new SceneObject("Body", layer: Layers.Wall);
        foreach (var one in Blocks ?? [new(0, 0, Size.X, Size.Y)])
        {
            Vector3 box = new(one.Z, BodyHeightMetres, one.W);
            Vector3 middle = new(one.X, BodyHeightMetres / 2, one.Y);
            body.Add(IsRound ? new CapsuleCollider
            {
                radius = one.Z / 2, height = BodyHeightMetres + one.Z, center = middle,
            } : new BoxCollider { size = box, center = middle });
            body.Add(new NavigationObstacle { size = box, center = middle });
        }
        return body;
    }

    static AudioSource Sound(string clip, bool loops = false) =>
        new() { clip = AudioClips.Find(clip), loop = loops, spatialBlend = 0.7f };
}
