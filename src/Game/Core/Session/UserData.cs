using System.IO;
using System.Threading.Tasks;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Core.Session;

/// <summary>Keeps the player's money and decides when to save: after every 100 seconds of play, when the game is closed
/// or put into the background, and whenever a feature asks for it.</summary>
[ExecutionOrder(Turn.Wallet)]
public sealed class UserData : Component, ICurrencyVallet
{
    const float SecondsBetweenSaves = 100;

    /// <summary>Seconds between two saves while the disk refuses to write.</summary>
    const float SecondsToRetry = 10;

    /// <summary>Seconds in which frequent events, such as purchases and sales, are gathered into one save.</summary>
    const float SecondsToGather = 3;

    const string CurrenciesPath = "Currencies Collection";
    const string NicknameKey = "nickname";

    public sealed class Currency(CurrencyData data)
    {
        public readonly CurrencyData data = data;
        public int value;
        /// <summary>Money that was earned in this session and hasn't been added to the wallet yet.</summary>
        public int sessionValue;

        internal string Key => data.name + "_value";
    }

    readonly List<Currency> currencies = [];
    Routine? saving;
    double lastSave = double.NegativeInfinity;
    double nextSave = double.PositiveInfinity;

    public string nickname = "Player";

    public event Action<int, MoneyType, ChangeType, string>? OnMoneysChanged;

    /// <summary>Raised when the counters on the screen have to change to the new amount, with the number of seconds
    /// that this may take.</summary>
    public event Action<MoneyType, float>? onMoneysShown;

    /// <summary>Raised before a save is written, despite its name, so that listeners can add their data.</summary>
    public event Action? onDataSaved;

    protected override void OnCreate()
    {
        foreach (var data in Resources.Load<CurrenciesCollection>(CurrenciesPath)?.currencies ?? [])
            AddCurrencyType(data);
        onDataSaved += WriteWallet;
        ReadWallet();
        Application.PauseChanged += SaveWhenPaused;
        Application.Quitting += SaveData;
    }

    protected override void OnStart() => StartRoutine(SaveNowAndThen());

    protected override void OnDestroy()
    {
        Application.PauseChanged -= SaveWhenPaused;
        Application.Quitting -= SaveData;
    }

    public int GetMoneys(bool getSessionMoneys = false, MoneyType moneyType = MoneyType.SoftCurrency)
    {
        if (FindCurrencyByType(moneyType) is not { } currency)
            return 0;
        return getSessionMoneys ? currency.sessionValue : currency.value;
    }

    public void AddMoneys(int value, MoneyType moneyType, bool sessionMoneys = false, float? animateTime = null,
        string place = "") =>
        Change(value, ChangeType.add, moneyType, sessionMoneys, animateTime, place);

    public void RemoveMoneys(int value, MoneyType moneyType, bool sessionMoneys = false, float? animateTime = null,
        string place = "") =>
        Change(value, ChangeType.remove, moneyType, sessionMoneys, animateTime, place);

    /// <summary>Adds the money that was earned in this session to the wallet. It still counts as earned in the session,
    /// too.</summary>
    public void AcceptSessionMoneys(MoneyType moneyType)
    {
        if (FindCurrencyByType(moneyType) is { } currency)
            AddMoneys(currency.sessionValue, moneyType, animateTime: 0);
    }

    public void AddCurrencyType(CurrencyData data) => currencies.Add(new Currency(data));

    public void SaveData() => Save();

    /// <summary>Saves at the end of this frame. Meant for a component that is told of a change while others still wait
    /// to be told: by the end of the frame, all have reacted, and the save is complete.</summary>
    public void SaveAfterFrame() => SaveAt(0);

    /// <summary>Saves at the end of this frame, or up to 3 seconds later if there has just been a save. Meant for
    /// frequent events, so that several of them share one save.</summary>
    public void SaveSoon() => SaveAt(lastSave + SecondsToGather);

    /// <summary>Reads the wallet from the save. Called again when another save replaces the one that is being
    /// played.</summary>
    internal void ReadWallet()
    {
        foreach (var currency in currencies)
            currency.value = Math.Max(0, SaveServicePrefs.ReadInt(currency.Key));
        nickname = SaveServicePrefs.GetString(NicknameKey, nickname);
    }

    void Change(int value, ChangeType change, MoneyType moneyType, bool sessionMoneys, float? animateTime, string place)
    {
        if (FindCurrencyByType(moneyType) is not { } currency)
            return;
        ref int amount = ref sessionMoneys ? ref currency.sessionValue : ref currency.value;
        amount = (int)Math.Clamp(change == ChangeType.add ? (long)amount + value : (long)amount - value, 0,
            int.MaxValue);
        if (animateTime is >= 0 and var time)
            onMoneysShown?.Invoke(moneyType, time);
        OnMoneysChanged?.Invoke(value, moneyType, change, place);
    }

    Currency? FindCurrencyByType(MoneyType type)
    {
        foreach (var currency in currencies)
            if (currency.data.type == type)
                return currency;
        Log.Warning($"There is no currency of the type {type}, so it is neither counted nor paid", this);
        return null;
    }

    void WriteWallet()
    {
        foreach (var currency in currencies)
            SaveServicePrefs.SetInt(currency.Key, currency.value);
        SaveServicePrefs.SetString(NicknameKey, nickname);
    }

    /// <summary>Saves everything. As soon as the disk has taken it, the log says so. If the disk refuses something, the
    /// log tells what.</summary>
    void Save(bool isAutomatic = false)
    {
        bool isSaved = true;
        lastSave = GameTime.realTime;
        nextSave = double.PositiveInfinity;
        try
        {
            onDataSaved?.Invoke();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The game can't be saved: {error.Message}");
            isSaved = false;
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
            isSaved = false;
        }
        isSaved &= Preferences.Flush();
        if (isSaved)
            _ = TellWhenOnDisk();

        async Task TellWhenOnDisk()
        {
            if (!await SafeFile.ReachDisk().ConfigureAwait(false))
                return;
            Log.Message("Data saved");
            if (isAutomatic)
                Log.Message("Auto save complete");
        }
    }

    /// <summary>Saves at the end of the first frame at or after this time, unless another save comes before.</summary>
    void SaveAt(double time)
    {
        nextSave = Math.Min(nextSave, time);
        if (saving is not { IsDone: false })
            saving = StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            do
                yield return Wait.EndOfFrame;
            while (GameTime.realTime < nextSave);
            SaveData();
        }
    }

    void SaveWhenPaused(bool isPaused)
    {
        if (isPaused)
            SaveData();
    }

    IEnumerator<Wait> SaveNowAndThen()
    {
        while (true)
        {
            double since = GameTime.realTime;
            while (GameTime.realTime - since < (SafeFile.IsAnyRefused ? SecondsToRetry : SecondsBetweenSaves)
                || User.GetSession().sessionState != SessionStates.running)
                yield return Wait.Frame;
            Save(isAutomatic: true);
        }
    }
}
