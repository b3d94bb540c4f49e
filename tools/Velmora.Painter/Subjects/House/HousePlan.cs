namespace Velmora.Painter.Subjects.House;

/// <summary>
/// A small plan of the house, seen from above, for players who enlarge theirs. It shows existing rooms, the next one,
/// and possible later ones. The game stretches the pictures to the rooms' sizes.
/// </summary>
sealed class HousePlan : ISubjects
{
    const int Wide = 30;
    const int High = 28;
    const int Roof = 8;
    const int Wall = 15;

    public void AddTo(Album album)
    {
        album.Add("house_plan/room", () => Sliced(Room()));
        album.Add("house_plan/next", () => Sliced(Dashed(Colour(Gold, Shade), Colour(Gold, Light, 110))));
        album.Add("house_plan/later", () => Sliced(Dashed(Colour(Cream, Shade), Rgba.Clear)));
    }

    static Picture Sliced(Picture picture) => picture.Sliced(3, Wall + 1, 3, 4);

    static Picture Room()
    {
        var canvas = new Canvas(Wide, High);
        canvas.Block(0, 0, Wide, High, Colour(Wood, Line), [1]);
        // Rows of tiles, each shifted by half a tile.
        for (var row = 0; row < 2; row++)
        for (var x = -1; x < Wide - 1; x += 4)
        {
            var left = x + 2 * row;
            canvas.Block(Max(1, left), 1 + 3 * row, Min(4, Wide - 1 - Max(1, left)), 3, Colour(Berry, Base));
            canvas.Row(Max(1, left), 1 + 3 * row, 3, Colour(Berry, Light));
            canvas.Block(Max(1, left + 3), 1 + 3 * row, 1, 3, Colour(Berry, Shade));
        }
        canvas.Row(1, Roof - 1, Wide - 2, Colour(Berry, Line));
        canvas.Block(2, Roof, Wide - 4, Wall - Roof, Colour(Cream, Light));
        canvas.Row(2, Roof, Wide - 4, Colour(Cream, Shade), 2);
        canvas.Row(2, Wall - 2, Wide - 4, Colour(Wood, Base));
        canvas.Row(2, Wall - 1, Wide - 4, Colour(Wood, Line));
        // Planks, with a seam below each and a joint at varying places.
        for (var y = Wall; y < High - 3; y += 4)
        {
            canvas.Block(2, y, Wide - 4, 4, Colour(Path, Base));
            canvas.Row(2, y, Wide - 4, Colour(Path, Light));
            canvas.Row(2, y + 3, Wide - 4, Colour(Path, Shade));
            canvas.Block(y / 4 * 10 % 24 + 3, y, 1, 4, Colour(Path, Shade));
        }
        canvas.Block(1, Roof, 1, High - Roof - 1, Colour(Wood, Light));
        canvas.Block(Wide - 2, Roof, 1, High - Roof - 1, Colour(Wood, Base));
        canvas.Row(1, High - 3, Wide - 2, Colour(Wood, Light));
        canvas.Row(1, High - 2, Wide - 2, Colour(Wood, Base));
        return canvas.Image();
    }

    static Picture Dashed(Rgba line, Rgba ground)
    {
        var canvas = new Canvas(Wide, High);
        var rim = canvas.Box(1, 1, Wide - 2, High - 2) & ~canvas.Box(3, 3, Wide - 6, High - 6);
        canvas.Fill(canvas.Box(3, 3, Wide - 6, High - 6), ground);
        canvas.Fill(rim & canvas.Mask((x, y) => (x is < 3 or >= Wide - 3 ? y : x + 1) % 6 < 4), line);
        return canvas.Image();
    }
}
