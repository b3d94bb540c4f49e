namespace Velmora.World.Maps;

/// <summary>Puts a map together from its head, its legend and its drawings.</summary>
static class MapReader
{
    public static MapFile Read(string name, string source, MapVocabulary? vocabulary)
    {
        var text = new MapText(name, source);
        var head = MapHead.Read(text, vocabulary);
        var legend = MapLegend.Of(text, vocabulary);
        var plan = text.Drawing("plan");
        CheckShape(text, plan, text.Drawing("ground"));
        text.ThrowMistakes();

        var (width, height) = (plan[0].Text.Length, plan.Length);
        var marks = new MapMark[width, height];
        var things = new List<MapThing>();
        for (var row = 0; row < height; row++)
        for (var x = 0; x < width; x++)
            if (legend[plan[row].Text[x]] is { } entry)
            {
                marks[x, row] = entry.Mark;
                things.AddRange(entry.Things.Select(thing => thing with { X = x, Row = row }));
            }
            else
                text.Mistake(plan[row].Row, $"cell {x},{row} holds \"{plan[row].Text[x]}\", which no legend explains.");

        var ground = Ground(text, legend, width, height);
        var scene = MapScene.Read(text, vocabulary);
        text.ThrowMistakes();

        var doors = new MapDoors(head, width, height, vocabulary);
        return new(name, head, [.. plan.Select(line => line.Text)], plan[0].Row, marks, ground)
        {
            Things = [.. things.Select(doors.Finish)],
            Start = doors.Start(things),
            Scene = scene,
            OwnLegend = legend.OwnRows,
            Text = text,
        };
    }

    static void CheckShape(MapText text, MapLine[] plan, MapLine[] ground)
    {
        if (plan.Length == 0)
        {
            text.Mistake(1, "there is no [plan].");
            return;
        }
        var width = plan[0].Text.Length;
        foreach (var line in plan.Concat(ground).Where(line => line.Text.Length != width))
            text.Mistake(line.Row, $"this line has {line.Text.Length} cells, the plan's first has {width}.");
        if (ground.Length > 0 && ground.Length != plan.Length)
            text.Mistake(ground[0].Row, $"the ground has {ground.Length} rows, the plan {plan.Length}.");
    }

    /// <summary>What each cell's floor shows; nothing anywhere on a map that paints no ground.</summary>
    static string[,] Ground(MapText text, MapLegend legend, int width, int height)
    {
        var lines = text.Drawing("ground");
        var ground = new string[width, height];
        for (var row = 0; row < height; row++)
        for (var x = 0; x < width; x++)
        {
            ground[x, row] = lines.Length == 0 ? "" : legend.Ground(lines[row].Text[x]) ?? "";
            if (lines.Length > 0 && legend.Ground(lines[row].Text[x]) == null)
                text.Mistake(lines[row].Row, $"\"{lines[row].Text[x]}\" in column {x} paints no ground.");
        }
        return ground;
    }
}
