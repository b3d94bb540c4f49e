using Velmora.UI;

namespace Velmora.Energy;

/// <summary>
/// The HUD's energy counter, which opens the energy shop. The first stages cost no energy, so there a press only
/// explains what energy is.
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
