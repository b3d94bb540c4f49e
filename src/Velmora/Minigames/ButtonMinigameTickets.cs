using Velmora.UI;

namespace Velmora.Minigames;

public sealed class ButtonMinigameTickets() : PartKey(Part.MinigameTickets)
{
    public override void Press() => Open<ScreenBuyMinigameTicket>();
}
