using Velmora.House;
using Velmora.Services;

namespace Velmora.World.Moves;

/// <summary>
/// To other people's houses, one after another. When it ends, he stands where he stood before the first of them, and the
/// screen is open again that has led him there.
/// </summary>
sealed class HouseVisit(LocationManager places)
{
    readonly WayBack back = new(places);

    /// <summary>The lists and cards by which he has found the first house.</summary>
    readonly List<IScreen> screens = ScreenManager.Instance.ListsAndCards;

    bool IsFromHome => back.Left is PlayerHouseRoom;

    public IEnumerator<Wait> Go(FriendHouseInfo info, bool isOnTour)
    {
        foreach (var screen in Enumerable.Reverse(screens))
            ScreenManager.Instance.Hide(screen);
        using (new Journey())
        {
            var isFirst = !places.visitingFriendHouse;
            yield return Wait.Until(GoOut());
            yield return Wait.Until(places.EnterFriendHouse(info, isOnTour));
            AnalyticsManager.LogEvent("friend_house_enter");
            var room = places.currentLocation!;
            if (isFirst && !IsFromHome)
                places.Music.Enter(room);
            GameManager.Instance.MovePlayerTo(room.buildingExit.Inside, Direction.Up);
            places.ShowToCamera(room);
            yield return Wait.Until(LookAround());
        }
        places.TellArrived();
    }

    public IEnumerator<Wait> Return()
    {
        using (new Journey())
        {
            if (!IsFromHome)
                places.Music.FadeAway(0.5f);
            yield return Wait.Until(GoOut());
            var place = back.Return();
            if (!IsFromHome)
                places.Music.Enter(place);
            yield return Wait.Until(LookAround());
        }
        places.TellArrived();
        foreach (var screen in screens)
            ScreenManager.Instance.ShowUpon(screen);
    }

    IEnumerator<Wait> GoOut()
    {
        places.Game.Mixer.Play("misc_door_building_open", at: GameManager.Instance.player.Object.Position);
        ScreenFade.Instance.FadeInScreenToWhite(0.5f, 0.25f);
        yield return Wait.Seconds(1);
    }

    static IEnumerator<Wait> LookAround()
    {
        yield return Wait.Seconds(0.2f);
        ScreenFade.Instance.FadeOutScreen(0.35f);
    }
}
