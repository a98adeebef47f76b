/*
 * Tests the handler that shows skins as figures, clothes or things, and the animations played on
 * them. The constructor puts the handler and its three holders on the stage, and the tests then
 * drive it with Skin objects that supply named templates. What is shown is read back from the
 * children of the holders. Frames have to run before such a reading, so that pieces which were
 * replaced or cleared are gone.
 */
using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Game.Motion.Wearing;
using Dunefall.Game.Spare.Interface.Previews;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Interface;

public sealed class PreviewTests : OnStage
{
    sealed class Skin(ISkinType type, string name) : ISkin
    {
        public ISkinType GetSkinType() => type;
        public void UnlockSkin(bool unlock) { }
        public string GetName() => name;
        public Sprite? GetIcon() => null;
        public IReadOnlyList<string>? GetWearAlphaMask() => ["hose", "hair"];
        public Sprite? GetProgressIcon() => null;
        public SceneObject InstantiatePreview() => GetPreview()!.Compose();
        public Template? GetTemplate() => null;
        public T GetAdditionalData<T>(int dataIndex) => default!;

        /// <summary>
        /// Clothes carry their components on the root, while other skins keep the PeopleView one
        /// level down in "Shape". A search for it must therefore go through the children.
        /// </summary>
        public Template? GetPreview() => name == "" ? null : new Template(name, () => type == ISkinType.wear
            ? new SceneObject { new SkinnedWearPreview(), new PeopleView(), new Equipmentizer() }
            : new SceneObject { new SceneObject("Shape") { new PeopleView() } });
    }

    readonly PreviewsHandler previews;

    public PreviewTests()
    {
        SceneObject things = Ui.Object("Things", Anchor.Centre);
        SceneObject people = Ui.Object("People", Anchor.Centre);
        SceneObject rays = Ui.Object("Rays", Anchor.Centre);
        previews = new()
        {
            previewHolder = (RectTransform)things.transform,
            previewWearHolder = (RectTransform)people.transform, previewRays = (RectTransform)rays.transform,
        };
        stage.Add(Ui.InWorld("Stage", default, new Vector2(600), 0, previews, things, people, rays));
    }

    /// <summary>
    /// Instances carry "(Clone)" in their names, which is cut off so that the text shows just the
    /// skins, in the order of the children.
    /// </summary>
    static string On(RectTransform holder) =>
        string.Join(' ', holder.Children.ToArray().Select(static one => one.sceneObject.name.Replace("(Clone)", "")));

    [Fact]
    public void A_figure_puts_on_clothes_piece_by_piece_and_makes_room_for_a_thing()
    {
        // Clothes need a figure to hang on. Without one the call must report a problem and not
        // throw.
        previews.SetWearPreview(new Skin(ISkinType.wear, "Hat"), 0);
        Assert.Contains("Set Preview Wear Target", Assert.Single(stage.Problems));
        previews.SetCharacterPreview(new Skin(ISkinType.character, "Edda"));
        previews.SetWearPreview(new Skin(ISkinType.wear, "Hat"), 0);
        previews.SetWearPreview(new Skin(ISkinType.wear, "Coat"), 1);
        // Crown uses slot 0 again and so replaces Hat. As the newer child it comes after Coat,
        // which explains the order expected below.
        previews.SetWearPreview(new Skin(ISkinType.wear, "Crown"), 0);
        // A skin that is not of the wear type is turned down here, so no Spoon appears among the
        // clothes.
        previews.SetWearPreview(new Skin(ISkinType.item, "Spoon"), 2);
        previews.SetItemPreview(new Skin(ISkinType.item, ""));
        stage.Frames();
        Assert.Equal("Edda Coat Crown", On(previews.previewWearHolder));
        var body = previews.previewWearHolder.Children[0].GetInChildren<PeopleView>()!;
        // Coat and Crown return the same mask, yet each part is listed once.
        Assert.Equal(["hose", "hair"], body.hiddenParts);
        Assert.Equal(Layers.UI, body.sceneObject.layer);

        // A thing takes the place of the figure: Edda is removed and the holder of the people is
        // switched off, although the clothes stay in it until ClearPreview.
        previews.SetItemPreview(new Skin(ISkinType.item, "Spoon"));
        stage.Frames();
        Assert.Equal(
            ("Spoon", "Coat Crown", false),
            (On(previews.previewHolder), On(previews.previewWearHolder),
                previews.previewWearHolder.sceneObject.IsActive));
        previews.ClearPreview();
        stage.Frames();
        Assert.Equal(("", "", false),
            (On(previews.previewHolder), On(previews.previewWearHolder), previews.previewShowed));
    }

    [Fact]
    public void A_preview_spins_in_then_sways_and_shrinks_away()
    {
        previews.SetItemPreview(new Skin(ISkinType.item, "Spoon"));
        // Showing and hiding scale this child, whereas selecting and idling act on the holder
        // around it. The two scales are therefore checked separately.
        var spoon = previews.previewHolder.Children[0];
        previews.ShowPreviewAnimation(ISkinType.item);
        stage.Run(1.2);
        Assert.Equal(440, spoon.LocalScale.X);
        // Both animations run on the holder at once. Selecting swells it to 1.15 after 0.3 seconds
        // and returns it to 1 by the end of the second, while idling has raised it by 0.15.
        previews.RunIdlePreviewAnimation(ISkinType.item);
        previews.SelectPreviewAnimation(ISkinType.item);
        stage.Run(0.3);
        Assert.Equal(1.15f, previews.previewHolder.LocalScale.X, 0.01f);
        stage.Run(0.7);
        Assert.Equal((1, 0.15f),
            (previews.previewHolder.LocalScale.X, MathF.Round(previews.previewHolder.Position.Y, 2)));
        previews.HidePreviewAnimation();
        stage.Run(0.3);
        Assert.Equal(0, spoon.LocalScale.X);
    }
}
