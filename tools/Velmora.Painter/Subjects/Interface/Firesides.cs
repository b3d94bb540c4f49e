using Velmora.Painter.Subjects.Places.Toy;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// Where the hero rests in places without a campfire: at a night lamp in the playroom, at a candelabrum in the concert
/// house, at a lantern of bones in the dungeon. Their light brings out colours that the darkness around them hides.
/// </summary>
sealed class Firesides : ISubjects
{
    /// <summary>The row of the picture where the wall ends and the floor begins.</summary>
    const int FloorRow = Campfire.GrassRow;

    /// <summary>A moment of a burning lamp: how high the flame is, and how far it leans.</summary>
    readonly record struct Flame(double High, double Lean)
    {
        public bool IsBright => High > 8.5;
    }

    static readonly Flame[] flames = [new(8, 0), new(9.5, 0.7), new(7.5, 0.3), new(9, -0.7)];

    public void AddTo(Album album)
    {
        Add(album, "night_lamp", PaintPlayroom, PutUpToys, NightLamp);
        Add(album, "candelabrum", PaintHall, PutUpPlants, Candelabrum);
        Add(album, "bone_lantern", PaintCave, PutUpCrystals, BoneLantern);
    }

    /// <param name="putUp">Adds what stands beside the hero, for panels with room for it.</param>
    static void Add(Album album, string name, Action<Scene> paint, Action<Scene> putUp, Func<Flame, Picture> light)
    {
        album.Add($"{name}/around", () => Around(album, paint + putUp));
        album.Add($"{name}/around-low", () => Campfire.Low(Around(album, paint)));
        foreach (var (number, flame) in flames.Index())
            album.Add($"{name}/burn-{number + 1}", () => light(flame));
    }

    static Picture Around(Album album, Action<Scene> paint)
    {
        var day = Scene.Of(album, Campfire.Width, Campfire.Height, paint);
        var night = Scene.Of(album, Campfire.Width, Campfire.Height, paint, Dark);
        return new(Campfire.Width, Campfire.Height, (x, y) => Lit(day[x, y], night[x, y], x, y));
    }

    static Picture Dark(Picture day) =>
        WorldPictures
            .Dusk(day)
            .Swapped(
                (Cream, Plum, 0),
                (Gold, Wood, 0),
                (Ember, Wood, 0),
                (Sky, Violet, -1),
                (Leaf, Pine, -1),
                (Steel, Ink, 0),
                (Ramp.Stone, Ink, 0)
            );

    /// <summary>The floor shines in two rings around the lamp. What lies beyond is as dark as the back wall.</summary>
    static Rgba Lit(Rgba day, Rgba night, int x, int y)
    {
        var away = Campfire.Away(x, y);
        var (colour, lighter) =
            y < FloorRow ? (night, away < 0.6 ? 0 : -1)
            : away < 0.5 ? (day, 1)
            : away < 0.76 ? (day, 0)
            : away < 0.98 ? (night, 0)
            : (night, -1);
        return ToneOf(colour) is var (ramp, step) ? Colour(ramp, Clamp(step + lighter, Line, Light)) : colour;
    }

    // ---- The places

    static void PaintPlayroom(Scene scene)
    {
        scene.Lay("felt/cloth-1", -40, -20);
        for (var column = 0; column < 7; column++)
        {
            scene.Lay(ToyWalls.BackBlock(column + 3), column * Scene.Cell, FloorRow - 128);
            scene.Lay(ToyWalls.BackBlock(column), column * Scene.Cell, FloorRow - 64);
        }
    }

    static void PutUpToys(Scene scene)
    {
        scene.Stand("toy_tree/rest", 20, FloorRow + 10);
        scene.Stand("toy_drum/toy_drum", 62, FloorRow + 4);
        scene.Stand("toy_ball/toy_ball", 166, FloorRow + 4);
        scene.Stand("pinwheel_tree/turn-1", 202, FloorRow + 12);
    }

    static void PaintHall(Scene scene)
    {
        scene.Tile((_, _) => "lacquer/floor", 0, 0);
        for (var x = 0; x < Campfire.Width; x += Scene.Cell)
        {
            scene.Lay("lacquer/carpet-across", x, FloorRow + 8);
            scene.Lay($"keyboard/keys-{x / Scene.Cell % 7}", x, FloorRow - 34);
        }
    }

    static void PutUpPlants(Scene scene)
    {
        scene.Stand("music_tree/music_tree", 18, FloorRow + 8);
        scene.Stand("music_bush/music_bush", 58, FloorRow + 4);
        scene.Stand("music_bush/music_bush", 166, FloorRow + 4);
        scene.Stand("music_tree/music_tree", 204, FloorRow + 10);
    }

    static void PaintCave(Scene scene)
    {
        for (var x = 0; x < Campfire.Width; x += Scene.Cell)
        {
            foreach (var row in new[] { 1, 2 })
                scene.Lay($"cavern_2/top-{(x / Scene.Cell + row) % 4}", x, FloorRow - 28 - row * Scene.Cell);
            scene.Lay($"cavern_2/front-{x / Scene.Cell % 4}", x, FloorRow - 28);
            foreach (var row in new[] { 0, 1 })
                scene.Lay($"cavern_2/floor-{(x / Scene.Cell * 3 + row * 5) % 8}", x, FloorRow + row * Scene.Cell);
        }
    }

    static void PutUpCrystals(Scene scene)
    {
        scene.Stand("cave_things/crystals-violet", 26, FloorRow + 8);
        scene.Stand("cave_things/caps-blue", 194, FloorRow + 10);
    }

    // ---- The lamps

    /// <summary>A toadstool of glass with a sleeping face, as it stands beside children's beds.</summary>
    static Picture NightLamp(Flame flame)
    {
        var glow = flame.IsBright ? Shine : Light;
        var fig = Standing(48, 48, 42);
        fig.Part(Ellipse(0, -1, 10, 3), Wood);
        fig.Part(Tube((0, -4, 7), (0, -14, 6)), Cream, flat: Light);
        fig.Part(Ellipse(0, -23, 17, 11, power: 2.3), Gold, flat: Light, outline: Ember);
        fig.Fill(Ellipse(-1, -23, 13, 7), Gold, glow);
        foreach (var (x, y, size) in new[] { (-10, -26, 2.8), (1, -30, 3), (11, -24, 2.6) })
            fig.Mark(Ellipse(x, y, size, size * 0.8), Ember, Light);
        fig.Stamp(-4, -9, ["K.K.K.K", ".K...K."]);
        return fig.Image();
    }

    static Picture Candelabrum(Flame flame)
    {
        var fig = Standing(48, 56, 50);
        fig.Part(Ellipse(0, -2, 9, 3.4), Gold);
        fig.Part(Tube((0, -4, 2.4), (0, -20, 1.8)), Gold);
        foreach (var side in Sides)
            fig.Part(Tube((0, -12, 1.6), (side * 9, -10, 1.6), (side * 12, -18, 1.6)), Gold);
        foreach (var (x, y, late) in new[] { (-12, -19, 0.6), (0, -22, 0), (12, -19, -0.6) })
        {
            fig.Part(Ellipse(x, y, 4, 1.8), Gold);
            fig.Part(Tube((x, y - 2, 2.2), (x, y - 7, 2.2)), Cream, flat: Light);
            PaintFlame(fig, x, y - 10, flame.High * 0.8, flame.Lean + late);
        }
        return fig.Image();
    }

    /// <summary>A lantern that hangs between three long bones.</summary>
    static Picture BoneLantern(Flame flame)
    {
        var fig = Standing(48, 56, 50);
        foreach (var side in Sides)
            PaintBone(fig, (side * 14, -3), (side * 12, -31));
        PaintBone(fig, (-15, -35), (15, -35));
        fig.Part(Tube((0, -33, 1), (0, -28, 1)), Steel);
        fig.Part(Ellipse(0, -15, 7.5, 9), Gold, flat: flame.IsBright ? Light : Base, outline: Ember);
        PaintFlame(fig, 0, -12, flame.High * 0.9, flame.Lean);
        fig.Part(Box(-6, -27, 6, -23), Steel);
        fig.Part(Box(-7, -8, 7, -4), Steel);
        return fig.Image();
    }

    static void PaintBone(Figure fig, (double X, double Y) from, (double X, double Y) to)
    {
        fig.Part(Tube((from.X, from.Y, 1.9), (to.X, to.Y, 1.9)), Cream);
        foreach (var (x, y) in new[] { from, to })
            fig.Part(Union(Ellipse(x - 2, y, 2.6), Ellipse(x + 2, y, 2.6)), Cream);
    }

    static void PaintFlame(Figure fig, double x, double y, double high, double lean)
    {
        fig.Part(Tube((x, y, 3.2), (x + lean, y - high * 0.5, 2.2), (x + lean * 2, y - high, 0.6)), Ember, flat: Base);
        fig.Fill(Tube((x, y, 1.8), (x + lean, y - high * 0.4, 0.8)), Gold, Light);
    }
}
