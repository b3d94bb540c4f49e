/*
 * Plays a stage as a chain of timed events: each foe and shot carries the moment of its Next
 * action, and AdvanceTo jumps Now to the earliest one and lets it happen. Act is the hero's side:
 * it looks up the next cell in Grid, sets FreeAt and lets time run until he can act again. Foes
 * call back into Hurt, PutToSleep, TryEnter and Shoot. Grid holds walls, props, stones and living
 * foes but not the hero, so code that moves something has to compare with Hero, too.
 */
namespace Velmora.Tools.Maps.Fights;

/// <summary>
/// A stage in play, by the enemies' real times, but without luck, evasion and critical hits. Nothing is drawn and
/// nothing allocated: players copy it thousands of times to look ahead.
/// </summary>
sealed class Fight
{
    const int StepTime = 300;
    const int WaitTime = 150;
    const int BumpTime = 150;
    const int AttackCooldown = 1000;
    const int Never = int.MaxValue;
    const int MostShots = 16;

    public readonly Board Board;
    public readonly byte[] Grid;
    public readonly Foe[] Foes;
    /// <summary>
    /// Only the first shotCount entries are in the air, in no particular order; what lies behind
    /// them is stale.
    /// </summary>
    readonly Shot[] shots = new Shot[MostShots];
    int shotCount;

    /// <summary>
    /// Moments on the same clock as Now: before strikeAt his blows do nothing, before openAt he
    /// can't be hurt, before awakeAt no new sleep takes hold.
    /// </summary>
    int strikeAt;
    int openAt;
    int awakeAt;
    int pushesUntil;
    int pushDirection;

    public Fight(Board board, int hearts, bool withHero = true)
    {
        Board = board;
        Grid = (byte[])board.Grid.Clone();
        Foes = [.. board.Foes.Select((thing, number) => Behaviour.Make(board, thing, number))];
        Hero = withHero ? board.Start : -1;
        Hearts = hearts;
    }

    /// <summary>Milliseconds since the enemies woke up.</summary>
    public int Now { get; private set; }

    /// <summary>The hero's cell, or -1 when nobody is here.</summary>
    public int Hero { get; private set; }

    public int Hearts { get; private set; }

    /// <summary>When the hero can act again.</summary>
    public int FreeAt { get; private set; }

    public int Pushes { get; private set; }

    /// <summary>The first place where a walker was stopped: (enemy, cell).</summary>
    public (int Foe, int Cell)? Bump { get; private set; }

    public int FoesHearts
    {
        get
        {
            var sum = 0;
            foreach (ref readonly var foe in Foes.AsSpan())
                sum += foe.Hearts;
            return sum;
        }
    }

    /// <summary>
    /// Both fights must be made from the same board: Board isn't copied, and the arrays are filled
    /// in place without being resized.
    /// </summary>
    public void CopyFrom(Fight other)
    {
        other.Grid.CopyTo(Grid, 0);
        other.Foes.CopyTo(Foes, 0);
        other.shots.AsSpan(0, other.shotCount).CopyTo(shots);
        shotCount = other.shotCount;
        (strikeAt, openAt, awakeAt) = (other.strikeAt, other.openAt, other.awakeAt);
        (pushesUntil, pushDirection) = (other.pushesUntil, other.pushDirection);
        (Now, Hero, Hearts, FreeAt, Pushes) = (other.Now, other.Hero, other.Hearts, other.FreeAt, other.Pushes);
    }

    // The hero

    /// <summary>Steps, strikes, pushes or bumps, whatever the next cell makes of it; then time passes until he is free again.</summary>
    public void Act(int direction)
    {
        if (direction == Board.None)
            FreeAt = Now + WaitTime;
        else
            StepInto(Hero + Board.Steps[direction], direction);
        // A blow or a sleep on the way can put FreeAt off, so one pass may not be enough: a step
        // at 0 is free at 300, but a spell of 1500 at 200 makes that 1700.
        while (Now < FreeAt && Hearts > 0)
            AdvanceTo(FreeAt);
    }

    void StepInto(int cell, int direction)
    {
        var there = Grid[cell];
        FreeAt = Now + StepTime;
        if (there >= Stands.Foe)
            Strike(ref Foes[there - Stands.Foe], direction);
        else if (there == Stands.Stone)
            PushStone(cell, direction);
        else if (there is Stands.Wall or Stands.Fence)
            FreeAt = Now + BumpTime;
        else
            MoveHero(cell);
    }

    void Strike(ref Foe foe, int direction)
    {
        FreeAt = Now + BumpTime;
        if (foe.IsHidden || Now < strikeAt)
            return;

        strikeAt = Now + AttackCooldown;
        foe.Hearts--;
        if (foe.IsAlive)
        {
            Behaviour.OnHit(this, ref foe, direction);
            return;
        }
        // The cell must be empty and the dead foe's shots gone before the hero moves in, and
        // FreeAt is set first because a blow on arrival may raise it.
        Grid[foe.Cell] = Stands.Nothing;
        foe.Next = Never;
        RemoveShotOf(foe.Number);
        FreeAt = Now + StepTime;
        MoveHero(foe.Cell);
    }

    void PushStone(int cell, int direction)
    {
        var to = cell + Board.Steps[direction];
        // Shots on either cell are lost even if the stone then turns out to be stuck.
        RemoveShotsOn(cell);
        RemoveShotsOn(to);
        if (Grid[to] is not (Stands.Nothing or Stands.Prop))
        {
            FreeAt = Now + BumpTime;
            return;
        }
        (Grid[cell], Grid[to]) = (Stands.Nothing, Stands.Stone);
        (pushesUntil, pushDirection) = (Now + StepTime, direction);
        Pushes++;
        MoveHero(cell);
    }

    void MoveHero(int cell)
    {
        if (Grid[cell] == Stands.Prop)
            Grid[cell] = Stands.Nothing;
        Hero = cell;
        foreach (ref var foe in Foes.AsSpan())
            if (foe.IsAlive)
                Behaviour.OnHeroMoved(this, ref foe);
        // Backwards, because RemoveShot fills the gap with the last shot. Hurt can push the hero
        // on, which runs this method again and may remove more, so the index is checked anew.
        for (var i = shotCount - 1; i >= 0; i--)
            if (i < shotCount && shots[i].Cell == cell && !shots[i].IsFirstMove)
            {
                var direction = shots[i].Direction;
                RemoveShot(i);
                Hurt(direction);
            }
    }

    /// <summary>Takes a heart, unless the last blow is too fresh, and pushes the hero away.</summary>
    public void Hurt(int direction)
    {
        if (Now < openAt)
            return;
        Hearts--;
        // Set before the push, so that a shot on the next cell can't take a second heart. A hit at
        // 1000 protects him until 1500 and keeps him from acting or striking until 1200.
        openAt = Now + 500;
        strikeAt = Now + 200;
        FreeAt = Math.Max(FreeAt, Now + 200);
        if (direction != Board.None && Grid[Hero + Board.Steps[direction]] is Stands.Nothing or Stands.Prop)
            MoveHero(Hero + Board.Steps[direction]);
    }

    /// <summary>Who sleeps already isn't put to sleep again.</summary>
    public void PutToSleep(int time)
    {
        if (Now < awakeAt)
            return;
        awakeAt = Now + time;
        FreeAt = Math.Max(FreeAt, awakeAt);
    }

    // Time

    public void AdvanceTo(int time)
    {
        while (Hearts > 0)
        {
            // Only events strictly before the given time happen; one at that very moment waits for
            // the next call, after the hero's move. On a tie the foe with the lower number goes
            // first, and foes go before shots.
            var (next, foe, shot) = (time, -1, -1);
            for (var i = 0; i < Foes.Length; i++)
                if (Foes[i].Next < next)
                    (next, foe) = (Foes[i].Next, i);
            for (var i = 0; i < shotCount; i++)
                if (shots[i].Next < next)
                    (next, shot) = (shots[i].Next, i);
            Now = next;
            // A shot is chosen only if it is earlier than the earliest foe, whose number may still
            // be set, so the shot has to be asked for first.
            if (shot >= 0)
                MoveShot(shot);
            else if (foe >= 0)
                Behaviour.GoOn(this, ref Foes[foe]);
            else
                return;
        }
    }

    public bool IsHeroNear(int cell) => Hero >= 0 && Board.AreNeighbours(cell, Hero);

    /// <summary>A walker enters its target, unless something stands there.</summary>
    public bool TryEnter(ref Foe foe)
    {
        // A foe's own cell holds its own number, so standing still ends up here and counts as a
        // success without a bump.
        if (Grid[foe.Target] != Stands.Nothing)
        {
            if (foe.Target != foe.Cell)
                Bump ??= (foe.Number, foe.Target);
            return foe.Target == foe.Cell;
        }
        Grid[foe.Cell] = Stands.Nothing;
        Grid[foe.Target] = (byte)(Stands.Foe + foe.Number);
        foe.Cell = foe.Target;
        return true;
    }

    // Shots

    public void Shoot(in Foe shooter)
    {
        if (shotCount < MostShots)
            shots[shotCount++] = new()
            {
                Shooter = shooter.Number,
                Cell = shooter.Cell,
                Direction = shooter.Facing,
                Next = Now + 90,
                IsFirstMove = true,
            };
    }

    void MoveShot(int index)
    {
        ref var shot = ref shots[index];
        var target = shot.Cell + Board.Steps[shot.Direction];
        if (target == Hero)
        {
            // Read before the removal, after which the reference may show another shot. A stone
            // just pushed against the flight shields him: pushing right (1) stops a seed flying
            // left (0).
            var direction = shot.Direction;
            var hitsStone = Now < pushesUntil && pushDirection == Board.Opposite(direction);
            RemoveShot(index);
            if (!hitsStone)
                Hurt(direction);
            return;
        }
        // A prop breaks and the seed flies on; fences and foes don't stop it, either.
        if (Grid[target] == Stands.Prop)
            Grid[target] = Stands.Nothing;
        else if (Stands.StopsShots(Grid[target]))
        {
            RemoveShot(index);
            return;
        }
        (shot.Cell, shot.IsFirstMove, shot.Next) = (target, false, Now + 150);
    }

    void RemoveShot(int index) => shots[index] = shots[--shotCount];

    void RemoveShotOf(int shooter)
    {
        for (var i = shotCount - 1; i >= 0; i--)
            if (shots[i].Shooter == shooter)
                RemoveShot(i);
    }

    void RemoveShotsOn(int cell)
    {
        for (var i = shotCount - 1; i >= 0; i--)
            if (shots[i].Cell == cell)
                RemoveShot(i);
    }
}
