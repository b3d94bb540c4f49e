namespace Velmora.Bench;

/// <summary>A performance test of the game. The program finds every class that implements this interface.</summary>
interface IMeasurement
{
    /// <summary>
    /// Whether the measurement takes only a few seconds and has figures that don't depend on how busy the machine is.
    /// <c>./check</c> runs quick measurements completely, and all others for a <see cref="Moment"/>.
    /// </summary>
    bool IsQuick => false;

    IEnumerable<Figure> Measure();
}
