namespace Velmora.World;

/// <summary>Whatever can hurt the hero, and gives him time to see it coming.</summary>
public interface IDanger
{
    /// <summary>Cells on which it is seen that it hurts, or soon will: by a "!", a mark, a shot on its way.</summary>
    IEnumerable<Vector2Int> Threatened { get; }

    /// <summary>It shoots there if somebody comes, or as soon as it is time.</summary>
    IEnumerable<Vector2Int> Watched => [];

    /// <summary>A shot or who shoots it: nobody goes round that, but waits until it has passed.</summary>
    bool FliesBy => false;
}
