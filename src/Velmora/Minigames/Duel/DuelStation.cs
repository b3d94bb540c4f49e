namespace Velmora.Minigames;

/// <summary>A duellist's half of the arena: four targets around him, and a lantern for each round.</summary>
sealed class DuelStation
{
    /// <summary>
    /// Before the targets rise, one hatch after the other rattles, so that the wait doesn't look like a fault.
    /// </summary>
    const int RattleSteps = (int)(0.25f * GameTime.StepsPerSecond);

    /// <summary>
    /// The upper hatch lies a little further back. Otherwise the duellist's head would hide the face of what rises
    /// there.
    /// </summary>
    static readonly Vector2 furtherBack = new(0, 0.25f);

    readonly ObjectMG1[] targets;
    readonly ScarecrowFireMG1[] lanterns;
    readonly Sprite mat;
    DuelSide? side;

    /// <summary>The recorded hits of this side, or those that the player has made so far.</summary>
    List<DuelHit> hits = [];
    int replayed;
    bool isLive;

    /// <param name="cell">The cell on which the duellist stands.</param>
    public DuelStation(Minigame1 arena, Vector2Int cell)
    {
        targets = Array.ConvertAll(Direction.Sides, way => arena.Grid.ThingAt<ObjectMG1>(cell + way)!);
        targets[(int)Direction.Up].Object.LocalPosition += furtherBack;
        var middle = arena.Grid.Height / 2;
        lanterns =
        [
            .. arena
                .Object.FindAllBelow<ScarecrowFireMG1>()
                .Where(scarecrow => scarecrow.currentPosIndex.y > middle == cell.y > middle)
                .OrderBy(scarecrow => scarecrow.currentPosIndex.x),
        ];
        var ground = arena.Object.AddChild("Mat");
        ground.LocalPosition = cell.Centre;
        mat = ground.Add(new Sprite("duel_mat/mat"));
        // The mat is drawn behind all four targets.
        mat.UpdateSpriteDepth(cell.y - 2);
    }

    public int Lanterns => side?.Lanterns ?? 0;
    public bool HasFinished => side is { HasFinished: true };

    /// <summary>A target that the duellist should strike now; null if there is none.</summary>
    public ObjectMG1? Wanted => Array.Find(targets, static target => target is { isShowing: true, isPositive: true });

    public string Moves => DuelHit.Write(hits);

    /// <summary>Dyes this side red, because it belongs to the rival.</summary>
    public void DyeAsRival()
    {
        ColorSwapTool.Instance.Dye(mat, "rival");
        foreach (var lantern in lanterns)
            lantern.DyeAsRival();
    }

    /// <param name="recording">The recorded hits; null for the player who fights now.</param>
    public void Begin(List<RoundInfo> rounds, string? recording)
    {
        side = new DuelSide(rounds);
        isLive = recording is null;
        hits = isLive ? new(DuelHit.Most) : DuelHit.ParseAll(recording!);
    }

    /// <summary>Returns the next recorded blow that is due. There may be several in one step.</summary>
    public bool TryReplay(int now, out ObjectMG1 target, out Direction towards)
    {
        var isDue = !isLive && replayed < hits.Count && hits[replayed].Step <= now;
        towards = isDue ? hits[replayed++].Towards : default;
        target = targets[(int)towards];
        return isDue;
    }

    public void RaiseTargets(int now)
    {
        if (side is not { HasFinished: false })
            return;
        var left = side.RisesAt - now;
        if (left > 0 && left % RattleSteps == 0)
            targets[left / RattleSteps % targets.Length].Rattle(left / RattleSteps);
        if (left != 0)
            return;
        foreach (var towards in Direction.Sides)
            targets[(int)towards].Show(side.Round.positives.Contains(towards));
        targets[0].Game.Mixer.Play("misc_townGate_open", at: targets[0].Object.Position, pitch: 1.2f);
    }

    public void HideTargets()
    {
        foreach (var target in targets)
            target.Hide();
    }

    public Blow Strike(Direction towards, int now)
    {
        if (side is null)
            return Blow.Nothing;
        var won = side.Lanterns;
        var blow = side.Strike(towards, now);
        if (isLive && blow != Blow.Nothing)
            hits.Add(new(now, towards));
        if (side.Lanterns > won)
        {
            lanterns[won].TurnOn();
            HideTargets();
        }
        return blow;
    }
}
