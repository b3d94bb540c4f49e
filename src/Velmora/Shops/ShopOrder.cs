using Velmora.Characters;

namespace Velmora.Shops;

/// <summary>How goods stand on the shelf: by price, but what belongs together stays together.</summary>
public static class ShopOrder
{
    /// <summary>
    /// Single pieces by their price. A collection is one block, what is unlocked first; it stands before the first single
    /// piece that costs more than its cheapest one.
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
    /// A page for each collection, cheap ones first. The first of a collection leads its page; the others follow by their
    /// price.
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
