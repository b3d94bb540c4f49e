namespace Velmora.World.Maps;

/// <summary>Puts a map together from its head, its legend and its drawings.</summary>
static class MapReader
{
    public static MapFile Read(string name, string source, MapVocabulary vocabulary)
    {
        var limits = vocabulary.Limits;
        if (source.Length > limits.Letters)
            throw new MapException([
                $"maps/{name}: {source.Length} letters are too many; {limits.Letters} are enough.",
            ]);
        var text = new MapText(name, source);
        var head = MapHead.Read(text, vocabulary);
        var legend = MapLegend.Of(text, vocabulary);
        var plan = text.Drawing("plan");
        var floor = text.Drawing("ground");
        CheckShape(text, plan, floor, limits);
        text.ThrowMistakes();

        var (width, height) = (plan[0].Text.Length, plan.Length);
        var marks = new MapMark[width, height];
        var ground = new string[width, height];
        var things = new List<MapThing>();
        for (var row = 0; row < height; row++)
        for (var x = 0; x < width; x++)
        {
            var letter = plan[row].Text[x];
            if (legend[letter] is { } entry)
            {
                marks[x, row] = entry.Mark;
                things.AddRange(entry.Things.Select(thing => thing with { X = x, Row = row }));
            }
            else
                text.Mistake(plan[row].Row, $"cell {x},{row} holds \"{letter}\", which no legend explains.");
            ground[x, row] = floor.Length == 0 ? "" : legend.Ground(floor[row].Text[x]) ?? "";
            if (floor.Length > 0 && legend.Ground(floor[row].Text[x]) is null)
                text.Mistake(floor[row].Row, $"\"{floor[row].Text[x]}\" in column {x} paints no ground.");
        }
        var scene = MapScene.Read(text, vocabulary);
        var map = new MapFile(text, head, vocabulary, marks, ground, things, Refuse) { Scene = scene };
        CheckBigThings(text, plan, map);
        text.ThrowMistakes();
        return map;

        void Refuse(MapThing thing, string objection) =>
            text.Mistake(plan[thing.Row].Row, $"cell {thing.X},{thing.Row}: {objection}");
    }

    static void CheckShape(MapText text, MapLine[] plan, MapLine[] ground, MapLimits limits)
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
        if (limits.Objection(width, plan.Length) is { } objection)
            text.Mistake(plan[0].Row, objection);
    }

    /// <summary>Checks that the other cells of each big thing are drawn as "&amp;", and no cells besides.</summary>
    static void CheckBigThings(MapText text, MapLine[] plan, MapFile map)
    {
        for (var row = 0; row < map.Height; row++)
        for (var x = 0; x < map.Width; x++)
            if (plan[row].Text[x] == MapLegend.Covered != map.IsCovered(x, row))
                text.Mistake(
                    plan[row].Row,
                    $"cell {x},{row}: "
                        + (
                            map.IsCovered(x, row)
                                ? "a big thing covers this cell: draw \"&\"."
                                : "\"&\" belongs to a big thing, but none reaches this cell."
                        )
                );
    }
}
