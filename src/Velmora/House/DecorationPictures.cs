namespace Velmora.House;

/// <summary>What is seen of a piece from one side.</summary>
/// <param name="Over">What of it is before whoever sits there.</param>
/// <param name="IsFlipped">The other side is the same in the mirror.</param>
public readonly record struct DecorationSide(string Picture, string? Over, bool IsFlipped);

/// <summary>The names of a piece's pictures on its sheet, for the game as for those who check them.</summary>
public static class DecorationPictures
{
    public const string Floor = "floor";
    public const string Wall = "wall";
    public const string Frame = "frame";

    /// <summary>Falls on the floor around lamps and fires, if they have one.</summary>
    public const string Light = "light";

    /// <summary>The sides that are drawn.</summary>
    public static IEnumerable<Direction> Facings(this DecorationItem item) =>
        new[] { Direction.Down, Direction.Right, Direction.Up }.Take(item.sides);

    /// <param name="facing">The way it faces; what doesn't turn always faces us.</param>
    public static DecorationSide Seen(this DecorationItem item, PictureBook pictures, Direction facing)
    {
        var drawn = pictures.Subject(item.art).Pictures;
        var side =
            item.canRotate && facing.IsHorizontal() ? "side"
            : item.sides > 2 && facing == Direction.Up ? "back"
            : "front";
        // What other places show, too, has names of its own.
        if (!item.canRotate && !drawn.ContainsKey(side))
            side = drawn.Keys.First();
        var over = $"{side}-over";
        return new(
            side,
                // Seen from behind, its back hides whoever sits there.
                item.haveBack
                && facing == Direction.Up
                    ? side
                : drawn.ContainsKey(over) ? over
                : null,
            IsFlipped: side == "side" && facing == Direction.Left
        );
    }

    /// <summary>What is missing for it in lists and rooms.</summary>
    public static IEnumerable<string> Missing(this DecorationItem item, PictureBook pictures)
    {
        var wanted = item.type switch
        {
            DecorationItem.Type.Floor => [Floor],
            DecorationItem.Type.Wall => [Wall, Frame],
            _ => item.Facings().Select(facing => item.Seen(pictures, facing).Picture),
        };
        return wanted
            .Select(name => $"{item.art}/{name}")
            .Append(item.iconSprite)
            .Where(name => !pictures.Has(name))
            .Select(name => $"nobody has drawn \"{name}\".")
            .Concat(
                !item.customColor || pictures.Subject(item.art).Colors.ContainsKey(item.color)
                    ? []
                    : [CatalogueRow.NoColor(item.art, item.color, pictures.Subject(item.art).Colors.Keys)]
            );
    }

    /// <summary>Its colours; none as it is drawn.</summary>
    public static IReadOnlyList<ColorSwapColors> ColorSwaps(this DecorationItem item, PictureBook pictures) =>
        pictures.Subject(item.art).Colors.TryGetValue(item.color, out var pairs)
            ? [.. pairs.Select(pair => new ColorSwapColors(pair))]
            : [];
}
