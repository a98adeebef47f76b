using Dunefall.Engine.Animation;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Sequences;

namespace Dunefall.Game.Production.Trade;

/// <summary>A passer-by who has come to buy something.</summary>
public sealed class Buyer : Component
{
    AiController controller = null!;

    public NavigationAgent agent { get; private set; } = null!;
    public Animator animator { get; private set; } = null!;

    public float startSpeed = 2;

    /// <summary>Shown while he carries something away.</summary>
    public SceneObject? items;
    public required UIEmotion uiEmotions;
    public required UIFillProcess uiBuyProcess;

    public void SetAI(AiNode node)
    {
        var parts = GetInParents<IDiNode>()!;
        agent = parts.Get<NavigationAgent>()!;
        animator = parts.Get<Animator>()!;
        agent.speed = startSpeed;
        items?.SetActive(false);
        var data = new AiData();
        data.Add(this);
        controller = new AiController(data);
        controller.SetRootNode(node);
    }

    protected override void Update() => controller.Update(GameTime.deltaTime);
    protected override void OnDisable() => controller?.Disable();

    public void EnableBuyAnimation(bool carries) => items?.SetActive(carries);

    public void ShowProcessBuy(Sprite? sprite, int count, float time)
    {
        uiEmotions.Hide();
        uiBuyProcess.Show(sprite, count, time);
    }

    /// <summary>His joy, unless it is something else that he thinks of.</summary>
    public void ShowEmotion(float time, Sprite? thought = null)
    {
        uiEmotions.Show(time, thought);
        uiBuyProcess.Hide();
    }
}
