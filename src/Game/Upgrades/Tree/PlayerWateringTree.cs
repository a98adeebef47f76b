using Dunefall.Engine.Animation;
using Dunefall.Engine.Scenes;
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

/// <summary>The hero waters every tree that grows by a level, and the player sees it from afar.</summary>
public sealed class PlayerWateringTree : Component
{
    WateringTreeBehaviour wateringTreeBehaviour = null!;
    GameplayAttributes attrs = null!;
    PlayerCheer? cheer;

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
            tree.onUpgradeStart += () => StartWatering(tree);
    }

    protected override void Update()
    {
        if (!wateringTreeBehaviour.enabled || !wateringTreeBehaviour.IsDone)
            return;
        wateringTreeBehaviour.enabled = false;
        cheer?.Cheer();
    }

    protected override void OnDisable() => wateringTreeBehaviour.enabled = false;

    /// <summary>Not while he is busy.</summary>
    public void StartWatering(TreeOfLife tree)
    {
        if (wateringTreeBehaviour.enabled || attrs.HasTag(GameplayTag.CharacterInAction))
            return;
        wateringTreeBehaviour.SetTree(tree);
        wateringTreeBehaviour.enabled = true;
    }

    /// <summary>With the can in his hand and his face to the tree, while the camera flies there and back.</summary>
    public sealed class WateringTreeBehaviour : Behaviour
    {
        const string Pouring = "watering";
        const float SecondsToRaise = 0.2f;
        const float FlightDistance = 50;
        const float CloseUpDistance = 9;

        /// <summary>The crown of a larger tree is seen, too.</summary>
        const float CloseUpDistancePerLevel = 2;

        /// <summary>The animator's state.</summary>
        public required string animKey;

        /// <summary>In seconds: before the camera flies, how long it looks at the tree, and how long the water
        /// flows.</summary>
        public float delayStartCamera;
        public float delayEndCamera = 1;
        public float timeWatering = 1;

        /// <summary>The can.</summary>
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
            QuestPanel?.HideOnCameraTween(true);
            var can = new EquipmentItemSlot(equipmentItem);
            can.SetLevel(1);
            itemReset.Activate(can, force: true);
            Tweening.CallAnyway(timeWatering, StopPouring);
            Tweening.CallAnyway(delayStartCamera, Fly);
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

        /// <summary>A camera that is on another flight ignores the call and would never report its return.</summary>
        void Fly()
        {
            if (targetTree == null)
                return;
            var camera = CameraHandler.GetInstance().mainCameraFollower;
            if (camera.isTweened)
                Return();
            else
                camera.LookAtTween(targetTree!.transform.Position, null, FlightDistance, delayEndCamera, Return,
                    closeUp: CloseUpDistance + CloseUpDistancePerLevel * targetTree.upgradePanel.CurrentLevel);
        }

        void Return()
        {
            QuestPanel?.HideOnCameraTween(false);
            isCameraTweenComplete = true;
        }

        static IWaitsForCamera? QuestPanel =>
            UIManager.GetInstance()?.GetInChildren<IWaitsForCamera>(includeInactive: true);
    }
}
