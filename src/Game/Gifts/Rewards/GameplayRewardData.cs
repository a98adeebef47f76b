using System;
using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Gifts.Rewards;

public partial class GameplayRewardsService
{
    /// <summary>What all gifts of one kind share.</summary>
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

        /// <summary>Those that lie in this scene. The first one knows how long it lasts and how long the next one takes
        /// to come.</summary>
        public List<GameplayReward> Rewards { get; } = [];
        public int UseCount { get; private set; }

        /// <summary>Seconds for which it can still be used.</summary>
        public float AbilityTime { get; set; }
        public bool IsUse => AbilityTime > 0;

        /// <summary>The next one is on its way, for so many seconds more.</summary>
        public bool IsCooldown { get; private set; }
        public float Cooldown { get; private set; }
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

        /// <summary>Where none lies, none is waited for.</summary>
        public void RunCooldown()
        {
            if (Rewards.Count > 0)
                RunCooldown(Rewards[0].Cooldown);
        }

        /// <summary>In place of one that runs.</summary>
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
            (UseCount, AbilityTime) = (saved.UseCount, saved.AbilityTime);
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
