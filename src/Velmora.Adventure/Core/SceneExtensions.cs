namespace Velmora.Core;

/// <summary>Extensions that set a sprite's drawing order by its row on the grid, and that shuffle lists.</summary>
public static class SceneExtensions
{
    /// <param name="extra">The order of an object's parts within its row, from 0 to 19.</param>
    public static void UpdateSpriteDepth(this Drawable sprite, int row, int extra = 0) =>
        sprite.Order = Extensions.GetSortingOrder(row) + extra;

    /// <param name="chance">The random numbers to use; by default those of the running game.</param>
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
