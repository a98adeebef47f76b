using Dunefall.Content.People;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;

namespace Dunefall.Content.Villagers;

/// <summary>The visible body of a villager or a traveller, who stands, walks and cheers in his own manner.</summary>
static class Figure
{
    public static SceneObject Of(Manner manner, params ReadOnlySpan<EngineObject> parts)
    {
        var figure = new SceneObject("Figure")
        {
            new Animator { controller = VillagerAnimations.For(manner) },
            new PeopleView { model = manner.Model }, new BlobShadow(),
        };
        figure.Add(parts);
        figure.transform.LocalScale = manner.size;
        return figure;
    }
}
