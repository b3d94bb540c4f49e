using Velmora.Shops;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>Whoever has been beaten may have some help. Who runs on at once needs none.</summary>
public sealed class HelpAfterDefeat : Manager<HelpAfterDefeat>
{
    protected override void OnCreated() => LocationManager.Instance.Woke += static room => room.StartRoutine(Offer());

    static IEnumerator<Wait> Offer()
    {
        yield return Rests.Instance.Next;
        if (BoostLesson.IsDue)
            ScreenIngame.Instance.StartRoutine(BoostLesson.Run());
        else if (SaveManager.Instance.IsTimeToShowAccessoriesOffer())
            ScreenManager.Instance.Open<ScreenAccessoryOffer>();
        else if (!HealthBoostManager.Instance.HaveBoost())
            ScreenIngame.Instance.Floating.Explain<ButtonHealthBoost>("BoostHint");
    }
}
