namespace Dunefall.Game.Core.Registry;

/// <summary>A service and what its container does with it. <paramref name="AddToExternal"/> lets everything find the
/// service through <see cref="DiNodeExternal"/>, and <paramref name="EnabledEvents"/> calls it in every
/// frame.</summary>
public sealed record SerializedService(IService Service, bool AddToExternal = false, string ExternalKey = "default-key",
    bool EnabledEvents = false)
{
    public IServiceInit? Init { get; } = Service as IServiceInit;
    public IServiceEvents? Events { get; } = Service as IServiceEvents;
    public IServiceDisable? Disable { get; } = Service as IServiceDisable;
    public bool IsHasEvents => Events is not null;
}

/// <summary>Keeps the services of a scene and calls them like components.</summary>
[ExecutionOrder(Turn.Services)]
public sealed class ServiceContainer : Component
{
    public List<SerializedService> services = [];

    protected override void OnCreate()
    {
        foreach (var entry in services)
            if (entry.AddToExternal)
                DiNodeExternal.Add(entry.Service, entry.ExternalKey);
        foreach (var entry in services)
            entry.Init?.Init();
    }

    protected override void OnStart()
    {
        foreach (var entry in services)
            if (entry.EnabledEvents)
                entry.Events?.Start();
    }

    protected override void OnStep()
    {
        foreach (var entry in services)
            if (entry.EnabledEvents)
                entry.Events?.FixedUpdate();
    }

    protected override void Update()
    {
        foreach (var entry in services)
            if (entry.EnabledEvents)
                entry.Events?.Update();
    }

    protected override void LateUpdate()
    {
        foreach (var entry in services)
            if (entry.EnabledEvents)
                entry.Events?.LateUpdate();
    }

    protected override void OnDisable()
    {
        foreach (var entry in services)
            entry.Disable?.OnDisable();
    }

    protected override void OnDestroy()
    {
        foreach (var entry in services)
            entry.Disable?.OnDestroy();
    }

    /// <summary>Adds a service that is called in every frame from now on, but isn't registered or
    /// initialised.</summary>
    public void AddService(IService service) => services.Add(new SerializedService(service, EnabledEvents: true));
}
