using Velmora.UI;

namespace Velmora.Energy;

/// <summary>The first stages cost nothing, so there is nothing to buy, but something to tell.</summary>
public sealed class ButtonBuyEnergy() : PartKey(Part.Energy)
{
    public override void Press()
    {
        if (Places.HasReachedRoom)
            Open<ScreenBuyEnergy>();
        else
            ScreenNotifications.Instance.ShowDefaultNotification("EnergyMeaning");
    }
}
