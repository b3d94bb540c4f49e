namespace Velmora.Painter.Subjects.Building;

/// <summary>
/// Ground and walls for a stage's preview, eight pixels a cell. Floors have two shades, like a chessboard. Barriers
/// have an edge where floor lies above them, walls where it lies below.
/// </summary>
sealed class StageGround : ISubjects
{
    const int Size = 8;

    /// <summary>Walls of the playroom are blocks of two cells.</summary>
    static readonly Ramp[] blocks = [Berry, Sky, Leaf, Gold, Violet];

    public void AddTo(Album album)
    {
        AddFloors(album, "forest", (Meadow, 2), (Meadow, 3), (Path, 2), (Path, 3));
        AddFloors(album, "toy", (FeltButter, 2), (FeltButter, 3), (FeltMint, 2), (FeltMint, 3));
        AddFloors(album, "music", (Stage, 2), (Stage, 3), (Stage, 3), (Stage, 4));
        AddFloors(album, "testroom", (Cream, 3), (Cream, 4), (Cream, 2), (Cream, 2));

        AddBarrier(album, "forest", (Water, 2), (Soil, 2), (Water, 4));
        AddBarrier(album, "toy", (Sky, 2), (Sky, 0), (Gold, 2), (Berry, 2), (Leaf, 3));
        AddBarrier(album, "music", (Ink, 1), (Ink, 0), (Steel, 2));
        AddBarrier(album, "testroom", (Sky, 1), (Sky, 0), (Sky, 3));

        AddWalls(album, "forest", _ => (Leaf, 2), (Leaf, 1));
        AddWalls(album, "toy", place => (blocks[place], 2), null);
        AddWalls(album, "music", _ => (Cream, 3), (Ink, 1));
        AddWalls(album, "testroom", _ => (Straw, 2), (Straw, 1));

        album.Add("stage_ground/forest-around", Woods);
        album.Add("stage_ground/toy-around", () => Even((Plum, 1)));
        album.Add("stage_ground/music-around", () => Even((Stage, 0)));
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
                fig.Fill(Box(3, 5, 6, 6), marks[0].Ramp, marks[0].Step);
            else
                for (var i = 0; i < 6; i++)
                {
                    var (ball, x, y) = (marks[i % marks.Length], i * 3 % Size, i * 5 % Size);
                    fig.Fill(Box(x, y, x + 2, y + 2), ball.Ramp, ball.Step);
                }
            if (upper is { } edge)
                fig.Fill(Box(0, 0, Size, 1), edge.Ramp, edge.Step);
            return fig.Image();
        }
    }

    /// <param name="top">The wall's colour from above, by the number of its place, 0 to 4.</param>
    /// <param name="front">
    /// The colour of the wall's front, which shows above floor. If it is null, a darker shade of the top is used.
    /// </param>
    static void AddWalls(Album album, string place, Func<int, Tone> top, Tone? front)
    {
        for (var i = 0; i < blocks.Length; i++)
        {
            var (number, tone) = (i, top(i));
            album.Add($"stage_ground/{place}-wall-{number}", () => Wall(hasFront: false));
            album.Add($"stage_ground/{place}-wall-{number}-front", () => Wall(hasFront: true));

            Picture Wall(bool hasFront)
            {
                var fig = Filled(tone);
                if (place == "music")
                    fig.Fill(Box(7, 0, 8, Size), Ink, 1);
                if (place == "testroom")
                    fig.Fill(Box(3, hasFront ? 3 : 5, 4, Size), Straw, 0);
                if (hasFront)
                    fig.Fill(Box(0, 6, Size, Size), front?.Ramp ?? tone.Ramp, front?.Step ?? 1);
                return fig.Image();
            }
        }
    }

    static Picture Woods()
    {
        var fig = Filled((Leaf, 1));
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
        var fig = Filled((Wood, 2));
        fig.Fill(Box(0, 7, Size, 8), Wood, 1);
        return fig.Image();
    }

    static Picture Even(Tone tone) => Filled(tone).Image();

    static Figure Filled(Tone tone)
    {
        var fig = new Figure(Size, Size);
        fig.Fill(Box(0, 0, Size, Size), tone.Ramp, tone.Step);
        return fig;
    }
}
