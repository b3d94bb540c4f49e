namespace Velmora.UI;

/// <summary>
/// Pale cards that hint at what will once lie in a list, so that an empty one looks roomy rather than bare. Like the
/// list's own, they go on below its edge.
/// </summary>
public sealed class PaleCards : Widget
{
    const int Most = 12;
    const float Gap = 4;
    const float Pale = 0.4f;

    readonly Vector2 least;

    /// <param name="least">The size of a card. It gets wider where some width is left.</param>
    /// <param name="picture">Makes the picture of the card with this number.</param>
    public PaleCards(Vector2 least, Func<int, Widget> picture)
    {
        this.least = least;
        Clips = true;
        for (var number = 0; number < Most; number++)
            Add(
                new Row(gap: 8, padding: (8, 5))
                {
                    new Image("panels/button-cream").Fill().Floating(),
                    picture(number),
                    new Column(gap: 8, along: Align.Center) { Words(0), Words(18) }.Growing(),
                }
            );
    }

    /// <summary>Makes what looks like a line of words from afar.</summary>
    static Column Words(float shorter) =>
        new(padding: new(0, 0, shorter, 0)) { new Image("panels/bar_pale-plum").High(6) };

    protected override void Arrange()
    {
        var across = Math.Max(1, (int)((Size.X + Gap) / (least.X + Gap)));
        var wide = MathF.Floor((Size.X + Gap) / across) - Gap;
        foreach (var (number, card) in Children.OfType<Widget>().Index())
        {
            var (column, row) = (number % across, number / across);
            var lower = Size.Y - row * (least.Y + Gap) - least.Y;
            card.Alpha = lower + least.Y > 0 ? Pale : 0;
            Place(card, new Vector2(column * (wide + Gap), lower), new Vector2(wide, least.Y));
        }
    }
}
