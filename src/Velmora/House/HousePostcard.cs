using Velmora.Online;
using Velmora.Services;

namespace Velmora.House;

/// <summary>The postcard of a house.</summary>
public static class HousePostcard
{
    extension(Sharer sharer)
    {
        /// <summary>Shares the first room of the house in which the hero is.</summary>
        public void ShareHouse()
        {
            if (LocationManager.Instance.currentLocation is not PlayerHouseRoom { House: var house })
                return;
            var room = house.rooms[0];
            sharer.ShareWithNumber(
                Sharer.ShareType.House,
                number => Postcard.OfPlace(MiddleOf(room), Color.Black, number)
            );
        }
    }

    /// <summary>The middle of a room with its back wall and the frame around it.</summary>
    static Vector2 MiddleOf(PlayerHouseRoom room) =>
        room.Object.Position + Postcard.MiddleOf(room.Plan.Columns + 2, room.Plan.Rows + HouseRoom.RowsOfWall);
}
