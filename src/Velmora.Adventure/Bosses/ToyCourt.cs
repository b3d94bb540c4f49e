using Velmora.Enemies;

namespace Velmora.Bosses;

/// <summary>The enemies that the Wind-up Lord throws into the arena with his great blow.</summary>
sealed class ToyCourt(BossToy lord)
{
    static readonly Toss toss = new(Seconds: 1, Ease.Linear, Stretch: 0.3f, Rise: 0.5f, Fall: 0.5f);

    /// <summary>
    /// The cells that were free when the fight began, in the order in which the next enemies take them.
    /// </summary>
    readonly List<Vector2Int> positionsAvailableToSpawn = [];

    /// <summary>How many enemies of the court are in the arena.</summary>
    int count;

    /// <summary>Notes which cells have room for an enemy, before the fight begins.</summary>
    public void FindRoom()
    {
        for (var x = 1; x < lord.Grid.Width; x++)
        for (var row = 0; row < lord.Grid.Height; row++)
        {
            var cell = new Vector2Int(x, row);
            if (lord.IsFree(cell) && !lord.Grid.IsPlayer(cell))
                positionsAvailableToSpawn.Add(cell);
        }
    }

    /// <summary>Prepares the next group of enemies.</summary>
    public void Assemble()
    {
        positionsAvailableToSpawn.Shuffle();
        count = Summoned.CountOf(lord);
    }

    /// <param name="number">How many enemies the lord has summoned just before this one.</param>
    /// <returns>False when no more enemies find a place.</returns>
    public bool TrySummon(int number)
    {
        if (count >= lord.maximumSpawnedEnemies || number >= positionsAvailableToSpawn.Count)
            return false;
        count++;
        // The lord stands on this cell himself, so the enemy gets the last cell of the list.
        var cell =
            positionsAvailableToSpawn[number] == lord.currentPosIndex
                ? positionsAvailableToSpawn[^1]
                : positionsAvailableToSpawn[number];
        Summoned.Throw(lord.NextGuest(number), lord, cell, toss, lord.PushOrigin).dontReceiveXp = true;
        return true;
    }
}
