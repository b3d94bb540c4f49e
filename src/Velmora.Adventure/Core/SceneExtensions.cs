namespace Velmora.Core;

/// <summary>What the grid's geometry means for pictures, and what chance does to lists.</summary>
public static class SceneExtensions
{
    /// <param name="extra">0 to 19: the order of an object's parts within its row.</param>
    public static void UpdateSpriteDepth(this Drawable sprite, int row, int extra = 0) =>
        sprite.Order = Extensions.GetSortingOrder(row) + extra;

    /// <param name="chance">The running game's, unless there is another.</param>
    public static void Shuffle<T>(this IList<T> list, GameRandom? chance = null)
    {
        chance ??= Game.Current.Random;
        for (var left = list.Count; left > 1; left--)
        {
            var chosen = chance.Below(left);
            (list[chosen], list[left - 1]) = (list[left - 1], list[chosen]);
        }
    }
}
