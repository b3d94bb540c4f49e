using Velmora.Services;
using Velmora.Shops;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>Whoever has been beaten may have some help. Who runs on at once finds it in the next room where he rests.</summary>
public sealed class HelpAfterDefeat : Manager<HelpAfterDefeat>, IHearsNews
{
    Routine? offer;

    /// <summary>That many defeats only count at the moment.</summary>
    bool owesAccessories;

    static SaveManager Save => SaveManager.Instance;

    protected override void OnCreated() =>
        LocationManager.Instance.Woke += _ =>
        {
            owesAccessories |= Save.IsTimeToShowAccessoriesOffer();
            offer?.Stop();
            offer = StartRoutine(Offer());
        };

    public void Hear(News news) =>
        ScreenAccessoryOffer.Instance.SetAlternativeDiscount(news.Flag("alternative_accessories_discount"));

    IEnumerator<Wait> Offer()
    {
        yield return Rests.Instance.When(static () => LocationManager.Instance.currentLocation is Checkpoint);
        if (BoostLesson.IsDue)
            ScreenIngame.Instance.StartRoutine(BoostLesson.Run());
        else if (owesAccessories)
        {
            owesAccessories = false;
            ScreenManager.Instance.Open<ScreenAccessoryOffer>();
        }
        else if (!HealthBoostManager.Instance.HaveBoost())
            ScreenIngame.Instance.Floating.Explain<ButtonHealthBoost>("BoostHint");
    }
}
