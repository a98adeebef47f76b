using Dunefall.Engine.Animation;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Upgrades.Benches;

namespace Dunefall.Game.Upgrades.Tree;

/// <summary>Lets the hero water every Tree of Life that reaches a new level, while the camera shows the tree.</summary>
public sealed class PlayerWateringTree : Component
{
    WateringTreeBehaviour wateringTreeBehaviour = null!;
    GameplayAttributes attrs = null!;
    PlayerCheer? cheer;

    bool IsFree => !wateringTreeBehaviour.enabled && !attrs.HasTag(GameplayTag.CharacterInAction);

    protected override void OnCreate()
    {
        var node = GetInParents<IDiNode>()!;
        wateringTreeBehaviour = node.Get<WateringTreeBehaviour>()!;
        attrs = node.Get<GameplayAttributes>()!;
        cheer = node.Get<PlayerCheer>();
    }

    protected override void OnStart()
    {
        foreach (var tree in World.actualWorld?.GetAllInChildren<TreeOfLife>() ?? [])
        {
            tree.canBeWatered = () => IsFree;
            tree.onUpgradeStart += () => StartWatering(tree);
        }
    }

    protected override void Update()
    {
        if (!wateringTreeBehaviour.enabled || !wateringTreeBehaviour.IsDone)
            return;
        wateringTreeBehaviour.enabled = false;
        cheer?.Cheer();
    }

    protected override void OnDisable() => wateringTreeBehaviour.enabled = false;

    /// <summary>Starts the watering, unless the hero is busy.</summary>
    public void StartWatering(TreeOfLife tree)
    {
        if (!IsFree)
            return;
        wateringTreeBehaviour.SetTree(tree);
        wateringTreeBehaviour.enabled = true;
    }

    /// <summary>The hero pours water from his can, facing the tree. The camera flies to the tree and back.</summary>
    public sealed class WateringTreeBehaviour : Behaviour
    {
        /// <summary>Parameter of the animator that is true while water flows.</summary>
        const string Pouring = "watering";
        const float SecondsToRaise = 0.2f;

        /// <summary>Metres between the camera and the tree during the flight.</summary>
        const float FlightDistance = 50;

        /// <summary>Distance of the camera for the close-up of a small tree, as a share of its usual distance from the
        /// hero. A larger tree is seen from farther away.</summary>
        const float CloseUpShare = 0.6f;

        /// <summary>The animator's state for watering.</summary>
        public required string animKey;

        /// <summary>Seconds before the camera flies.</summary>
        public float delayStartCamera;

        /// <summary>Seconds for which the camera looks at the tree.</summary>
        public float delayEndCamera = 1;

        /// <summary>Seconds for which the water flows.</summary>
        public float timeWatering = 1;

        /// <summary>The watering can.</summary>
        public required EquipmentItem equipmentItem;

        readonly CharacterEquipment.ItemSwapInstruction itemReset = new();
        Animator animator = null!;
        GameplayAttributes gameplayAttributes = null!;
        MovementEngine movementEngine = null!;
        UserInput input = null!;
        SceneObject? watch;
        TreeOfLife? targetTree;
        bool isCameraTweenComplete;
        bool isDone;

        public bool IsDone => isDone && isCameraTweenComplete;

        public void SetTree(TreeOfLife tree) => targetTree = tree;

        public override void Awake(IDiNode injector)
        {
            input = User.GetInput();
            animator = injector.Get<Animator>()!;
            movementEngine = injector.Get<MovementEngine>()!;
            gameplayAttributes = injector.Get<GameplayAttributes>()!;
            itemReset.characterEquipment = injector.Get<CharacterEquipment>();
        }

        protected override void Enter()
        {
            isCameraTweenComplete = isDone = false;
            input.inputEnabled = false;
            movementEngine.Stop();
            watch = SceneManager.Active.Add(new SceneObject("Watch") { new StopsForWindows() });
            gameplayAttributes.AddTag(GameplayTag.CharacterInAction);
            animator.CrossFade(animKey, SecondsToRaise);
            animator.SetBool(Pouring, true);
            var can = new EquipmentItemSlot(equipmentItem);
            can.SetLevel(1);
            itemReset.Activate(can, force: true);
            Tweening.CallAfter(timeWatering, StopPouring);
            Tweening.CallAfter(delayStartCamera, Fly);
        }

        protected override void Update()
        {
            if (targetTree != null)
                movementEngine.lookAtTarget = targetTree!.transform;
        }

        protected override void Exit()
        {
            input.inputEnabled = true;
            watch?.Destroy();
            gameplayAttributes.RemoveTag(GameplayTag.CharacterInAction);
            movementEngine.lookAtTarget = null;
        }

        void StopPouring()
        {
            if (animator == null)
                return;
            animator.SetBool(Pouring, false);
            itemReset.Deactivate();
            isDone = true;
        }

        /// <summary>Flies to the tree. If the camera is busy, the hero is free as soon as he has watered the
        /// tree.</summary>
        void Fly() =>
            isCameraTweenComplete = targetTree == null || !CameraHandler.GetInstance().mainCameraFollower.LookAtTween(
                targetTree!.transform.Position, null, FlightDistance, delayEndCamera,
                onComplete: () => isCameraTweenComplete = true,
                closeUp: () => targetTree.upgradeItem.FindView(CloseUpShare));
    }
}
