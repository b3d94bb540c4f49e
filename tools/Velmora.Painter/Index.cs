using Velmora.Painter.Subjects.Characters;

namespace Velmora.Painter;

/// <summary>
/// All pictures on one page, without their empty rims, each with its name; a heading a sheet. Who lives in the world
/// and what stands there also lines up side by side, and in one colour: can they still be told apart?
/// </summary>
static class Index
{
    const int Width = 1600;

    static readonly string[] Heroes =
    [
        "dog",
        "cat",
        "dog_body",
        "dog_head",
        "cat_body",
        "cat_head",
        "trousers",
        "shoes",
        "shirt",
        "hero",
    ];

    static readonly string[] Enemies =
    [
        "blue_slime",
        "red_slime",
        "mole",
        "seed_shooter",
        "sleepy_mushroom",
        "wig_slime",
        "villain",
        "enemy",
        "alert",
        "seed",
    ];

    static readonly string[] Props =
    [
        "forest_tree",
        "fir",
        "young_tree",
        "berry_bush",
        "stump",
        "rock",
        "toadstools",
        "chest",
        "pot",
        "gift_box",
        "stone",
        "sliding_stone",
        "torch",
        "lantern",
        "owl_statue",
        "arrow_trap_down",
        "dead_tree",
        "forest_door_up",
        "temple_door_up",
        "red_portal",
        "town_portal",
        "pressure_floor",
        "door_button",
        "floor_spike",
        "coin",
        "gem",
        "heart",
        "letter",
    ];

    public static Picture Of(Album album)
    {
        var page = new Page();
        var known = Heroes.Concat(Enemies).Concat(Props).ToList();
        var figures = SideBySide(album);
        page.Add("side by side", figures);
        page.Add("in one colour", figures.Select(figure => (figure.Name, Silhouette(figure.Picture))));
        // Those of a kind stay together; what is new comes last until somebody lists it.
        foreach (var sheet in known.Concat(album.Sheets.Except(known)))
            page.Add(sheet, album.Draw(sheet));
        return page.Image();
    }

    /// <summary>Everybody and everything as large as in play; of each sheet its largest picture.</summary>
    static List<(string Name, Picture Picture)> SideBySide(Album album) =>
        [
            ("dog", Subjects.Characters.Heroes.Bare(isDog: true, View.Front, new())),
            ("cat", Subjects.Characters.Heroes.Bare(isDog: false, View.Front, new())),
            .. Enemies[..7]
                .Concat(Props)
                .Select(sheet => (sheet, album.Draw(sheet).MaxBy(entry => Size(entry.Picture.Trimmed())).Picture)),
        ];

    static int Size(Picture picture) => picture.Width * picture.Height;

    static Picture Silhouette(Picture picture) =>
        new(picture.Width, picture.Height, (x, y) => picture[x, y].A > 0 ? Colour(Ink, 0) : Rgba.Clear);

    /// <summary>Rows of pictures that stand on one line.</summary>
    sealed class Page
    {
        readonly List<(int X, int Y, string Text, Font Font, Ramp Ramp)> words = [];
        readonly List<(int X, int Y, Picture Picture)> pictures = [];
        int top = 8;

        public void Add(string heading, IEnumerable<(string Name, Picture Picture)> shown)
        {
            words.Add((8, top, heading, Font.Bold, Berry));
            top += 14;
            foreach (var row in Rows(shown.Select(entry => (entry.Name, entry.Picture.Trimmed()))))
            {
                top += row.Max(cell => cell.Picture.Height);
                foreach (var (x, name, picture) in row)
                {
                    pictures.Add((x, top - picture.Height, picture));
                    words.Add((x, top + 3, name, Font.Small, Plum));
                }
                top += 16;
            }
            top += 8;
        }

        public Picture Image()
        {
            var canvas = new Canvas(Width, top);
            canvas.Block(0, 0, Width, top, Colour(FeltMint, 2));
            foreach (var (x, y, text, font, ramp) in words)
                canvas.Write(text, x, y, font, Colour(ramp, 0));
            foreach (var (x, y, picture) in pictures)
                canvas.Draw(picture, x, y);
            return canvas.Image();
        }

        static IEnumerable<List<(int X, string Name, Picture Picture)>> Rows(IEnumerable<(string, Picture)> pictures)
        {
            var (row, x) = (new List<(int, string, Picture)>(), 8);
            foreach (var (name, picture) in pictures)
            {
                var cell = Max(picture.Width, Font.Small.Width(name)) + 10;
                if (x + cell > Width && row.Count > 0)
                {
                    yield return row;
                    (row, x) = ([], 8);
                }
                row.Add((x, name, picture));
                x += cell;
            }
            yield return row;
        }
    }
}
