namespace Velmora.Arranging;

/// <summary>
/// A place where the player arranges pieces. <see cref="Hands"/> handles pressing, pulling and dropping; the bench
/// knows what lies there, where a piece fits, and what becomes of it.
/// </summary>
public interface IWorkbench
{
    /// <summary>The object whose coordinates the cells use.</summary>
    SceneObject Place { get; }

    /// <summary>The cells where pieces can be: the upper left cell, and the number of columns and rows.</summary>
    (Vector2Int First, Vector2Int Size) Cells { get; }

    bool HasCell(Vector2Int cell)
    {
        var (first, size) = Cells;
        return cell.x >= first.x && cell.y >= first.y && cell.x < first.x + size.x && cell.y < first.y + size.y;
    }

    /// <summary>
    /// How far a press may move and still be a tap, in canvas units. A longer movement carries a piece or moves the
    /// view.
    /// </summary>
    float PullDistance { get; }

    // ---- Pieces

    /// <summary>Returns the piece that a press on a cell means.</summary>
    ICarried? PieceAt(Vector2Int cell);

    /// <summary>Takes a piece off its cells, because it is picked up.</summary>
    void Lift(ICarried piece);

    bool CanDropObject(ICarried piece, Vector2Int cell);

    /// <summary>Called when the piece is carried over another cell.</summary>
    void Hover(ICarried piece, Vector2Int cell) { }

    void Drop(ICarried piece, Vector2Int cell);

    /// <summary>Puts back a piece that wasn't put down. A new piece is removed.</summary>
    /// <param name="isRefused">Whether the player has tried to put the piece down where it doesn't fit.</param>
    void Return(ICarried piece, bool isRefused);

    /// <summary>Removes a piece that was dropped into the bin.</summary>
    void Remove(ICarried piece);

    /// <summary>Removes the piece that the player is just setting up.</summary>
    /// <returns>False if the player isn't setting up any piece.</returns>
    bool DeleteSelectedtObject() => false;

    // ---- Other actions

    /// <summary>Called when a piece was pressed and released.</summary>
    void Tap(ICarried piece);

    /// <summary>Whether a tap has an effect on the piece.</summary>
    bool HearsTaps(ICarried piece) => true;

    /// <summary>Called when free ground was pressed and released.</summary>
    void TapBeside() { }

    /// <summary>Whether presses paint cells instead of picking pieces up.</summary>
    bool IsPainting => false;

    /// <param name="begins">Whether this is the first cell of a stroke, which decides what the others get.</param>
    /// <returns>False if something on the cell is in the way.</returns>
    bool Paint(Vector2Int cell, bool begins) => false;

    /// <summary>Uses a direction key for something else than the next cell. Returns whether it did.</summary>
    bool UseDirection(Direction way) => false;
}
