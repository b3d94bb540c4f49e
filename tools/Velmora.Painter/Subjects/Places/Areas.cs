namespace Velmora.Painter.Subjects.Places;

/// <summary>Questions about areas of the ground, and the blades of grass at their rims.</summary>
static class Areas
{
    /// <summary>The pixels that one of the given steps, each (right, down), reaches from the area.</summary>
    public static Area Near(this Area area, params (int Right, int Down)[] steps)
    {
        var near = new Area(area.Width, area.Height);
        foreach (var (right, down) in steps)
            near |= area.Shifted(right, down);
        return near;
    }

    /// <summary>Whether the area holds a whole box of pixels.</summary>
    public static bool Holds(this Area area, int left, int top, int width, int height)
    {
        for (var y = top; y < top + height; y++)
        for (var x = left; x < left + width; x++)
            if (!area[x, y])
                return false;
        return true;
    }

    /// <summary>Cuts the lower rim into blades of 1 to 3 pixels.</summary>
    public static Area Blades(this Area area, int seed)
    {
        var lengths = Dice.Plain(seed).Row(0, 4, area.Width);
        return new(
            area.Width,
            area.Height,
            (x, y) => area[x, y] && !Enumerable.Range(1, 3).Any(down => lengths[x] >= down && !area[x, y + down])
        );
    }
}
