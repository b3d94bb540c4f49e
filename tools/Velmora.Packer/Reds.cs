namespace Velmora.Packer;

/// <summary>
/// Spreads the red values of a subject's colours. Recolouring recognises a colour by its red value alone and also
/// catches the two neighbouring values, so the colours must lie further apart. They move as little as possible: nobody
/// sees a few steps of red.
/// </summary>
public static class Reds
{
    public const int Distance = 3;

    const int MostRed = byte.MaxValue;

    /// <summary>The red value of each colour, which has red in its lowest byte.</summary>
    public static Dictionary<uint, byte> Spread(IEnumerable<uint> colors)
    {
        var sorted = colors.OrderBy(color => color & 255).ThenBy(color => color).ToArray();
        if ((sorted.Length - 1) * Distance > MostRed)
            throw new FormatException($"{sorted.Length} colours are too many to recolour.");

        // The values are pushed apart once upwards and once downwards; the average of both keeps the distance and moves
        // them least.
        var up = new int[sorted.Length];
        var down = new int[sorted.Length];
        for (var i = 0; i < sorted.Length; i++)
            up[i] = Math.Max((int)(sorted[i] & 255), i == 0 ? 0 : up[i - 1] + Distance);
        for (var i = sorted.Length - 1; i >= 0; i--)
            down[i] = Math.Min((int)(sorted[i] & 255), i == sorted.Length - 1 ? MostRed : down[i + 1] - Distance);

        var reds = new Dictionary<uint, byte>();
        for (var i = 0; i < sorted.Length; i++)
        {
            var least = i * Distance;
            var most = MostRed - (sorted.Length - 1 - i) * Distance;
            reds[sorted[i]] = (byte)Math.Clamp((up[i] + down[i]) / 2, least, most);
        }
        return reds;
    }
}
