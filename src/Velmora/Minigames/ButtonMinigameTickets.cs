using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>The HUD's counter of tickets for duels, which opens the offer of new ones.</summary>
public sealed class ButtonMinigameTickets() : PartKey(Part.MinigameTickets)
{
    public override void Press() => Open<ScreenBuyMinigameTicket>();
}
