using Velmora.Bosses;

namespace Velmora.Tools.Maps.Players;

/// <summary>Waits until the boss is open to attack, then strikes it from any cell beside it.</summary>
sealed class FightBoss : IAim
{
    static readonly Direction[] sides = [Direction.Up, Direction.Left, Direction.Right, Direction.Down];

    public Direction? Next(Person me)
    {
        if (me.Stage.GetBoss() is not Boss { IsOpen: true } boss)
            return null;
        var goals = new HashSet<Vector2Int>();
        for (var x = 0; x < boss.size.x; x++)
        for (var row = 0; row < boss.size.y; row++)
            foreach (var side in sides)
            {
                var cell = boss.currentPosIndex + new Vector2Int(x, -row);
                if (cell - side == me.Here)
                    return side;
                goals.Add(cell - side);
            }
        return me.WalkTo(goals);
    }
}
