namespace Velmora.House;

/// <summary>The pictures that show a piece from one side.</summary>
/// <param name="Over">The part of the piece that is drawn in front of whoever sits on it.</param>
/// <param name="IsFlipped">Whether the picture is mirrored to show the opposite side.</param>
public readonly record struct DecorationSide(string Picture, string? Over, bool IsFlipped);

/// <summary>The names of a piece's pictures on its sheet, for the game and for the check of its content.</summary>
public static class DecorationPictures
{
    public const string Floor = "floor";
    public const string Wall = "wall";
    public const string Frame = "frame";

    /// <summary>The light that lamps and fires throw on the floor, if they have any.</summary>
    public const string Light = "light";

    /// <summary>The directions for which the piece has pictures.</summary>
    public static IEnumerable<Direction> Facings(this DecorationItem item) =>
        new[] { Direction.Down, Direction.Right, Direction.Up }.Take(item.sides);

    /// <param name="facing">
    /// The direction in which the piece faces. A piece that doesn't turn always faces the player.
    /// </param>
    public static DecorationSide Seen(this DecorationItem item, PictureBook pictures, Direction facing)
    {
        var drawn = pictures.Subject(item.art).Pictures;
        var side =
            item.canRotate && facing.IsHorizontal() ? "side"
            : item.sides > 2 && facing == Direction.Up ? "back"
            : "front";
        // Pictures that other places use, too, have names of their own.
        if (!item.canRotate && !drawn.ContainsKey(side))
            side = drawn.Keys.First();
        var over = drawn.ContainsKey($"{side}-over") ? $"{side}-over" : null;
        // Seen from behind, the back of a seat hides whoever sits there.
        if (item.haveBack && facing == Direction.Up)
            over = side;
        return new(side, over, IsFlipped: side == "side" && facing == Direction.Left);
    }

    /// <summary>Returns what a piece lacks to be shown in lists and rooms.</summary>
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

    /// <summary>Returns the piece's colours, or none if it looks as it is drawn.</summary>
    public static IReadOnlyList<ColorSwapColors> ColorSwaps(this DecorationItem item, PictureBook pictures) =>
        pictures.Subject(item.art).Colors.TryGetValue(item.color, out var pairs) ? ColorSwapColors.Of(pairs) : [];
}
