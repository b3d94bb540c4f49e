namespace Velmora.Painter.Subjects.Building;

/// <summary>
/// Ground and walls for a stage's preview, eight pixels a cell. Floors have two shades, like a chessboard. Barriers
/// have an edge where floor lies above them, walls where it lies below.
/// </summary>
sealed class StageGround : ISubjects
{
    const int Size = 8;

    /// <summary>
    /// The colours of the playroom's walls, which are toy blocks of two cells each. Other walls have as many pictures.
    /// </summary>
    static readonly Ramp[] blocks = [Berry, Sky, Leaf, Gold, Violet];

    public void AddTo(Album album)
    {
        AddFloors(album, "forest", (Meadow, Base), (Meadow, Light), (Path, Base), (Path, Light));
        AddFloors(album, "toy", (FeltButter, Base), (FeltButter, Light), (FeltMint, Base), (FeltMint, Light));
        AddFloors(album, "music", (Stage, Base), (Stage, Light), (Stage, Light), (Stage, Shine));
        AddFloors(album, "testroom", (Cream, Light), (Cream, Shine), (Cream, Base), (Cream, Base));

        AddBarrier(album, "forest", (Water, Base), (Soil, Base), (Water, Shine));
        AddBarrier(album, "toy", (Sky, Base), (Sky, Line), (Gold, Base), (Berry, Base), (Leaf, Light));
        AddBarrier(album, "music", (Ink, Shade), (Ink, Line), (Steel, Base));
        AddBarrier(album, "testroom", (Sky, Shade), (Sky, Line), (Sky, Light));

        AddWalls(album, "forest", _ => (Leaf, Base), (Leaf, Shade));
        AddWalls(album, "toy", place => (blocks[place], Base), null);
        AddWalls(album, "music", _ => (Cream, Light), (Ink, Shade));
        AddWalls(album, "testroom", _ => (Straw, Base), (Straw, Shade));

        album.Add("stage_ground/forest-around", Woods);
        album.Add("stage_ground/toy-around", () => Even((Plum, Shade)));
        album.Add("stage_ground/music-around", () => Even((Stage, Line)));
        album.Add("stage_ground/testroom-around", Table);
    }

    static void AddFloors(Album album, string place, Tone dark, Tone light, Tone darkDetail, Tone lightDetail)
    {
        album.Add($"stage_ground/{place}-dark", () => Even(dark));
        album.Add($"stage_ground/{place}-light", () => Even(light));
        album.Add($"stage_ground/{place}-detail-dark", () => Even(darkDetail));
        album.Add($"stage_ground/{place}-detail-light", () => Even(lightDetail));
    }

    /// <param name="marks">Colours of details on the barrier: ripples, or the balls of a ball pit.</param>
    static void AddBarrier(Album album, string place, Tone ground, Tone shore, params Tone[] marks)
    {
        album.Add($"stage_ground/{place}-barrier", () => Barrier(null));
        album.Add($"stage_ground/{place}-barrier-shore", () => Barrier(shore));

        Picture Barrier(Tone? upper)
        {
            var fig = Filled(ground);
            if (marks.Length == 1)
                fig.Fill(Box(3, 5, 6, 6), marks[0]);
            else
                for (var i = 0; i < 6; i++)
                {
                    var ball = marks[i % marks.Length];
                    var (x, y) = (i * 3 % Size, i * 5 % Size);
                    fig.Fill(Box(x, y, x + 2, y + 2), ball);
                }
            if (upper is { } edge)
                fig.Fill(Box(0, 0, Size, 1), edge);
            return fig.Image();
        }
    }

    /// <param name="top">The wall's colour from above, by the number of its picture.</param>
    /// <param name="front">
    /// The colour of the wall's front, which shows above floor. If it is null, a darker shade of the top is used.
    /// </param>
    static void AddWalls(Album album, string place, Func<int, Tone> top, Tone? front)
    {
        for (var i = 0; i < blocks.Length; i++)
        {
            var tone = top(i);
            album.Add($"stage_ground/{place}-wall-{i}", () => Wall(hasFront: false));
            album.Add($"stage_ground/{place}-wall-{i}-front", () => Wall(hasFront: true));

            Picture Wall(bool hasFront)
            {
                var fig = Filled(tone);
                if (place == "music")
                    fig.Fill(Box(7, 0, 8, Size), Ink, Shade);
                if (place == "testroom")
                    fig.Fill(Box(3, hasFront ? 3 : 5, 4, Size), Straw, Line);
                if (hasFront)
                    fig.Fill(Box(0, 6, Size, Size), front?.Ramp ?? tone.Ramp, front?.Step ?? Shade);
                return fig.Image();
            }
        }
    }

    static Picture Woods()
    {
        var fig = Filled((Leaf, Shade));
        fig.Stamp(
            0,
            0,
            ["........", ".....l..", "....ll..", "........", "........", ".l......", "ll......", "........"]
        );
        return fig.Image();
    }

    /// <summary>The boards of the test room's table.</summary>
    static Picture Table()
    {
        var fig = Filled((Wood, Base));
        fig.Fill(Box(0, 7, Size, 8), Wood, Shade);
        return fig.Image();
    }

    static Picture Even(Tone tone) => Filled(tone).Image();

    static Figure Filled(Tone tone)
    {
        var fig = new Figure(Size, Size);
        fig.Fill(Box(0, 0, Size, Size), tone);
        return fig;
    }
}
