using Dunefall.Engine.Running;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Bag;

namespace Dunefall.Game.Inventory.Equipment;

public sealed partial class CharacterEquipment
{
    /// <summary>Takes a tool in hand for a while: the vacuum gun while digging, the can while watering.</summary>
    public sealed class ItemSwapInstruction
    {
        Routine? restore;
        EquipmentItemSlot? pushed;

        public CharacterEquipment? characterEquipment;

        /// <summary>Seconds until the former tool comes back; when the pushed one is needed again before, it just
        /// stays.</summary>
        public float executeDelay;

        public bool isActive { get; private set; }

        public void Activate(EquipmentItemSlot? slot, bool force = false)
        {
            if (isActive || slot is null || characterEquipment == null)
                return;
            bool isStillInHand = restore is { IsDone: false } && ReferenceEquals(pushed, slot);
            if (!characterEquipment!.PushEquipment(slot, force) && !isStillInHand)
                return;
            restore?.Stop();
            isActive = true;
            pushed = slot;
        }

        public void Deactivate()
        {
            if (!isActive || pushed is null || characterEquipment == null)
                return;
            isActive = false;
            restore = characterEquipment!.DelayCall(executeDelay, Restore);
        }

        /// <summary>Before <see cref="Deactivate"/>: a former tool that has left the bag meanwhile doesn't come
        /// back.</summary>
        public void DoInventoryValidation(CharacterInventory inventory)
        {
            if (!isActive || pushed is null || characterEquipment == null)
                return;
            var type = pushed.Data.type;
            if (characterEquipment!.GetCachedSlot(type) is not { } cached || inventory.Collection.HasSlot(cached.Data))
                return;
            Log.Message($"Cache of type {type} removed");
            characterEquipment.Forget(type);
        }

        /// <summary>What the character has taken in hand meanwhile stays there. If that is only for a while, too, the
        /// former tool waits for its end.</summary>
        void Restore()
        {
            var type = pushed!.Data.type;
            if (characterEquipment!.HasSlot(pushed.Data))
                characterEquipment.PopEquipment(pushed.Data);
            else if (characterEquipment.GetSlot(type) is { } held && characterEquipment.pushed.Contains(held))
                characterEquipment.cache.Remove(pushed);
            else
                characterEquipment.Forget(type);
        }
    }
}
