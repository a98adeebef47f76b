using Dunefall.Engine.Drawing;
using Dunefall.Game.Player;
using Dunefall.Game.Spare.Player.View;

namespace Dunefall.Content.Playground;

/// <summary>Adds hats to the hero, which the wardrobe shows one at a time. At first he wears none of them.</summary>
static class HeroHats
{
    public static CharacterSkinView AddTo(PlayerRoot hero, Skin[] hats)
    {
        var body = hero.GetInChildren<PeopleView>()!;
        var looks = new CharacterSkinView
        {
            SkinObjects =
                [new SceneObject("Nothing"), .. Array.ConvertAll(hats, static hat => hat.InstantiatePreview())]
        };
        looks.OnSkinChange += hat => hat?.MoveWith(body);
        var all = new SceneObject("Hats") { looks };
        all.Add(looks.SkinObjects);
        body.sceneObject.Add(all);
        looks.SetSelectedSkinId(0);
        return looks;
    }
}
