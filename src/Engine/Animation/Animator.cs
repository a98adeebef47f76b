using Dunefall.Engine.Models;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Animation;

/// <summary>Animates a figure. The game sets parameters or asks for states by name; the animator plays the clips,
/// raises their events and works out the figure's pose.</summary>
public sealed class Animator : Component
{
    readonly Dictionary<string, System.Action?> handlers = [];
    readonly HashSet<string> unknown = [];
    AnimatorController? ownController;
    float[] values = [];
    LayerPlayer[]? layers;
    LayerPlayer? clipLayer;
    Pose? pose;
    FigureGoals? goals;
    bool isPosed;

    public float speed = 1;

    /// <summary>States, layers and parameters of this figure. A new controller starts in its first states, and a
    /// parameter that the old one had, too, keeps its value.</summary>
    public required AnimatorController controller
    {
        get => ownController!;
        set
        {
            var old = ownController;
            var oldValues = values;
            ownController = value;
            values = Array.ConvertAll(value.parameters, p => p.Initial);
            for (int i = 0; i < values.Length; i++)
                if (old is not null && old.Find(value.parameters[i].Name) is >= 0 and var place
                    && old.parameters[place].Type == value.parameters[i].Type)
                    values[i] = oldValues[place];
            layers = null;
            clipLayer = null;
            pose = null;
            goals = null;
            isPosed = false;
        }
    }

    /// <summary>Raised for each event in a clip, with its name: "OnExtraction", "PlayFootstepWalk".</summary>
    public event Action<string>? ClipEvent;

    /// <summary>Raised once a frame, after the clips have moved on. Listeners set what the
    /// figure looks at and reaches for.</summary>
    public event Action<FigureGoals>? Aiming;

    public void On(string clipEvent, System.Action call) =>
        handlers[clipEvent] = handlers.GetValueOrDefault(clipEvent) + call;
    public void Off(string clipEvent, System.Action call) =>
        handlers[clipEvent] = handlers.GetValueOrDefault(clipEvent) - call;

    protected override void OnEnable() => AnimationRunner.Add(this);
    protected override void OnDisable() => AnimationRunner.Remove(this);

    public ReadOnlySpan<AnimatorParameter> Parameters => controller.parameters;

    public float GetFloat(string name) => Get(name, ParameterType.Float);
    public int GetInt(string name) => (int)Get(name, ParameterType.Int);
    public bool GetBool(string name) => Get(name, ParameterType.Bool) != 0;

    public void SetFloat(string name, float value) => Set(name, ParameterType.Float, value);
    public void SetInt(string name, int value) => Set(name, ParameterType.Int, value);
    public void SetBool(string name, bool value) => Set(name, ParameterType.Bool, value ? 1 : 0);
    public void SetTrigger(string name) => Set(name, ParameterType.Trigger, 1);
    public void ResetTrigger(string name) => Set(name, ParameterType.Trigger, 0);

    /// <summary>Moves the parameter closer to the value. Most of the way is done
    /// after <c>dampTime</c> seconds.</summary>
    public void SetFloat(string name, float value, float dampTime, float deltaTime)
    {
        float now = GetFloat(name);
        float closer = value + (now - value) * MathF.Exp(-deltaTime / MathF.Max(dampTime, 1e-4f));
        SetFloat(name, MathF.Abs(closer - value) < 1e-3f ? value : closer);
    }

    public int LayerCount => controller.layers.Length;
    public StateInfo Current(int layer = 0) => Layers[layer].Current;
    /// <summary>The state that is fading in, or <see cref="StateInfo.None"/>.</summary>
    public StateInfo Next(int layer = 0) => Layers[layer].Next;
    public bool IsInTransition(int layer = 0) => Layers[layer].IsFading;
    /// <summary>Name of the clip that the layer plays, or "" if it plays none.</summary>
    public string CurrentClip(int layer = 0) => Layers[layer].ClipName;
    /// <summary>Sets how much a layer shows, from 0 to 1. The first layer always shows completely.</summary>
    public void SetLayerWeight(int layer, float weight) =>
        Layers[layer].weight = layer == 0 ? 1 : Math.Clamp(weight, 0, 1);

    /// <summary>Fades a state in, on the first layer that has it or on the given one. The
    /// state begins <c>startSeconds</c> into its clip; a negative number lets a loop reach
    /// its start just as the fade ends.</summary>
    public void CrossFade(string state, float seconds, int layer = -1, float startSeconds = 0)
    {
        for (int i = Math.Max(layer, 0); i < Layers.Length && (layer < 0 || i == layer); i++)
        {
            if (Layers[i].Find(state) is not { } found)
                continue;
            Layers[i].Begin(found, seconds, startSeconds);
            isPosed = false;
            return;
        }
        Log.Warning($"There is no state \"{state}\", so the animation goes on as before", this);
    }

    public void Play(string state, int layer = -1, float startSeconds = 0) => CrossFade(state, 0, layer, startSeconds);

    /// <summary>Plays a clip in place of all states. They continue unseen and raise no events.</summary>
    public ClipPlayback PlayClip(AnimationClip clip, float fade = 0.15f)
    {
        if (!clip.Skeleton.Bones.SequenceEqual(Skeleton.Bones))
            throw new ArgumentException($"the clip \"{clip.Name}\" moves another skeleton than {this}");
        if (clipLayer is null)
        {
            var layer = new AnimatorLayer("clip") { states = [new("")] };
            layer.Prepare(Skeleton);
            clipLayer = new LayerPlayer(this, layer, Skeleton.Count);
        }
        return new ClipPlayback(clipLayer, clip, fade);
    }

    /// <summary>All clips that the controller's states play, in the order of the states.</summary>
    public IEnumerable<AnimationClip> Clips
    {
        get
        {
            controller.Prepare(this);
            foreach (var layer in controller.layers)
                foreach (var state in layer.states)
                    foreach (var clip in state.motion?.Clips ?? [])
                        yield return clip;
        }
    }

    public Skeleton Skeleton
    {
        get
        {
            controller.Prepare(this);
            return controller.Skeleton;
        }
    }

    /// <summary>The figure's current pose, worked out when it is read for the first time in a frame.</summary>
    public Pose Pose
    {
        get
        {
            pose ??= new Pose(Skeleton);
            if (!isPosed)
                Compose(pose);
            isPosed = true;
            return pose;
        }
    }

    /// <summary>Returns where a bone is in the world, or where the figure is if it has no such bone.</summary>
    public Matrix4x4 BoneMatrix(string bone) =>
        Skeleton.Find(bone) is >= 0 and var i ? Pose.Matrices[i] * transform.LocalToWorld : transform.LocalToWorld;

    internal void Advance()
    {
        isPosed = false;
        float passed = GameTime.deltaTime * speed;
        clipLayer?.Advance(passed, isHeard: true);
        bool isHeard = clipLayer?.Goal.motion is null;
        foreach (var layer in Layers)
            layer.Advance(passed, isHeard);
        if (Aiming is null)
            goals = null;
        else
            Aim(Aiming);
    }

    internal void Fire(string clipEvent)
    {
        try
        {
            ClipEvent?.Invoke(clipEvent);
            handlers.GetValueOrDefault(clipEvent)?.Invoke();
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
    }

    internal float Read(string parameter) => controller.Find(parameter) is >= 0 and var i ? values[i] : 0;

    internal void UseTrigger(string parameter)
    {
        if (controller.Find(parameter) is >= 0 and var i && controller.parameters[i].Type == ParameterType.Trigger)
            values[i] = 0;
    }

    LayerPlayer[] Layers =>
        layers ??= Array.ConvertAll(controller.layers, layer => new LayerPlayer(this, layer, Skeleton.Count));

    void Compose(Pose into)
    {
        Skeleton.Rest.CopyTo(into.Bones);
        foreach (var layer in Layers)
            layer.Apply(into.Bones);
        clipLayer?.Apply(into.Bones);
        into.PlaceBones();
        goals?.Apply(into, transform);
    }

    void Aim(Action<FigureGoals> aiming)
    {
        goals ??= new FigureGoals(Skeleton);
        goals.Clear();
        isPosed = false;
        goals.BeginWith(Pose, transform);
        isPosed = false;
        aiming(goals);
    }

    float Get(string name, ParameterType type) => Find(name, type) is >= 0 and var i ? values[i] : 0;

    void Set(string name, ParameterType type, float value)
    {
        if (Find(name, type) is >= 0 and var i)
            values[i] = value;
    }

    int Find(string name, ParameterType type)
    {
        int i = controller.Find(name);
        if (i >= 0 && controller.parameters[i].Type == type)
            return i;
        if (unknown.Add(name))
            Log.Warning($"There is no {type} \"{name}\" to steer the animation, so setting it does nothing", this);
        return -1;
    }
}
