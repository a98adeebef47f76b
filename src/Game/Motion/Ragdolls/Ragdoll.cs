using Dunefall.Engine.Physics;

namespace Dunefall.Game.Motion.Ragdolls;

/// <summary>Replaces a figure by a limp copy in the same pose, and later brings the figure back.</summary>
public sealed class Ragdoll : Component
{
    /// <summary>Object below which the copy waits.</summary>
    public required Transform ragdollParent;
    public required Transform character;
    public required Transform ragdoll;
    public required Transform originalHip;
    public required Rigidbody ragdollHip;
    public required List<Transform> allCharacterBodyParts;

    List<Rigidbody> allRagdollBodyParts = [];

    public bool RagdollEnabled { get; private set; }
    public Transform OriginalHip => originalHip;
    public Rigidbody RagdollHip => ragdollHip;
    public List<Transform> AllOriginalBodyParts => allCharacterBodyParts;
    public List<Rigidbody> AllRagdollBodyParts => allRagdollBodyParts;

    /// <summary>Pairs the bones of the figure and its copy by their names. Both must have the same bones.</summary>
    public void InitializeRagdoll()
    {
        allRagdollBodyParts = ragdollHip.GetAllInChildren<Rigidbody>(includeInactive: true);
        allRagdollBodyParts.Sort(static (a, b) => string.CompareOrdinal(a.sceneObject.name, b.sceneObject.name));
        allCharacterBodyParts.Sort(static (a, b) => string.CompareOrdinal(a.sceneObject.name, b.sceneObject.name));
    }

    public void EnableRagdoll()
    {
        if (RagdollEnabled)
            return;
        RagdollEnabled = true;
        ragdoll.SetParent(null);
        character.sceneObject.SetActive(false);
        ragdoll.sceneObject.SetActive(true);
        for (int i = 0; i < allCharacterBodyParts.Count; i++)
        {
            var bone = allRagdollBodyParts[i].transform;
            bone.LocalPosition = allCharacterBodyParts[i].LocalPosition;
            bone.LocalRotation = allCharacterBodyParts[i].LocalRotation;
        }
        SetKinematic(false);
    }

    public void DisableRagdoll()
    {
        if (!RagdollEnabled)
            return;
        SetKinematic(true);
        ragdoll.sceneObject.SetActive(false);
        ragdoll.SetParent(ragdollParent);
        character.sceneObject.SetActive(true);
        RagdollEnabled = false;
    }

    void SetKinematic(bool value)
    {
        foreach (var bone in allRagdollBodyParts)
            bone.isKinematic = value;
    }
}
