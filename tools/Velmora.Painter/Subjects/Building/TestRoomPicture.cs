using Velmora.Painter.Subjects.Interface;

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
        album.Add("test_room/glitch-1", () => Torn(View(album), seed: 3, (Cream, FeltMint, 0), (Sky, Berry, 0)));
        album.Add("test_room/glitch-2", () => Torn(View(album), seed: 8, (Leaf, Violet, 0), (Cream, Petal, 1)));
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
        var ink = album["squares/testroom-barrier"];
        scene.Lay(ink.Crop(0, 96, 32, 128), 176, 46);
        scene.Lay(ink.Crop(0, 64, 32, 96), 208, 46);
        scene.Lay(ink.Crop(0, 32, 32, 64), 176, 78);
        scene.Lay(ink.Crop(0, 0, 32, 32), 208, 78);
        scene.Stand("blue_slime/rest", 64, 74);
        scene.Stand("toy_hopper/rest", 128, 84);
        scene.Stand("ballerina/rest", 94, 122);
        scene.Stand("stone/idle", 160, 120);
        return scene.Image();
    }

    /// <summary>Shifts some bands of a picture sideways and recolours them, like a display error.</summary>
    static Picture Torn(Picture picture, int seed, params (Ramp From, Ramp To, int Lighter)[] ramps)
    {
        const int band = 11;
        var strange = picture.Swapped(ramps);
        var dice = new Dice(seed);
        var slips = Enumerable.Range(0, Height / band).Select(_ => Max(0, dice.Whole(-14, 14))).ToArray();
        return new(
            Width,
            Height,
            (x, y) =>
                slips[y / band] is > 0 and var slip
                    ? strange[(x + slip * (seed % 2 * 2 - 1) + Width) % Width, y]
                    : picture[x, y]
        );
    }
}
