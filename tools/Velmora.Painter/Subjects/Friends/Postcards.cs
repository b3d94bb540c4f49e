using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.Friends;

/// <summary>Backgrounds for heroes on profile cards and postcards, and the postcards' frame.</summary>
sealed class Postcards : ISubjects
{
    /// <summary>Size of a card's picture, which is shown at twice this size.</summary>
    const int Wide = 180;

    /// <inheritdoc cref="Wide"/>
    const int High = 208;

    public void AddTo(Album album)
    {
        album.Add("postcard/frame", Frame);
        album.Add("postcard/meadow", () => Meadow(album));
        album.Add("postcard/race", () => Race(album));
        album.Add("profile/meadow", () => Glade(album, 220, 206));
        album.Add("profile/meadow-wide", () => Glade(album, 316, 200));
    }

    /// <summary>A frame of cream paper around the postcard's picture. Its lower right corner is folded up.</summary>
    static Picture Frame()
    {
        const int rim = 12;
        const int foot = 82;
        const int fold = 38;
        const int width = rim + 8 + fold + 4;
        const int height = rim + 8 + foot;
        return new Picture(
            width,
            height,
            (x, y) =>
            {
                var right = width - 1 - x;
                var below = height - 1 - y;
                var corner = fold - right - below;
                if (x >= rim && right >= rim && y >= rim && below >= foot)
                    return x == rim || y == rim || right == rim || below == foot ? Colour(Cream, Line) : Rgba.Clear;
                if (right < fold && below < fold && corner >= 0)
                    return corner == 0 ? Colour(Cream, Line) : Rgba.Clear;
                // The folded corner shows the back of the paper.
                if (right < fold && below < fold)
                    return right == fold - 1 || below == fold - 1 ? Colour(Cream, Line)
                        : corner > -9 ? Colour(Cream, Shine)
                        : Colour(Cream, Shade);
                return Min(Min(x, y), Min(right, below)) switch
                {
                    0 => Colour(Cream, x == 0 || y == 0 ? Base : Shade),
                    1 => Colour(Cream, x == 1 || y == 1 ? Shine : Base),
                    _ => Colour(Cream, Light),
                };
            }
        ).Sliced(rim + 4, rim + 4, fold + 2, foot + 2);
    }

    static void LayGrass(Scene scene, int width, int height)
    {
        scene.Tile((column, row) => $"ground/grass-{(column * 3 + row * 5) % 8}", 0, 0);
        for (var (y, variant) = (54, 0); y < height - 20; y += 46, variant++)
        {
            scene.Lay($"ground/sunny-{variant % 6}", variant * 137 % width - 30, y);
            scene.Lay($"ground/sunny-{(variant + 3) % 6}", (variant * 137 + 190) % width - 40, y + 20);
        }
    }

    /// <summary>Plants trees behind the hero, from the back to the front.</summary>
    static void PlantTrees(Scene scene, int width, int foot)
    {
        for (var x = 26; x < width + 20; x += 84)
            scene.Stand("forest_tree/leaf", x, foot - 8);
        for (var x = -8; x < width + 40; x += 84)
            scene.Stand("forest_tree/leaf", x, foot);
    }

    static Picture Glade(Album album, int width, int height)
    {
        var scene = new Scene(album, width, height);
        LayGrass(scene, width, height);
        PlantTrees(scene, width, 66);
        scene.Stand("forest_tree/blossom", width - 26, 84);
        scene.Stand("berry_bush/berry_bush", 26, 94);
        foreach (
            var (flower, x, y) in new[]
            {
                ("petal", 146, 102),
                ("cream", 186, 134),
                ("petal", 30, 126),
                ("violet", 58, 178),
            }
        )
            scene.Lay($"undergrowth/flowers-{flower}", x * width / 220, y);
        return scene.Image();
    }

    static Picture Meadow(Album album)
    {
        var scene = new Scene(album, Wide, High);
        LayGrass(scene, Wide, High);
        var path = album["edges/path"];
        for (var row = 0; row * Scene.Cell < High; row++)
        {
            // Three pieces that fit together: left edge, middle and right edge.
            foreach (var (column, shape) in new[] { 7, 12, 6 }.Index())
            {
                var variant = shape == 12 ? row * 3 % 8 : 4;
                scene.Lay(Scene.CellOf(path, variant, shape), 46 + column * Scene.Cell, row * Scene.Cell);
            }
        }
        PlantTrees(scene, Wide, 66);
        scene.Stand("forest_tree/blossom", Wide - 18, 98);
        scene.Stand("berry_bush/berry_bush", 22, 104);
        scene.Stand("signpost/signpost", 22, 146);
        scene.Stand("toadstools/toadstools", 26, 198);
        foreach (var (flower, x, y) in new[] { ("petal", 142, 112), ("violet", 6, 160), ("cream", 150, 176) })
            scene.Lay($"undergrowth/flowers-{flower}", x, y);
        scene.Hang("butterfly/open", 132, 60);
        scene.Hang("butterfly/half", 40, 88);
        return scene.Image();
    }

    /// <summary>The background of the race's gate; the racer stands on the chequered ground.</summary>
    static Picture Race(Album album)
    {
        var scene = new Scene(album, Wide, High);
        LayGrass(scene, Wide, High);
        PlantTrees(scene, Wide, 112);
        var path = album["edges/path"];
        for (var row = 0; row < 3; row++)
        for (var column = 0; column * Scene.Cell < Wide; column++)
        {
            var piece = row == 0 ? Scene.CellOf(path, 4, 5) : Scene.CellOf(path, column * 3 % 8, 12);
            scene.Lay(piece, column * Scene.Cell, 112 + row * Scene.Cell);
        }
        scene.Stand("race_flag/wave-1", 18, 140);
        scene.Stand("race_flag/wave-3", Wide - 26, 140);
        scene.Stand("time_attack_arch/tick-1", Wide / 2, 142);
        var board = new Figure(Wide, 30);
        board.Fill(Box(0, 0, Wide, 30), Cream, Light);
        board.Fill(Where((x, y) => Mod(Floor(x / 10) + Floor(y / 10), 2) == 0), Ink, Shade);
        scene.Lay(board.Image(), 0, 174);
        return scene.Image();
    }
}
