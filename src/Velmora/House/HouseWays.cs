using Velmora.Online;

namespace Velmora.House;

/// <summary>The ways through houses, his own as anybody else's.</summary>
public static class HouseWays
{
    extension(LocationManager places)
    {
        public bool visitingFriendHouse => places.currentLocation is PlayerHouseRoom { House.Owner: not null };

        /// <summary>Somebody else's house. From there others can follow, and one way back.</summary>
        /// <param name="isOnTour">He goes from house to house as chance will have it.</param>
        public void MoveToFriendHouse(FriendHouseInfo friendHouseInfo, bool isOnTour = false)
        {
            if (!places.IsFree)
                return;
            var visits = HouseVisits.Instance;
            if (!places.visitingFriendHouse || visits.Present is null)
                visits.Present = new HouseVisit();
            places.Go(visits.Present.To(friendHouseInfo, isOnTour));
        }

        public void ExitFriendHouse() => places.Go(HouseVisits.Instance.Present!.Home());

        /// <summary>A room has been added.</summary>
        public void UpgradeHouse() => places.Go(new HouseUpgradeMove());

        /// <summary>Through a door of a house, without a cut.</summary>
        public void ChangeHouseRoom(HouseRoomChanger sourceHouseRoomInfo) =>
            places.Go(new HouseRoomMove(sourceHouseRoomInfo));

        /// <summary>His own, as it has just been loaded.</summary>
        internal PlayerHouseRoom EnterHouse()
        {
            places.currentLocation?.Leave();
            return places.Enter(HouseEditorManager.Instance.currentHouse!);
        }

        internal PlayerHouseRoom Enter(PlayerHouse house)
        {
            var room = places.Enter(house.CurrentRoom);
            places.TellEntered();
            return room;
        }
    }
}
