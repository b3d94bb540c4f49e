using Velmora.UI;

namespace Velmora.Energy;

/// <summary>
/// The first stages cost no energy. There is nothing to buy yet, so a press only explains what energy is.
/// </summary>
public sealed class ButtonBuyEnergy() : PartKey(Part.Energy)
{
    public override void Press()
    {
        if (Places.HasReachedRoom)
            Open<ScreenBuyEnergy>();
        else
        {
            SaveManager.Instance.KnowsEnergy = true;
            ScreenNotifications.Instance.ShowDefaultNotification("EnergyMeaning");
        }
    }
}
