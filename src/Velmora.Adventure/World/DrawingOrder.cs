using Velmora.Rides;

namespace Velmora.World;

/// <summary>
/// The drawing orders of everything in a place that isn't sorted by its row, from back to front. What stands on the
/// grid lies between <see cref="FlatThings"/> and <see cref="WallDust"/>: see
/// <see cref="Extensions.GetSortingOrder"/>.
/// </summary>
static class DrawingOrder
{
    /// <summary>
    /// The order, within a row, of dust and splinters that are drawn behind the hero and his mount, because they would
    /// hide their faces.
    /// </summary>
    public const int BehindHero = Mount.BehindRider - 1;

    /// <summary>Things that lie flat on the ground, such as carpets and plates.</summary>
    public const int FlatThings = -900;

    /// <summary>Dust that flies off a wall towards the player.</summary>
    public const int WallDust = 900;

    public const int CloudShadows = 1000;

    /// <summary>Light and dust in the air of a room.</summary>
    public const int RoomAir = 1900;

    /// <summary>Fireflies, and the signs of portals.</summary>
    public const int AboveTrees = 2000;

    /// <summary>Arrows that show the player a way or a goal.</summary>
    public const int Arrows = 3000;

    /// <summary>The hero on his way from one stage to the next, above both of them.</summary>
    public const int HeroBetweenStages = 3002;

    /// <summary>The pictures in a cloud over somebody who dreams. Each of them has an order of its own.</summary>
    public const int Dreams = 3900;

    /// <summary>Texts over the hero's head, such as "Critical".</summary>
    public const int Texts = 4000;
}
