using Dunefall.Engine.Physics;

namespace Dunefall.Game.Spare.Core.Contacts;

/// <summary>Raises events when a solid collider begins to touch the body beside this component, keeps touching it or
/// lets go.</summary>
public sealed class ContactHandler : FilteredHandler
{
    List<Contact> before = [];
    List<Contact> now = [];

    public event Action<Contact>? onContactEnter;
    public event Action<Contact>? onContactStay;
    public event Action<Contact>? onContactExit;

    protected override void OnStep()
    {
        Contact.Find(sceneObject, now);
        // Loops by index, because a listener may disable this component, which clears a list.
        for (int i = 0; i < now.Count; i++)
            Tell(Has(before, now[i]) ? onContactStay : onContactEnter, now[i]);
        for (int i = 0; i < before.Count; i++)
            if (!Has(now, before[i]))
                Tell(onContactExit, before[i]);
        (before, now) = (now, before);
    }

    protected override void OnDisable() => before.Clear();

    void Tell(Action<Contact>? listeners, Contact contact)
    {
        if (!contact.Other.IsDestroyed && IsWanted(contact.Other.sceneObject))
            listeners?.Invoke(contact);
    }

    static bool Has(List<Contact> list, Contact contact)
    {
        foreach (var one in list)
            if (one.Other == contact.Other)
                return true;
        return false;
    }
}
