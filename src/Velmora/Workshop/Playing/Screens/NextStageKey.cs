using Velmora.Online;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>The large button that plays the next stage of a list, with its picture and number.</summary>
sealed class NextStageKey
{
    readonly StageView view = new();
    readonly Label number = new KeyWords();
    readonly Widget imageSpendTicketNext = ScreenWorkshopStageCompleted.Ticket();

    public NextStageKey(Action play) =>
        View = new Button(null, play)
        {
            view.Sized(StageView.Side, StageView.Side),
            new Column(gap: 4, across: Align.Center)
            {
                new KeyWords("NextStage"),
                new Row(gap: 4) { number, imageSpendTicketNext },
            },
        }
            .High(122)
            .ForGood()
            .Named("Next");

    public Widget View { get; }

    /// <param name="next">The next stage; null if the list has ended, so that the button is hidden.</param>
    public void Show(WorkshopStageData? next)
    {
        View.IsActiveItself = next is not null;
        if (next is null)
            return;
        view.Show(next);
        number.Text = next.StageIDBase36;
        imageSpendTicketNext.IsActiveItself = next.SpendsTicket;
    }
}
