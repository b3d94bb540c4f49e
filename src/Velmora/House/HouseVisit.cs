using Velmora.Journal;
using Velmora.Online;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World.Moves;

namespace Velmora.House;

/// <summary>
/// Leads the hero to other players' houses, one after another. At the end he stands where he stood before the first of
/// them, and the screen that led him there is open again.
/// </summary>
sealed class HouseVisit
{
    readonly WayBack back = new();

    /// <summary>The screens through which the player has found the first house.</summary>
    readonly List<IScreen> screens = ScreenManager.Instance.ListsAndCards;

    bool IsFromHome => back.Left is PlayerHouseRoom;

    public Way To(FriendHouseInfo owner, bool isOnTour) => new Invitation(this, owner, isOnTour);

    public Way Home() => new Return(this);

    abstract class Walk : Cut
    {
        protected override void Leave() => Hero.Game.Mixer.Play("misc_door_building_open", at: Hero.Object.Position);
    }

    sealed class Invitation(HouseVisit visit, FriendHouseInfo owner, bool isOnTour) : Walk
    {
        readonly bool isFirst = !Places.visitingFriendHouse;
        PlayerHouse house = null!;

        protected override void Leave()
        {
            ScreenManager.Instance.Hide(visit.screens);
            base.Leave();
        }

        protected override IEnumerator<Wait> Prepare()
        {
            house = HouseEditorManager.LoadFriendHouse(owner, isOnTour);
            return house.Furnish(HouseLayout.Read(owner.stringHouse), []);
        }

        protected override Location Arrive()
        {
            house.playerFriend = PlayerFriend.MoveIn(house.CurrentRoom, owner);
            // The player's own house stays as it is until he returns.
            Left?.StepOut();
            var room = Places.Enter(house);
            AnalyticsManager.LogEvent("friend_house_enter");
            if (isFirst && !visit.IsFromHome)
                room.BeginMusic();
            GameManager.Instance.MovePlayerTo(room.buildingExit.Inside, Direction.Up);
            return room;
        }
    }

    sealed class Return(HouseVisit visit) : Walk
    {
        protected override void Leave()
        {
            if (!visit.IsFromHome)
                Places.Music.FadeAway(0.5f);
            base.Leave();
        }

        protected override Location Arrive()
        {
            var place = visit.back.Return();
            if (!visit.IsFromHome)
                place.BeginMusic();
            return place;
        }

        protected override void Stay()
        {
            base.Stay();
            foreach (var screen in visit.screens)
                ScreenManager.Instance.ShowUpon(screen);
        }
    }
}
