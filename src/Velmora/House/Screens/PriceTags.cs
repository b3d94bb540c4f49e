using Velmora.UI;

namespace Velmora.House;

/// <summary>Price tags over all pieces in the room that aren't paid for yet.</summary>
public sealed class PriceTags : Widget
{
    /// <summary>How far a tag hangs below the upper end of its piece.</summary>
    const float Gap = 6;

    readonly List<(DecorationItemPrefab Piece, Widget Tag)> tags = [];
    Decorating? work;

    public PriceTags()
    {
        LetsTouchesPass = true;
        Add(new Follower(this));
    }

    /// <param name="decorating">The player's work on the room, or null for no tags.</param>
    public void Show(Decorating? decorating)
    {
        work = decorating;
        tags.ForEach(static entry => entry.Tag.Destroy());
        tags.Clear();
        if (work is null)
            return;
        foreach (var piece in work.Cart.itemsInCart)
        {
            var tag = new TagOf(piece.decorationItem);
            Add(tag);
            tags.Add((piece, tag));
        }
    }

    sealed class TagOf : Row
    {
        public TagOf(DecorationItem item)
            : base(gap: 2, padding: (5, 3))
        {
            Add(new Image("house_icons/price-tag").Fill().Floating());
            Add(new Image(item.priceCurrency.Icon));
            Add(new Label(style: Lettering.Bold) { Number = item.Price });
            Pivot = Anchor.Bottom;
            LetsTouchesPass = true;
        }
    }

    sealed class Follower(PriceTags tags) : Component, IUpdated
    {
        public void Update()
        {
            foreach (var (piece, tag) in tags.tags)
                tag.Position =
                    tags.work!.Lookout.PointOf(piece.Object.LocalPosition + piece.Top) + new Vector2(0, -Gap);
        }
    }
}
