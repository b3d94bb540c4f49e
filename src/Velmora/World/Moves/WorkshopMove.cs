using Velmora.Workshop;

namespace Velmora.World.Moves;

/// <summary>To the workbench. Everything turns white, and an empty stage lies there.</summary>
sealed class WorkshopMove(LocationManager places)
{
    const float FadeSeconds = 0.5f;

    public IEnumerator<Wait> Run()
    {
        using (new Journey())
        {
            places.Music.FadeAway(FadeSeconds);
            ScreenFade.Instance.FadeInScreenToWhite(FadeSeconds);
            yield return Wait.Seconds(0.6f);

            places.Music.Build();
            places.EnterWorkbench();
            ScreenManager.Instance.Open<ScreenWorkshopCreateMode>();
            yield return Wait.Seconds(0.1f);

            ScreenFade.Instance.FadeOutScreen(0.2f);
        }
        WorkshopManager.Instance.OfferDraft();
    }
}
