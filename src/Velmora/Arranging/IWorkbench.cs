namespace Velmora.Arranging;

/// <summary>
/// A place in which hands arrange things. They know how to press, pull and drop; the bench knows what lies there, where it fits,
/// and what becomes of it.
/// </summary>
public interface IWorkbench
{
    /// <summary>Its cells lie in this one's space.</summary>
    SceneObject Place { get; }

    /// <summary>Where things can be: its upper left cell, and how many columns and rows there are.</summary>
    (Vector2Int First, Vector2Int Size) Cells { get; }

    /// <summary>From a press on, in units of the canvas: whoever has moved further carries or looks around, and taps nothing.</summary>
    float PullDistance { get; }

    // ---- Pieces

    /// <summary>What a finger meets there.</summary>
    ICarried? PieceAt(Vector2Int cell);

    /// <summary>It stands on its cells no longer.</summary>
    void Lift(ICarried piece);

    bool CanDropObject(ICarried piece, Vector2Int cell);

    /// <summary>No part of it can be there. For what covers a single cell that is the same.</summary>
    bool IsTaken(ICarried piece, Vector2Int cell) => !CanDropObject(piece, cell);

    /// <summary>It is carried over another cell.</summary>
    void Hover(ICarried piece, Vector2Int cell) { }

    void Drop(ICarried piece, Vector2Int cell);

    /// <summary>It isn't put down: back to where it came from. A new one is gone.</summary>
    /// <param name="isRefused">Somebody has tried to, where it doesn't fit.</param>
    void Return(ICarried piece, bool isRefused);

    /// <summary>Into the bin.</summary>
    void Remove(ICarried piece);

    /// <summary>The same for a piece that is being told something.</summary>
    /// <returns>False when there is none.</returns>
    bool DeleteSelectedtObject() => false;

    // ---- Without carrying anything

    /// <summary>Pressed and let go.</summary>
    void Tap(ICarried piece);

    /// <summary>That does something to it.</summary>
    bool HearsTaps(ICarried piece) => true;

    /// <summary>The same where nothing stands.</summary>
    void TapBeside() { }

    /// <summary>Hands paint instead of taking things up.</summary>
    bool IsPainting => false;

    /// <param name="begins">The first cell of a stroke decides what the others get.</param>
    /// <returns>False where something is in the way.</returns>
    bool Paint(Vector2Int cell, bool begins) => false;

    /// <summary>A direction key means something else than the next cell.</summary>
    bool UseDirection(Direction way) => false;
}
