using Velmora.UI;

namespace Velmora.Workshop;

public sealed class ButtonWorkshopTickets() : PartKey(Part.WorkshopTickets)
{
    public override void Press() => Open<ScreenBuyWorkshopTicket>();
}
