namespace Velmora.Bosses;

/// <summary>
/// The room that the dying Wind-up Lord needs, so that the player sees his face, his hero and the trophy.
/// </summary>
sealed class ToyFall(BossToy lord)
{
    /// <summary>The cells beside the dying lord that his neck and his head cover.</summary>
    const int CoveredCells = 3;

    /// <summary>
    /// The trophy's least distance in cells from the map's sides, which are walls, and from its ends, where the walls
    /// with the doors are one cell thicker.
    /// </summary>
    const int FromSide = 2;

    /// <inheritdoc cref="FromSide"/>
    const int FromEnd = 3;

    static Vector2Int HeroCell => GameManager.Instance.player.currentPosIndex;

    /// <summary>
    /// The lord falls away from the hero but, beside a wall, towards the middle: the wall would hide his face.
    /// </summary>
    public bool IsToRight
    {
        get
        {
            var x = lord.currentPosIndex.x;
            var width = lord.Grid.Width;
            var beside = HeroCell.x - x;
            return x <= CoveredCells || x < width - 1 - CoveredCells && (beside == 0 ? x < width / 2 : beside < 0);
        }
    }

    /// <summary>
    /// The cell before the lord to which the hero steps if the lord would fall on him; null if he needn't.
    /// </summary>
    public Vector2Int? VictorCell
    {
        get
        {
            var here = lord.currentPosIndex;
            var beside = HeroCell.x - here.x;
            if (beside != 0 && beside > 0 == IsToRight && HeroCell.y - here.y is 0 or -1)
                foreach (var cell in (Vector2Int[])[here + Direction.Down, here + Direction.Up])
                    if (lord.CanBeFreed(cell))
                        return cell;
            return null;
        }
    }

    /// <summary>The trophy lands so far from all walls that no post and no wall hides it.</summary>
    public Vector2Int TrophyCell =>
        new(
            Math.Clamp(lord.currentPosIndex.x, FromSide, lord.Grid.Width - 1 - FromSide),
            Math.Clamp(lord.currentPosIndex.y, FromEnd, lord.Grid.Height - 1 - FromEnd)
        );
}
