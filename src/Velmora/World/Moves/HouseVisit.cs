using Velmora.House;
using Velmora.Services;
using Velmora.TownLife;

namespace Velmora.World.Moves;

/// <summary>
/// To other people's houses, one after another. When it ends, he stands where he stood before the first of them, and the
/// screen is open again that has led him there.
/// </summary>
sealed class HouseVisit(LocationManager places)
{
    readonly Location left = places.currentLocation!;
    readonly Vector2Int cell = GameManager.Instance.player.currentPosIndex;
    readonly Direction facing = GameManager.Instance.player.Looks.Facing;
    readonly BuildingEntrance? building = places.Home.Building;

    /// <summary>The lists and cards by which he has found the first house.</summary>
    readonly List<IScreen> screens =
    [
        .. ScreenManager.Instance.OpenScreens.Where(static screen =>
            screen is ScreenBaseModel { LetsPlayerWalk: false } and not ScreenPopup
        ),
    ];

    bool IsFromHome => left is PlayerHouseRoom;

    public IEnumerator<Wait> Go(FriendHouseInfo info, bool isOnTour)
    {
        foreach (var screen in Enumerable.Reverse(screens))
            ScreenManager.Instance.Hide(screen);
        using (new Journey())
        {
            var isFirst = places.currentLocation == left;
            yield return Wait.Until(GoOut());
            yield return Wait.Until(places.EnterFriendHouse(info, isOnTour));
            AnalyticsManager.LogEvent("friend_house_enter");
            var room = places.currentLocation!;
            if (isFirst && !IsFromHome)
                places.Music.Enter("town_house_intro", "town_house_loop");
            yield return Wait.Until(Arrive(room, room.buildingExit.Inside, Direction.Up));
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
            places.Home.Building = building;
            var place = places.ComeBackTo(left);
            if (left is Store store)
                places.Music.Enter(store.Kind.Intro, store.Kind.Loop);
            else if (!IsFromHome)
                places.Music.GoHome(fromStore: true);
            // What ends behind him, such as a stage, he can't come back to.
            yield return Wait.Until(Arrive(place, place == left ? cell : place.townPortal!.currentPosIndex, facing));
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

    IEnumerator<Wait> Arrive(Location place, Vector2Int at, Direction looking)
    {
        GameManager.Instance.MovePlayerTo(at, looking);
        places.ShowToCamera(place);
        yield return Wait.Seconds(0.2f);
        ScreenFade.Instance.FadeOutScreen(0.35f);
    }
}
