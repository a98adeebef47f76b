using System;
using System.Globalization;
using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player;
using Dunefall.Game.Player.View;
using Dunefall.Game.Production;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>So many pieces are put on a pile or into a machine while the step runs.</summary>
public sealed class OnAddToCargo : Condition, ConditionTutorial.IConditionTutorial, IConditionProgressCount,
    IConditionPlace
{
    public required ResourcesCargo cargo;
    public int cargoNeed;

    /// <summary>As many as there is room for.</summary>
    public bool needFullCargo;

    /// <summary>What lies there already counts.</summary>
    public bool cargoCheck;

    /// <summary>So does all that was ever thrown onto it: nobody has to do it twice because he was early.</summary>
    public bool countsEarlier;

    /// <summary>Shown instead of the pile.</summary>
    public Transform? target;

    bool isFetching;

    public int currentCount { get; private set; }
    public int maxCount => cargoNeed;

    public override void InitCondition(SceneObject owner)
    {
        if (needFullCargo)
            cargoNeed = cargo.capacity;
        if (cargoCheck)
            currentCount = cargo.GetOccupiedSlotsCount();
        else if (countsEarlier)
            currentCount = Math.Min(cargo.ThrownCount, cargoNeed);
        else if (int.TryParse(SaveData, NumberStyles.None, CultureInfo.InvariantCulture, out int counted))
            currentCount = counted;
        cargo.onResourceAdded += Count;
        Show();
        if (!IsDone && cargo.playerCanAddResources)
            Supply.KeepInSight(cargo.cargoResourceType);
    }

    public override void OnDisable()
    {
        if (cargo.playerCanAddResources)
            Supply.KeepInSight(null);
    }

    /// <summary>The same place to which the line leads.</summary>
    public void ShowTutorial()
    {
        if (FindPlace(DiNodeExternal.Get<PlayerRoot>()!.transform.Position) is { } place)
            CameraStaticService.ShowTutorCamera(place);
    }

    /// <summary>First to where he gets what he hasn't got enough of yet.</summary>
    public Vector3? FindPlace(Vector3 hero)
    {
        var source = Supply.FindSource(cargo, cargoNeed - currentCount, hero);
        isFetching = source is not null;
        return source ?? (target ?? cargo.transform).Position;
    }

    public bool IsPrepared => isFetching || cargo is not { playerCanAddResources: true, cargoResourceType: { } item }
        || Supply.Carried(item) > 0;

    void Count()
    {
        currentCount++;
        SetSaveData(currentCount.ToString(CultureInfo.InvariantCulture));
        Show();
    }

    void Show()
    {
        if (IsDone)
            return;
        Progress = cargoNeed == 0 ? 0 : (float)currentCount / cargoNeed;
        if (currentCount >= cargoNeed)
            CompleteCondition();
    }
}
