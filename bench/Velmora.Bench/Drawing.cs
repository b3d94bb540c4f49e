namespace Velmora.Bench;

/// <summary>Measures what it costs to draw a frame of the first stage.</summary>
sealed class Drawing : IMeasurement
{
    /// <summary>An upright window, two wide ones, and the widest that the game supports.</summary>
    static readonly (int Width, int Height)[] windows = [(720, 1280), (1280, 720), (1920, 1080), (3440, 1440)];

    public IEnumerable<Figure> Measure()
    {
        foreach (var (width, height) in windows)
        {
            using var walk = new ForestWalk(width, height);
            foreach (var figure in new FrameCost(walk.Game).Measure($"the first stage at {width} x {height}"))
                yield return figure;
        }
    }
}
