using Velmora.Services;
using Velmora.Shops;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>Offers help after a defeat, in the next room where the hero rests.</summary>
public sealed class HelpAfterDefeat : Manager<HelpAfterDefeat>, IHearsNews
{
    Routine? offer;

    /// <summary>
    /// Whether the accessories must still be offered. The number of defeats that calls for it is only true for a
    /// moment.
    /// </summary>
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
        // The player may have bought one of them meanwhile.
        else if (owesAccessories && Save.MayShowAccessoriesOffer)
        {
            owesAccessories = false;
            ScreenManager.Instance.Open<ScreenAccessoryOffer>();
        }
        else if (!HealthBoostManager.Instance.HaveBoost())
            ScreenIngame.Instance.Floating.Explain<ButtonHealthBoost>("BoostHint");
    }
}
