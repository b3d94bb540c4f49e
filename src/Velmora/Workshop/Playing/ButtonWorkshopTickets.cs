using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>Offers more tickets when the player presses their counter.</summary>
public sealed class ButtonWorkshopTickets() : PartKey(Part.WorkshopTickets)
{
    public override void Press() => Open<ScreenBuyWorkshopTicket>();
}
