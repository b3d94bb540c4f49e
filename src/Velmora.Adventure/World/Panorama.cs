using Velmora.World.Landscapes;

namespace Velmora.World;

/// <summary>
/// The part of a place that a wide window shows as a whole, in cells. The camera comes as close as that allows.
/// </summary>
/// <param name="Middle">The middle of the view, as a camera position.</param>
public readonly record struct Panorama(Vector2 Middle, Vector2 Size)
{
    /// <summary>The width of the HUD's columns at both sides, in cells.</summary>
    const float HudColumns = 2;

    /// <summary>
    /// The view that shows all of a room, with a row for the heads of those who stand in the uppermost one.
    /// </summary>
    public static Panorama Of(TileGrid room) =>
        new(
            new Vector2(room.Width / 2f, 1 - room.Height / 2f) + Landscape.Lift,
            new Vector2(room.Width + 2 * HudColumns, room.Height + 1)
        );
}
