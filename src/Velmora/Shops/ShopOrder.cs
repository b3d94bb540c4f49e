using Velmora.Characters;

namespace Velmora.Shops;

/// <summary>Sorts the goods on a shelf by price, but keeps collections together.</summary>
public static class ShopOrder
{
    /// <summary>
    /// Sorts single pieces by price. A collection is one block, with its unlocked pieces first. It stands before the
    /// first single piece that costs more than the block's first piece.
    /// </summary>
    public static List<PlayerEquipment> Of(IReadOnlyCollection<PlayerEquipment> goods)
    {
        var shelf = goods.Where(piece => !piece.isCollection).OrderBy(piece => piece.OrderValue).ToList();
        var collections = goods
            .Where(piece => piece.isCollection)
            .OrderBy(piece => piece.collectionId)
            .GroupBy(piece => piece.collectionId)
            .Select(group => group.OrderBy(piece => !piece.IsOpen).ThenBy(piece => piece.OrderValue).ToList())
            .OrderBy(group => group[0].OrderValue)
            .ToList();
        var dearest = shelf.Count > 0 ? shelf[^1].OrderValue : 0;
        foreach (var group in collections)
        {
            var place =
                group[0].OrderValue < dearest
                    ? shelf.FindIndex(piece => !piece.isCollection && piece.OrderValue > group[0].OrderValue)
                    : shelf.Count;
            shelf.InsertRange(place, group);
        }
        return shelf;
    }

    /// <summary>
    /// Returns a page for each collection, the cheapest first. The first piece of a collection leads its page; the
    /// others are sorted by price.
    /// </summary>
    public static IEnumerable<IReadOnlyList<T>> Pages<T>(
        IEnumerable<T> goods,
        Func<T, int> collection,
        Func<T, int> orderValue
    ) =>
        goods
            .GroupBy(collection)
            .OrderBy(page => orderValue(page.First()))
            .ThenBy(page => page.Key)
            .Select(page => (IReadOnlyList<T>)[page.First(), .. page.Skip(1).OrderBy(orderValue)]);
}
