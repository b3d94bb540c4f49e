namespace Velmora.Hero;

/// <summary>
/// A side of the hero that means something until a moment, such as that of an enemy who has just fallen.
/// </summary>
readonly record struct TimedSide(Direction Side, double End)
{
    public static readonly TimedSide None = new(Direction.None, double.NegativeInfinity);
}
