namespace Velmora.Bench;

/// <summary>What a frame of the first stage costs.</summary>
sealed class Drawing : IMeasurement
{
    public IEnumerable<Figure> Measure()
    {
        using var walk = new ForestWalk();
        return new FrameCost(walk.Game).Measure("the first stage");
    }
}
