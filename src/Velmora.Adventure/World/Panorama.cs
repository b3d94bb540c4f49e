using Velmora.World.Landscapes;

namespace Velmora.World;

/// <summary>What a wide window shows of a place at once, as large as there is room for. It is measured in cells.</summary>
/// <param name="Middle">The middle of the view, as a camera position.</param>
public readonly record struct Panorama(Vector2 Middle, Vector2 Size)
{
    /// <summary>The width of the HUD's columns at both sides, in cells.</summary>
    const float Beside = 2;

    /// <summary>The view that shows all of a room.</summary>
    public static Panorama Of(TileGrid room) =>
        new(
            new Vector2(room.Width / 2f, 1 - room.Height / 2f) + Landscape.Lift,
            new Vector2(room.Width + 2 * Beside, room.Height + 1)
        );
}
