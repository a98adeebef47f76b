/*
 * Reacts to three events of the ExtractableResource on the same object: damage brings a white
 * flash and a punch of the scale, a refusal a red blink and the same punch, and a reset lets the
 * pieces grow from nothing. OnCreate stores the scales at rest, to which the tremble, the growth
 * and ShowViewTween return, so it has to run before anything is scaled.
 */
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Player.Mining;

/// <summary>Animates a resource: it flashes and trembles when it is hit, blinks red when it needs another tool, and
/// grows back piece by piece.</summary>
public sealed class ResourceLook : Component
{
    const float FlashStrength = 0.5f;
    const float FlashSeconds = 0.07f;
    const float BlinkSeconds = 0.35f;
    const float GrowSeconds = 0.45f;
    const float SecondsBetweenPieces = 0.15f;

    static readonly Colour red = new(1, 0, 0);

    ExtractableResource Resource => field ??= Get<ExtractableResource>()!;
    Vector3[] childScales = [];
    Vector3 stepsScale;
    Vector3 meshScale;
    Routine? blinking;

    public BounceSettings bounceSettings = new();

    /// <summary>Set if the pieces are children of the mesh, which trembles anyway.</summary>
    public bool dontPunchStepsParent;

    Transform Pieces => Resource.stepsParent;
    Transform Mesh => Resource.meshParent;

    protected override void OnCreate()
    {
        stepsScale = Pieces.LocalScale;
        meshScale = Mesh.LocalScale;
        // Ordered like the children, because GrowIn pairs scale and child by index. Removing or
        // reordering pieces later would break the pairing.
        childScales = Array.ConvertAll(Pieces.Children.ToArray(), static child => child.LocalScale);
        Resource.onDamaged += _ => AnswerHit();
        Resource.onRefused += Refuse;
        Resource.OnReset += GrowIn;
    }

    protected override void OnDestroy()
    {
        // Ends tweens that would otherwise go on writing to the transforms of a destroyed
        // resource.
        Tweening.KillOf(Pieces);
        Tweening.KillOf(Mesh);
        foreach (var child in Pieces.Children)
            Tweening.KillOf(child);
    }

    public void PlayRedBlinkAnimation()
    {
        // True if no blink has started yet or the last one is done, so quick refusals don't pile
        // up blinks.
        if (blinking is not { IsDone: false })
            blinking = StartRoutine(Blink());
    }

    /// <summary>Flashes the resource for this many seconds to draw the player's attention.</summary>
    public void PlayTutorialAnimation(float time) => Flash(time);

    public string GetFxName(ExtractableResource_Step step) => step.destructionFxName;

    public void PlayAnimationHit(int stepID, ExtractableResource_Step step)
    {
        if (stepID >= 0)
            DiNodeExternal.Get<FxService>()?.PlayInstantiate(Resource.GetStepPosition(stepID), GetFxName(step));
    }

    public void ShowViewTween()
    {
        Pieces.sceneObject.SetActive(true);
        Pieces.TweenScale(stepsScale, 0.35f).SetEase(Ease.OutBack);
    }

    public void HideViewTween()
    {
        Shrink(Pieces);
        Shrink(Mesh);
    }

    /// <summary>
    /// Switches the parent off only when the tween completes, after 0.1 s of delay and 0.2 s of
    /// shrinking, so that the movement is seen to its end.
    /// </summary>
    static void Shrink(Transform parent) =>
        parent.TweenScale(0, 0.2f).SetDelay(0.1f).SetEase(Ease.InSine)
            .OnComplete(() => parent.sceneObject.SetActive(false));

    void AnswerHit()
    {
        Flash(FlashSeconds);
        Tremble();
    }

    void Refuse()
    {
        PlayRedBlinkAnimation();
        Tremble();
    }

    void Flash(float seconds)
    {
        foreach (var renderer in Resource.renderers)
            if (renderer != null)
                TweenUtilities.FlashMaterial(renderer, FlashStrength, seconds, flashColor: Colour.White);
    }

    void Tremble()
    {
        if (!dontPunchStepsParent)
        {
            // Hits may come faster than a punch ends. Without the kill and the stored scale, the
            // next punch would start from a size in mid-swing.
            Tweening.KillOf(Pieces);
            Pieces.LocalScale = stepsScale;
            Punch(Pieces);
        }
        Mesh.LocalScale = meshScale;
        Punch(Mesh);
    }

    void Punch(Transform parent) =>
        parent.TweenPunchScale(new Vector3(bounceSettings.strenght), bounceSettings.duration, bounceSettings.vibrato,
            bounceSettings.elasticty)
            .SetEase(bounceSettings.curve);

    IEnumerator<Wait> Blink()
    {
        foreach (var renderer in Resource.renderers)
            if (renderer != null)
                TweenUtilities.BlinkMaterials(renderer, FlashStrength, BlinkSeconds, blinksCount: 1, red);
        // Keeps the routine unfinished while the materials blink, which is what
        // PlayRedBlinkAnimation checks.
        yield return Wait.Seconds(BlinkSeconds);
    }

    /// <summary>Lets the pieces grow back one after the other.</summary>
    void GrowIn()
    {
        for (int i = 0; i < childScales.Length; i++)
        {
            var child = Pieces.Children[i];
            // Set at once, since a piece would otherwise stand at its old size until its delay is
            // over. With three pieces the delays are 0, 0.15 and 0.3 s, and the last is full-grown
            // after 0.75 s.
            child.LocalScale = Vector3.Zero;
            child.TweenScale(childScales[i], GrowSeconds).SetDelay(SecondsBetweenPieces * i).SetEase(Ease.OutBounce);
        }
    }
}
