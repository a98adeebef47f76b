using Dunefall.Engine.Running;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Bag;

namespace Dunefall.Game.Inventory.Equipment;

public sealed partial class CharacterEquipment
{
    /// <summary>Puts a tool into a character's hand for a while, such as the vacuum gun for digging or the can for
    /// watering.</summary>
    public sealed class ItemSwapInstruction
    {
        Routine? restore;
        EquipmentItemSlot? pushed;

        public CharacterEquipment? characterEquipment;

        /// <summary>Seconds until the former tool comes back. If the new one is needed again within this time, it stays
        /// in the hand.</summary>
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

        /// <summary>Forgets the former tool if it has left the bag in the meantime, so that it doesn't come back. Call
        /// this before <see cref="Deactivate"/>.</summary>
        public void DoInventoryValidation(CharacterInventory inventory)
        {
            if (!isActive || pushed is null || characterEquipment == null)
                return;
            var type = pushed.Data.type;
            if (characterEquipment!.GetCachedSlot(type) is not { } cached || inventory.Collection.HasSlot(cached.Data))
                return;
            Log.Message($"Cache of type {type} removed. The hero no longer owns the tool that he held before.");
            characterEquipment.Forget(type);
        }

        /// <summary>Brings the former tool back, unless the character has taken another one in hand in the meantime. If
        /// that one is held only for a while too, the former tool comes back after it.</summary>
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
