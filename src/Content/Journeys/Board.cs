using System.Collections.Generic;
using System.Numerics;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Places.Spawns;

namespace Dunefall.Content.Journeys;

/// <summary>Tells in pictures, where one arrives: on the left what is wanted further on, on the right what marks the
/// places where it lies.</summary>
static class Board
{
    const float Field = 62;
    const float ToField = 38;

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
        var board = Prop.Round("picture_board", x, z, 0.4f, scale: 1.6f);
        board.Add(Ui.InWorld(
            "Pictures",
            new Vector3(0, 1.25f, -0.12f),
            new Vector2(2 * (ToField + Field), Field),
            0,
            Row(-ToField, wanted),
            Row(ToField, marks)));
        return board;
    }

    /// <summary>As many as there are share a field.</summary>
    static SceneObject Row(float x, List<string> models)
    {
        float size = models.Count == 1 ? Field : Field / models.Count * 1.2f;
        var row = Ui.Object("Row", Anchor.Centre, new Vector2(Field), new Vector2(x, 0));
        for (int i = 0; i < models.Count; i++)
        {
            var at = new Vector2((i + 0.5f) / models.Count - 0.5f, 0) * Field;
            row.Add(Ui.Object(models[i], Anchor.Centre, new Vector2(size), at, new Image
            {
                sprite = Sprite.Icon(models[i]), keepsAspect = true
            }));
        }
        return row;
    }
}
