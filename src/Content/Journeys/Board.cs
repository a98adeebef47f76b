using Dunefall.Content.Scenery;
using Dunefall.Engine.Interface;

namespace Dunefall.Content.Journeys;

/// <summary>A board near the place where the hero arrives. Its pictures show what he has to find (on the left) and what
/// marks the hiding places (on the right).</summary>
static class Board
{
    const float RowPixels = 62;
    const float RowOffsetPixels = 38;

    public static SceneObject Standing(float x, float z, Dress dress, Plan plan)
    {
        List<string> wanted = [];
        List<string> marks = [];
        if (plan.Extinguisher is { } cell)
        {
            wanted.Add("i_extinguisher");
            marks.Add(dress.MarkOf(cell));
        }
        else if (plan.Lock is { } thing)
            wanted.Add(thing);
        foreach (char key in plan.Keys)
        {
            wanted.Add("i_key");
            marks.Add(dress.MarkOf(key));
        }
        var board = Prop.Solid("picture_board", x, z, scale: 1.6f);
        var pictures = Ui.InWorld(
            "Pictures",
            new Vector3(0, 1.25f, -0.12f),
            new Vector2(2 * (RowOffsetPixels + RowPixels), RowPixels),
            0,
            Row(-RowOffsetPixels, wanted),
            Row(RowOffsetPixels, marks));
        pictures.Get<Canvas>()!.isHiddenByThings = true;
        board.Add(pictures);
        return board;
    }

    /// <summary>Lines up the pictures of some models in one half of the board. The more there are, the smaller they
    /// get.</summary>
    static SceneObject Row(float x, List<string> models)
    {
        float size = models.Count == 1 ? RowPixels : RowPixels / models.Count * 1.2f;
        var row = Ui.Object("Row", Anchor.Centre, new Vector2(RowPixels), new Vector2(x, 0));
        for (int i = 0; i < models.Count; i++)
        {
            var at = new Vector2((i + 0.5f) / models.Count - 0.5f, 0) * RowPixels;
            row.Add(Ui.Object(models[i], Anchor.Centre, new Vector2(size), at, new Image
            {
                sprite = Sprite.Icon(models[i]), keepsAspect = true
            }, new CanvasGroup(), new FadesBeforeHero()));
        }
        return row;
    }
}
