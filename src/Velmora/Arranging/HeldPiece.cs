namespace Velmora.Arranging;

/// <summary>A piece in the player's hands: it grows, hangs from the pointer, and marks the cells below it.</summary>
/// <param name="gripOffset">Distance from the pointer's place on the bench to the piece's place.</param>
/// <param name="marks">The marks on the bench's cells.</param>
sealed class HeldPiece(ICarried piece, Vector2 gripOffset, IWorkbench bench, Lookout lookout, CellMarks marks)
{
    const float LiftedScale = 1.2f;
    const float LiftSeconds = 0.1f;

    /// <summary>Whether the piece has been over the bench.</summary>
    bool hasEntered;

    public ICarried Piece => piece;

    /// <summary>The cell under the piece; null until it is carried.</summary>
    public Vector2Int? Cell { get; private set; }

    /// <summary>A picture of the piece, shown while it hangs over buttons, because the bench lies below them.</summary>
    public Widget? PictureOverTools { private get; init; }

    /// <summary>Whether the piece can be put down where it is.</summary>
    public bool Fits => Cell is { } below && bench.CanDropObject(piece, below);

    /// <summary>The piece's cells, relative to the cell under the pointer.</summary>
    public (Vector2Int First, Vector2Int Size) Reach
    {
        get
        {
            var corner = Lookout.CellAt(default(Vector2Int).Centre + gripOffset);
            return (new(corner.x, corner.y - piece.CustomSize.y + 1), piece.CustomSize);
        }
    }

    /// <summary>
    /// Returns where the pointer holds a piece. A finger holds its middle. Keys hold it by one of its own cells,
    /// because otherwise it would hang between two rows.
    /// </summary>
    public static Vector2 GripOf(ICarried piece)
    {
        var (wide, high) = (piece.CustomSize.x, piece.CustomSize.y);
        return Game.Current.Input.IsByKeys ? new Vector2((1 - wide) / 2, 0) : new Vector2(1 - wide, 1 - high) / 2;
    }

    public void Grow() => Scale(LiftedScale).Ease(Ease.Linear);

    /// <summary>Makes the piece as small again as it was.</summary>
    public void LetGo()
    {
        if (!piece.Object.IsDestroyed)
            Scale(1);
        PictureOverTools?.Destroy();
    }

    Tween Scale(float scale)
    {
        piece.Object.KillTweens();
        return piece.Object.ScaleTo(scale, LiftSeconds).InRealTime();
    }

    /// <summary>Lets the piece hang from the pointer, and tells by its colour whether it fits there.</summary>
    public void Hang(Vector2 pointer)
    {
        // A piece from a list comes from beyond the edge, so the view follows it only once it has been over the bench.
        // Keys move the view themselves.
        hasEntered |= lookout.Sees(pointer);
        if (hasEntered && !Game.Current.Input.IsByKeys)
            lookout.Follow(pointer);
        var place = lookout.PlaceUnder(pointer) + gripOffset;
        piece.Object.LocalPosition = place;
        if (PictureOverTools is not null)
        {
            // The finger may still be on the list while the piece above it already hangs over the bench.
            PictureOverTools.Position = lookout.PointOf(place);
            PictureOverTools.IsActiveItself = !lookout.Sees(PictureOverTools.Position);
        }
        if (Lookout.CellAt(place) is var below && below != Cell)
            ComeOver(below);
    }

    void ComeOver(Vector2Int below)
    {
        Cell = below;
        var fits = Fits;
        piece.ChangeColor(fits);
        MarkCells(below, fits ? "cells/ok" : "cells/no");
        if (!fits)
            return;
        piece.SetDepth(below.y);
        bench.Hover(piece, below);
    }

    /// <summary>
    /// Marks only the cells below the piece, so that the player still sees what he furnishes or builds.
    /// </summary>
    void MarkCells(Vector2Int corner, [ContentName(ContentKind.Picture)] string picture)
    {
        marks.Clear();
        for (var x = 0; x < piece.CustomSize.x; x++)
        for (var up = 0; up < piece.CustomSize.y; up++)
            if (new Vector2Int(corner.x + x, corner.y - up) is var covered && bench.HasCell(covered))
                marks.Mark(covered, picture);
    }
}
