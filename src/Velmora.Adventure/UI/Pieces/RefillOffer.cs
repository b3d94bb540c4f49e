namespace Velmora.UI;

/// <summary>
/// Creates the buttons that refill something, such as energy: first the amount, then its price. Both lines are aligned
/// in columns.
/// </summary>
static class RefillOffer
{
    const float Wide = 104;

    public static Button ForFilm([ContentName(ContentKind.Picture)] string icon, int quantity, Action watch) =>
        new MainButton(null, watch, Tone.Sky)
        {
            Quantity(icon, quantity),
            new Row(gap: 5) { new Image("icons/tv"), new KeyWords("WatchVideo", Lettering.Key.FromStart()).Growing() }
                .Read()
                .Wide(Wide),
        }.ForGood();

    public static Button ForGems([ContentName(ContentKind.Picture)] string icon, int quantity, int gems, Action buy) =>
        new MainButton(null, buy, Tone.Gold)
        {
            Quantity(icon, quantity),
            new Row(gap: 5)
            {
                new Image("icons/gem"),
                new KeyWords(style: Lettering.Key.Large()) { Number = gems },
            }
                .Read()
                .Wide(Wide),
        }.ForGood();

    /// <summary>Changes the offered amount, as there may be room for less.</summary>
    public static void Say(Widget offer, int quantity) => offer.Find<Label>("Quantity")!.Text = More(quantity);

    static string More(int quantity) => string.Create(CultureInfo.InvariantCulture, $"+{quantity}");

    /// <summary>Creates the line with the amount, such as "+5", and its picture.</summary>
    static Row Quantity(string icon, int quantity) =>
        new Row(gap: 6)
        {
            new KeyWords(style: Lettering.Key.Large()) { Text = More(quantity) }.Named("Quantity"),
            new Image("panels/slot") { new Image(icon) }.Sized(28, 28),
        }
            .Read()
            .Wide(Wide);
}
