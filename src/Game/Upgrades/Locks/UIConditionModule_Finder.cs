using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Upgrades.Locks;

/// <summary>Opens the card of the nearest lock when the hero comes close, and closes all others. This component belongs
/// to the hero.</summary>
public sealed class UIConditionModule_Finder : Component
{
    static readonly Collider?[] colliders = new Collider?[128];

    readonly List<UIConditionModule> modules = [];
    float timer;

    /// <summary>Seconds between two searches for cards.</summary>
    public float delayUpdate = 0.2f;

    /// <summary>Metres around the hero in which cards are found.</summary>
    public float findRadius = 5;
    public required LayerMask layerMask;

    protected override void Update()
    {
        if (timer < delayUpdate)
        {
            timer += GameTime.deltaTime;
            return;
        }
        timer = 0;
        UpdateUpgradePanels();
        FindModules();
    }

    public void FindModules()
    {
        int count = PhysicsWorld.OverlapSphere(transform.Position, findRadius, colliders!, layerMask);
        for (int i = 0; i < count; i++)
            if (colliders[i]!.Get<UIConditionModule>() is { } module && !modules.Contains(module))
                modules.Add(module);
    }

    public void UpdateUpgradePanels()
    {
        UIConditionModule? near = null;
        for (int i = modules.Count - 1; i >= 0; i--)
            if (modules[i] == null)
                modules.RemoveAt(i);
            else if (!modules[i].IsDone && Away(modules[i]) <= modules[i].distanceActivate
                && (near is null || Away(modules[i]) < Away(near)))
                near = modules[i];
        foreach (var module in modules)
            if (module == near)
                module.Show();
            else
                module.Hide();
    }

    float Away(UIConditionModule module) => Vector3.Distance(module.transform.Position, transform.Position);
}
