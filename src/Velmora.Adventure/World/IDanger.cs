namespace Velmora.World;

/// <summary>Anything that can hurt the hero, and gives the player time to see it coming.</summary>
public interface IDanger
{
    /// <summary>
    /// Cells that look dangerous, now or soon: they bear a "!" or a mark, or a shot is on its way there.
    /// </summary>
    IEnumerable<Vector2Int> Threatened { get; }

    /// <summary>Cells at which the danger shoots if the hero comes there, or as soon as it is time.</summary>
    IEnumerable<Vector2Int> Watched => [];

    /// <summary>
    /// Whether the danger is a shot or its shooter. Walkers don't go round a shot, but wait until it has passed.
    /// </summary>
    bool FliesBy => false;
}
