namespace Velmora.Painter.Subjects.Characters;

/// <summary>
/// How ground looks that is about to be struck: hatched, within a frame like a barrier's tape. Dark rims, a bright core
/// and stripes are visible on any ground, and to players who can't tell red from brown.
/// </summary>
static class MarkedGround
{
    /// <summary>
    /// Pixels from one white stripe of the tape to the next. The stripes are narrow, so that the tape is still called
    /// red.
    /// </summary>
    const int TapeStripes = 6;
    const int WhiteStripe = 2;
    const int HatchStripes = 10;

    /// <summary>Width of the frame with both its rims, in pixels.</summary>
    public const int TapeWidth = 4;

    /// <summary>The red and white tape of the frame.</summary>
    /// <param name="inside">Distance from the frame's outer edge, in pixels.</param>
    public static Rgba Tape(int x, int y, double inside) =>
        inside is < 1 or > TapeWidth - 1 ? Colour(Berry, Line)
        : (x + y) % TapeStripes < WhiteStripe ? Colour(White)
        : Colour(Berry, Light);

    /// <summary>Translucent stripes of two dull reds. Brighter ones turn to ochre on grass.</summary>
    /// <param name="strength">Their opacity, up to 255.</param>
    public static Rgba Hatching(int x, int y, byte strength) =>
        Colour(Berry, (x + y) % HatchStripes < HatchStripes / 2 ? Base : Shade, strength);
}
