using Velmora.House;
using Velmora.TownLife;
using Velmora.Workshop;

namespace Velmora.World.Moves;

/// <summary>
/// From stage to stage that others have built. Between two of them he is back at the lists and cards by which he has found
/// the first; when he closes the last of these, he stands where he stood before.
/// </summary>
sealed class WorkshopTour(LocationManager places)
{
    const float TicketSeconds = 0.4f;
    const float FadeSeconds = 0.5f;

    readonly WayBack back = new(places);
    List<IScreen> screens = [];

    static ScreenManager Screens => ScreenManager.Instance;
    static ScreenFade Fade => ScreenFade.Instance;

    /// <summary>The stage that is loaded, also once more.</summary>
    public IEnumerator<Wait> Play()
    {
        var before = places.currentLocation;
        if (before is not PublishedStage)
            screens = Screens.ListsAndCards;
        using (new Journey())
        {
            // He sees his ticket fly off.
            Fade.FadeInScreenToWhite(FadeSeconds, TicketSeconds);
            yield return Wait.Seconds(TicketSeconds + FadeSeconds + 0.1f);

            CloseAll();
            var stage = places.EnterPublishedStage();
            places.Music.Visit(stage.map, before is PublishedStage ? before.map : null);
            yield return Wait.Seconds(0.2f);

            Fade.FadeOutScreen(0.2f);
            stage.SpawnEnemies();
            yield return Wait.Seconds(0.6f);
        }
        places.TellArrived();
        places.currentStage?.Begin();
    }

    /// <summary>He has enough of that stage, and looks for another.</summary>
    public IEnumerator<Wait> Rest()
    {
        using (new Journey())
        {
            places.Music.FadeAway(FadeSeconds);
            Fade.FadeInScreenToWhite(FadeSeconds);
            yield return Wait.Seconds(FadeSeconds);

            CloseAll();
            places.EnterWorkshopLobby();
            places.Music.Build();
            yield return Wait.Seconds(0.2f);
            Fade.FadeOutScreen(0.2f);
        }
        foreach (var screen in screens)
            Screens.ShowUpon(screen);
    }

    /// <summary>Out of the workshop.</summary>
    public IEnumerator<Wait> Return()
    {
        using (new Journey())
        {
            places.Music.FadeAway(FadeSeconds);
            Fade.FadeInScreenToWhite(FadeSeconds);
            yield return Wait.Seconds(1);

            places.Music.Enter(back.Return());
            yield return Wait.Seconds(0.2f);
            Fade.FadeOutScreen(0.35f);
        }
        places.TellArrived();
    }

    /// <summary>Home, as from any other place, unless he was in a house there.</summary>
    public bool EndsInTown => back.Left is not (Store or PlayerHouseRoom);

    void CloseAll()
    {
        foreach (var screen in Enumerable.Reverse(Screens.ListsAndCards))
            Screens.Hide(screen);
    }
}
