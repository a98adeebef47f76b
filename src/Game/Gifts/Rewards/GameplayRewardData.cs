using Dunefall.Engine.Running;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Gifts.Rewards;

public partial class GameplayRewardsService
{
    /// <summary>The state that all gifts of one kind share.</summary>
    public sealed class GameplayRewardData(GameplayRewardType type)
    {
        public sealed class SaveStruct
        {
            public int UseCount;
            public float AbilityTime;
            public float CooldownTime;
        }

        Routine? timer;

        public GameplayRewardType gameplayRewardType => type;

        /// <summary>The gifts of this kind in the current scene. The first one knows how long the hero can use a gift,
        /// and when the next one appears.</summary>
        public List<GameplayReward> Rewards { get; } = [];
        public int UseCount { get; private set; }

        /// <summary>Seconds for which the hero can still use the gift.</summary>
        public float AbilityTime { get; set; }
        public bool IsUse => AbilityTime > 0;

        /// <summary>Returns true while the player has to wait for the next gift.</summary>
        public bool IsCooldown { get; private set; }

        /// <summary>Seconds until the next gift appears.</summary>
        public float Cooldown { get; private set; }

        /// <summary>Length of the whole wait for the next gift, in seconds.</summary>
        public float CooldownMax { get; private set; }

        public event Action? OnUsed;
        public event Action? OnStartCooldown;
        public event Action? OnCooldownTick;
        public event Action? OnCooldownComplete;

        public void Use()
        {
            AbilityTime = Rewards[0].Duration;
            UseCount++;
            OnUsed?.Invoke();
            if (!IsUse)
                RunCooldown();
        }

        /// <summary>Begins the wait for the next gift, unless the scene has no gifts of this kind.</summary>
        public void RunCooldown()
        {
            if (Rewards.Count > 0)
                RunCooldown(Rewards[0].Cooldown);
        }

        /// <summary>Begins a wait for the next gift, which replaces the current wait.</summary>
        public void RunCooldown(float seconds)
        {
            StopCooldown();
            IsCooldown = true;
            Cooldown = seconds;
            CooldownMax = seconds;
            timer = TickService.instance.StartRoutine(Wait());
            OnStartCooldown?.Invoke();
        }

        internal void StopCooldown() => timer?.Stop();

        internal void PassCooldown(float seconds)
        {
            if (IsCooldown)
                Cooldown -= seconds;
        }

        internal void Read(SaveStruct saved)
        {
            UseCount = saved.UseCount;
            AbilityTime = saved.AbilityTime;
            if (saved.CooldownTime > 0)
                RunCooldown(saved.CooldownTime);
        }

        internal SaveStruct Write() =>
            new() { UseCount = UseCount, AbilityTime = AbilityTime, CooldownTime = IsCooldown ? Cooldown : 0 };

        IEnumerator<Wait> Wait()
        {
            while (true)
            {
                Cooldown -= GameTime.deltaTime;
                OnCooldownTick?.Invoke();
                if (Cooldown <= 0)
                    break;
                yield return Engine.Running.Wait.Frame;
            }
            IsCooldown = false;
            OnCooldownComplete?.Invoke();
        }
    }
}
