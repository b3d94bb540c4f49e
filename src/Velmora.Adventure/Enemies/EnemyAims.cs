namespace Velmora.Enemies;

/// <summary>
/// What the frame around a cell tells the player: red means that a blow will fall there, golden that his own will come
/// first.
/// </summary>
public static class EnemyAims
{
    extension(Enemy enemy)
    {
        /// <summary>Whether the frame of the enemy's next blow closes around this cell.</summary>
        public bool IsAimingAt(Vector2Int cell) => enemy.AimFrame?.IsAround(cell) == true;

        /// <summary>
        /// Whether the frame of the enemy's blow is visible around this cell. A golden frame, which tells the hero to
        /// strike, stays hidden until he can.
        /// </summary>
        public bool ShowsAim(Vector2Int cell) => enemy.AimFrame?.IsSeenAround(cell) == true;

        /// <summary>Whether the frame of the enemy's blow is golden, because the hero's own will come first.</summary>
        public bool ShowsChance => enemy.AimFrame is { IsGolden: true };

        /// <summary>Whether the enemy's golden frame tells the player to strike now.</summary>
        internal bool TellsToStrike => enemy.ShowsChance && enemy.ShowsAim(GameManager.Instance.player.currentPosIndex);
    }
}
