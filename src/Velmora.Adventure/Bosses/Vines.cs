namespace Velmora.Bosses;

/// <summary>
/// The vines that the Root King sends down some columns. Their thorns strike several times at the root, then one after
/// the other, all columns at once, down to the last row.
/// </summary>
sealed class Vines
{
    /// <summary>How often the thorns strike at the root before the vines grow on.</summary>
    const int RootStrikes = 4;

    /// <summary>
    /// The strike at which the king raises his arms. They hit the floor just as the vines begin to grow.
    /// </summary>
    const int StrikeOfKing = 3;

    /// <summary>Seconds from one strike at the root to the next.</summary>
    const float RootSeconds = 0.3f;

    /// <summary>Seconds from one thorn of a growing vine to the next.</summary>
    const float GrowSeconds = 0.35f;

    readonly BossForest king;
    readonly Action strike;

    /// <summary>The columns in which vines grow now.</summary>
    int[] columns = [];

    /// <summary>How often the thorns of the present vines have struck.</summary>
    int strikes;

    public Vines(BossForest king)
    {
        this.king = king;
        strike = Strike;
    }

    public void Begin(int[] columns)
    {
        this.columns = columns;
        strikes = 0;
        Strike();
    }

    /// <summary>Lets the next thorn of each vine strike.</summary>
    void Strike()
    {
        strikes++;
        var row = BossForest.RootRow + Math.Max(0, strikes - RootStrikes);
        foreach (var column in columns)
            king.Grow(new Vector2Int(column, row));
        // The first vine sounds for all: they grow at the same moment, and together would be too loud.
        if (row > BossForest.RootRow)
            king.Game.Mixer.Play(
                "enemy_forestBoss_spikeVine",
                at: king.Object.Parent!.ToScene(new Vector2Int(columns[0], row).Centre)
            );
        if (strikes == StrikeOfKing)
            king.HitFloor();
        if (row < BossForest.LastRow)
            king.Call(strike, row == BossForest.RootRow ? RootSeconds : GrowSeconds);
    }
}
