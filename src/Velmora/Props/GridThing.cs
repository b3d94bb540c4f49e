namespace Velmora.Props;

/// <summary>Something that has a cell of its own in its place.</summary>
public abstract class GridThing : Component
{
    public Vector2Int currentPosIndex;

    /// <summary>The place tells it its cell, once it stands there.</summary>
    public virtual void Set(Vector2Int cell)
    {
        currentPosIndex = cell;
        UpdateDepth(cell.y);
    }

    /// <summary>Sorts its pictures by the row, each a little before the last.</summary>
    public virtual void UpdateDepth(int row, int extra = 0)
    {
        foreach (var picture in Object.FindAllBelow<Drawable>())
            picture.UpdateSpriteDepth(row, extra++);
    }
}
