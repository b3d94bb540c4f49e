using Velmora.Painter.Subjects.Interface;
using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Building;

/// <summary>
/// The test room's picture in the choice of worlds, as large as those of the worlds. It shows display errors, because
/// the room is still a test.
/// </summary>
sealed class TestRoomPicture : ISubjects
{
    const int Width = 256;
    const int Height = 132;

    public void AddTo(Album album)
    {
        album.Add("test_room/rest", () => View(album));
        album.Add(
            "test_room/glitch-1",
            () => Torn(View(album), seed: 3, side: 1, (Cream, FeltMint, 0), (Sky, Berry, 0))
        );
        album.Add(
            "test_room/glitch-2",
            () => Torn(View(album), seed: 8, side: -1, (Leaf, Violet, 0), (Cream, Petal, 1))
        );
    }

    static Picture View(Album album)
    {
        var scene = new Scene(album, Width, Height);
        scene.Lay("desk/boards", 0, 0);
        scene.Tile(
            (column, row) => (column + row) % 2 == 0 ? "squares/testroom-light" : "squares/testroom-dark",
            16,
            30
        );
        scene.Lay(album["desk/boards"].Crop(240, 0, 256, Height), 240, 0);
        scene.Lay(album["desk/ruler"].Crop(5, 0, 251, 31), 5, 3);
        scene.Lay("desk/ruler-end", 5, 3);
        scene.Lay("desk/ruler-end", 250, 3);
        // The ink blot's four corners are the first pieces of their set, the last one first.
        var ink = album["squares/testroom-barrier"];
        const int tile = Edges.Tile;
        for (var corner = 0; corner < 4; corner++)
        {
            var top = (3 - corner) * tile;
            scene.Lay(ink.Crop(0, top, tile, top + tile), 176 + corner % 2 * tile, 46 + corner / 2 * tile);
        }
        scene.Stand("blue_slime/rest", 64, 74);
        scene.Stand("toy_hopper/rest", 128, 84);
        scene.Stand("ballerina/rest", 94, 122);
        scene.Stand("stone/idle", 160, 120);
        return scene.Image();
    }

    /// <summary>Shifts some bands of a picture sideways and recolours them, like a display error.</summary>
    /// <param name="side">The side from which the bands have slipped: -1 or 1.</param>
    static Picture Torn(Picture picture, int seed, int side, params (Ramp From, Ramp To, int Lighter)[] ramps)
    {
        const int band = 11;
        var strange = picture.Swapped(ramps);
        var dice = new Dice(seed);
        var slips = Enumerable.Range(0, Height / band).Select(_ => Max(0, dice.Whole(-14, 14))).ToArray();
        return new(
            Width,
            Height,
            (x, y) =>
                slips[y / band] is > 0 and var slip ? strange[(x + slip * side + Width) % Width, y] : picture[x, y]
        );
    }
}
