namespace Velmora.Core;

/// <summary>Puts what is drawn into the order of the grid's rows.</summary>
public static class SceneExtensions
{
    /// <param name="extra">The order of an object's parts within its row, from 0 to 19.</param>
    public static void UpdateSpriteDepth(this Drawable sprite, int row, int extra = 0) =>
        sprite.Order = Extensions.GetSortingOrder(row) + extra;
}
