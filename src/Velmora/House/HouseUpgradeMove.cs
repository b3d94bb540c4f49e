using Velmora.World.Moves;

namespace Velmora.House;

/// <summary>Shows the player's house after another room has been added.</summary>
sealed class HouseUpgradeMove : Cut
{
    protected override Tempo Seconds { get; } = new(Delay: 0, Away: 0.5f, Settle: 0.5f);

    protected override IEnumerator<Wait> Prepare() => HouseEditorManager.Instance.LoadHouse();

    protected override Location Arrive()
    {
        var room = Places.EnterHouse();
        GameManager.Instance.MovePlayerTo(room.buildingExit.Inside, Direction.Up);
        return room;
    }
}
