namespace Velmora.Props;

/// <summary>
/// Finds out how a belt joins its neighbours. Belts bend into each other, and rails run only round all of them.
/// </summary>
sealed class BeltLook
{
    readonly TileGrid grid;
    readonly Vector2Int cell;
    readonly Direction way;

    public BeltLook(DirectionalFloor belt)
    {
        grid = belt.Grid;
        cell = belt.currentPosIndex;
        way = belt.direction;
        if (!Feeds(way))
            foreach (var side in Direction.Sides)
                if (side != way.OpositeDirection() && Feeds(side))
                    From = side;
    }

    /// <summary>
    /// The direction of the belt that runs into this one from its side; null where this belt begins, or goes straight
    /// on.
    /// </summary>
    public Direction? From { get; }

    /// <summary>
    /// Lays rails at the belt's open sides, rollers where it begins and ends, and knobs at the corners between.
    /// </summary>
    public void LayRails(SceneObject belt)
    {
        var rails = belt.AddChild("Rails").Add<TileMap>();
        rails.Object.LocalPosition = new Vector2(-0.5f, -0.5f);
        foreach (var side in Direction.Sides)
            if (!IsBelt(cell + side))
                Lay(IsEnd(side) ? "roller-" : "", side);
        // A corner sticks out where both cells beside it have no belt. It goes in where only the cell across has none.
        foreach (var vertical in (ReadOnlySpan<Direction>)[Direction.Up, Direction.Down])
        foreach (var side in (ReadOnlySpan<Direction>)[Direction.Left, Direction.Right])
        {
            var isBesideBelt = IsBelt(cell + side);
            var isSurrounded = isBesideBelt && IsBelt(cell + side + vertical);
            if (isBesideBelt == IsBelt(cell + vertical) && !isSurrounded)
                Lay($"knob-{vertical.PictureName()}-", side);
        }

        void Lay(string piece, Direction side) =>
            rails.Lay(belt.Game.Pictures[$"pusher_rail/{piece}{side.PictureName()}"], 0, 0);
    }

    /// <summary>Whether the belt begins or ends at this side.</summary>
    bool IsEnd(Direction side) => side == way || (side == way.OpositeDirection() && From is null);

    /// <summary>Whether a belt that goes in this direction leads here.</summary>
    bool Feeds(Direction side) => BeltAt(cell - side)?.direction == side;

    bool IsBelt(Vector2Int other) => BeltAt(other) is not null;

    DirectionalFloor? BeltAt(Vector2Int other) => grid.FloorAt<DirectionalFloor>(other);
}
