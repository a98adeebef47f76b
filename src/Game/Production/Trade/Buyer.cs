using Dunefall.Engine.Animation;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Sequences;

namespace Dunefall.Game.Production.Trade;

/// <summary>A passer-by who has come to buy something at a market stall.</summary>
public sealed class Buyer : Component
{
    const float FadeSeconds = 0.25f;

    AiController? controller;
    IDiNode Node => field ??= GetInParents<IDiNode>()!;

    public NavigationAgent agent => field ??= Node.Get<NavigationAgent>()!;
    public Animator animator => field ??= Node.Get<Animator>()!;

    public float startSpeed = 2;

    /// <summary>Goods that the buyer visibly carries away.</summary>
    public required SceneObject items;

    /// <summary>Animations of the arms with the goods and without them.</summary>
    public string carryKey = "Carry", emptyKey = "Empty Hands";
    public required UIEmotion uiEmotions;
    public required UIFillProcess uiBuyProcess;

    public void SetAI(AiNode node)
    {
        agent.speed = startSpeed;
        items.SetActive(false);
        var data = new AiData();
        data.Add(this);
        controller = new AiController(data);
        controller.SetRootNode(node);
    }

    protected override void Update() => controller!.Update(GameTime.deltaTime);
    protected override void OnDisable() => controller?.Disable();

    public void EnableBuyAnimation(bool carries)
    {
        animator.CrossFade(carries ? carryKey : emptyKey, FadeSeconds);
        items.SetActive(carries);
    }

    public void ShowProcessBuy(Sprite? sprite, int count, float time)
    {
        uiEmotions.Hide();
        uiBuyProcess.Show(sprite, count, time);
    }

    /// <summary>Shows for this many seconds how happy the buyer is, or what else he is thinking of.</summary>
    public void ShowEmotion(float time, Sprite? thought = null)
    {
        uiEmotions.Show(time, thought);
        uiBuyProcess.Hide();
    }
}
