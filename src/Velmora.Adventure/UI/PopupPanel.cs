/*
 * Builds the dialog's widgets once, in the constructor, and reuses them for each message. The In
 * calls there keep hold of the nested widgets that change later. Show then rewrites the texts and
 * prices and switches parts on or off to suit the message's kind. The buttons' actions stay those
 * given at construction, whichever message is shown.
 */
namespace Velmora.UI;

/// <summary>
/// What the player sees of <see cref="ScreenPopup"/>: a character who speaks, the price of an answer, and the buttons
/// that the message needs.
/// </summary>
sealed class PopupPanel
{
    readonly Speech speech;
    readonly Label text;
    readonly Widget prices;
    readonly PriceTag coinPrice;
    readonly PriceTag gemPrice;
    readonly PriceTag energyPrice;
    readonly Widget spinner;
    readonly Widget buttons;
    /// <summary>
    /// Lies inside the buttons column, so it needs both itself and that column active to be seen.
    /// </summary>
    readonly Widget buttonsYesNo;

    public PopupPanel([ContentName(ContentKind.Subject)] string speaker, Action ok, Action yes, Action no)
    {
        buttonOk = new Button("Ok", ok);
        buttonNo = new Button("No", no, Tone.Cream).Growing();
        buttonYes = new Button("Yes", yes).ForGood().Growing();
        View = new Panel("Message", Tone.Violet, gap: 14)
        {
            new Speech(speaker, new Label(style: Lettering.Bold).Named("Message").In(out text)).In(out speech),
            new Row(gap: 6, along: Align.Center)
            {
                new PriceTag("icons/coin").In(out coinPrice),
                new PriceTag("icons/gem").In(out gemPrice),
                new PriceTag("icons/energy").In(out energyPrice),
            }.In(out prices),
            new Spinner().Hidden().In(out spinner),
            new Column
            {
                buttonOk,
                new Row(gap: 8) { buttonNo, buttonYes }
                    .Hidden()
                    .In(out buttonsYesNo),
            }.In(out buttons),
        };
    }

    public Panel View { get; }
    public Button buttonOk { get; }
    public Button buttonYes { get; }
    public Button buttonNo { get; }

    /// <summary>
    /// Sets each part both ways, on or off, because the widgets still carry the state of the
    /// previous message.
    /// </summary>
    public void Show(PopupMessage message, [ContentName(ContentKind.Subject)] string speaker)
    {
        speech.By(speaker);
        // Replaces the title given at construction; a panel without a ribbon would throw here.
        View.Ribbon!.Label.Say(message.Title);
        text.Say(message.Text, message.Values);
        ShowPrice(coinPrice, message.Price.Coins);
        ShowPrice(gemPrice, message.Price.Gems);
        ShowPrice(energyPrice, message.Price.Energy);
        // A price of (0, 5, 0) shows the row with the gem tag alone; (0, 0, 0) equals default and
        // hides the row.
        prices.IsActiveItself = message.Price != default;
        spinner.IsActiveItself = message.IsLoading;
        buttonOk.IsActiveItself = message.Kind is PopupKind.News;
        buttonsYesNo.IsActiveItself = message.Kind is PopupKind.Question;
        buttons.IsActiveItself = !message.IsLoading;
    }

    static void ShowPrice(PriceTag tag, int amount)
    {
        tag.Label.Number = amount;
        tag.IsActiveItself = amount > 0;
    }
}
