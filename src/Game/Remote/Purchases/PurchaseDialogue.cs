using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Remote.Purchases;

/// <summary>Asks the player whether he wants to pay, and stops the game meanwhile. No money changes hands: each button
/// plays one of the answers that a real store can give.</summary>
public sealed class PurchaseDialogue : Component
{
    const float SecondsToRead = 2.5f;

    Action<PurchaseFailure?> onAnswer = null!;
    PurchaseFailure? answer;
    Product asked = new();
    float secondsToAnswer;
    float untilAnswer = float.PositiveInfinity;

    public Label? price;

    /// <summary>The buttons from which the player chooses.</summary>
    public CanvasGroup? choices;

    /// <summary>The message that asks the player to wait for the store.</summary>
    public CanvasGroup? waiting;

    /// <summary>Raised with the product when the dialogue opens.</summary>
    public event Action<Product>? onAsk;

    /// <summary>Raised with the reason when a purchase has failed. The dialogue then stays open long enough for the
    /// player to read a message.</summary>
    public event Action<PurchaseFailure>? onFail;

    internal void Begin(Product product, float secondsToAnswer, Action<PurchaseFailure?> callback)
    {
        this.secondsToAnswer = secondsToAnswer;
        onAnswer = callback;
        if (price is not null)
            price.text = product.price;
        asked = product;
    }

    protected override void OnCreate()
    {
        GameTime.isHeld = true;
        onAsk?.Invoke(asked);
        Show(isWaiting: false);
    }

    protected override void Update()
    {
        untilAnswer -= GameTime.unscaledDeltaTime;
        if (untilAnswer > 0)
            return;
        if (onFail is { } tell && answer is { } failure and not PurchaseFailure.UserCancelled)
        {
            (onFail, untilAnswer) = (null, SecondsToRead);
            tell(failure);
            return;
        }
        Enabled = false;
        sceneObject.Destroy();
        onAnswer(answer);
    }

    protected override void OnDestroy() => GameTime.isHeld = false;

    public void Buy() => Answer(Application.IsOnline ? null : PurchaseFailure.NoConnection);
    public void Cancel() => Answer(PurchaseFailure.UserCancelled);
    public void Decline() => Answer(PurchaseFailure.PaymentDeclined);
    public void LoseConnection() => Answer(PurchaseFailure.NoConnection);

    /// <summary>Accepts the first answer and ignores all others.</summary>
    void Answer(PurchaseFailure? given)
    {
        if (!float.IsPositiveInfinity(untilAnswer))
            return;
        answer = given;
        untilAnswer = given == PurchaseFailure.UserCancelled ? 0 : secondsToAnswer;
        Show(isWaiting: true);
    }

    void Show(bool isWaiting)
    {
        if (choices is not null)
        {
            choices.alpha = isWaiting ? 0 : 1;
            choices.interactable = !isWaiting;
        }
        if (waiting is not null)
            waiting.alpha = isWaiting ? 1 : 0;
    }
}
