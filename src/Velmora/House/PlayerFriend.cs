using Velmora.Characters;
using Velmora.Online;
using Velmora.Props;
using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.House;

/// <summary>
/// The owner of a visited house. He strolls through his first room and greets a hero who comes up to him.
/// </summary>
public sealed class PlayerFriend : Guest
{
    /// <summary>How many directions the host tries before he stays where he is.</summary>
    const int Tries = 4;

    /// <summary>The shortest rest between two steps. Chance adds a second to some.</summary>
    const int RestSeconds = 2;

    /// <summary>The cells where the host strolls, clear of all doors.</summary>
    static readonly (Vector2Int First, Vector2Int Last) strollCells = (new(2, 2), new(7, 6));

    readonly Action randomMove;

    public PlayerFriend() => randomMove = RandomMove;

    /// <summary>Puts the host into a room. Returns null if there is no room for him.</summary>
    public static PlayerFriend? MoveIn(PlayerHouseRoom room, FriendHouseInfo info)
    {
        var emptyFloors = new List<Vector2Int>();
        for (var x = strollCells.First.x; x <= strollCells.Last.x; x++)
        for (var row = strollCells.First.y; row <= strollCells.Last.y; row++)
            if (IsFree(room.Grid, new(x, row)))
                emptyFloors.Add(new(x, row));
        if (emptyFloors.Count == 0)
            return null;
        var host = Enter(room, room.Game.Random.Pick(emptyFloors), new PlayerFriend());
        host.Dress(
            PlayerAvatarManager.Instance.GetAvatarById(info.avatarId),
            PlayerEquipmentManager.Instance.Read(info.playerEquipedEquipments).Values
        );
        host.BeginRandomMove();
        return host;
    }

    internal override GridThing Host => this;

    protected internal override Answer Meet(Player hero, Direction towards)
    {
        if (!IsMoving)
            Face(towards.OpositeDirection());
        if (!Voices.Instance.IsSpeaking)
            Passerby.Greet(this);
        return base.Meet(hero, towards);
    }

    public void BeginRandomMove() => RandomMove();

    /// <summary>Stops the host after the step that he is taking.</summary>
    public void StopRandomMove() => CancelCall(randomMove);

    void RandomMove()
    {
        for (var i = 0; i < Tries; i++)
        {
            var way = Game.Random.Pick(Direction.Sides);
            if (!IsFree(Grid, currentPosIndex + way))
                continue;
            Step(way);
            break;
        }
        Call(randomMove, RestSeconds + Game.Random.Below(2));
    }

    /// <summary>The host doesn't sit down while he has visitors, so he only steps on free floor.</summary>
    static bool IsFree(TileGrid grid, Vector2Int cell) =>
        cell.x >= strollCells.First.x
        && cell.x <= strollCells.Last.x
        && cell.y >= strollCells.First.y
        && cell.y <= strollCells.Last.y
        && grid.AboveFloorIsEmpty(cell)
        && grid.FloorIsEmpty(cell);
}
