using Velmora.Core;
using Velmora.House;

namespace Velmora.Data.Tests.House;

public sealed class HousePlanTests
{
    /// <summary>
    /// In houses of every size, a hero who walks through a door continues in the next room without a jump.
    /// </summary>
    [Fact]
    public void Doors_of_two_rooms_are_one_cell()
    {
        for (var size = 0; size < HousePlan.Rooms.Count; size++)
            foreach (var (number, room) in HousePlan.RoomsOf(size).Index())
            foreach (var door in room.DoorsOf(size))
            {
                var next = HousePlan.Rooms[door.Room];
                var back = Assert.Single(next.DoorsOf(size), one => one.Room == number);

                Assert.Equal(room.Left + room.CellOf(door).x, next.Left + next.CellOf(back).x);
                Assert.Equal((door.Row, door.Side.OpositeDirection()), (back.Row, back.Side));
                Assert.True(room.IsFloor(room.CellOf(door) - door.Side) && next.IsFloor(next.CellOf(back) - back.Side));
            }
    }
}
