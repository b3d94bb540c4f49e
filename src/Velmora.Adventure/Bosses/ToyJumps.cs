using Velmora.Enemies;

namespace Velmora.Bosses;

/// <summary>
/// The Wind-up Lord's jumps onto the hero. Marks show where he lands. There he fires to all four sides, and pushes the
/// hero away.
/// </summary>
sealed class ToyJumps(BossToy lord)
{
    const float Height = 2;

    /// <summary>The height of a jump down the screen, which would look flat at the usual height.</summary>
    const float HeightDown = 2.5f;

    /// <summary>Time from a landing until the lord crouches for the next jump.</summary>
    const float PauseSeconds = 0.5f;

    /// <summary>Time in which a landing squashes the lord, and as much again until he has his usual shape.</summary>
    const float SquashSeconds = 0.2f;

    /// <summary>How long the lord crouches before a jump that only takes him off the hero.</summary>
    const float ShortCrouchSeconds = 0.2f;

    /// <summary>How long a jump takes that only takes the lord off the hero.</summary>
    const float ShortJumpSeconds = 0.6f;

    /// <summary>The lord's shape before a jump, and for a moment after it.</summary>
    static readonly Vector2 crouchedShape = new(1.3f, 0.7f);

    LandingMarks marks = null!;

    /// <summary>The direction of the last jump.</summary>
    Direction lastWay;

    public bool IsInAir { get; private set; }

    /// <summary>The cell on which the present jump ends.</summary>
    public Vector2Int Target { get; private set; }

    static Player Hero => GameManager.Instance.player;

    TileGrid Grid => lord.Grid;

    public void Prepare() => marks = lord.Object.Parent!.AddChild("Landing").Add<LandingMarks>();

    /// <param name="crouchSeconds">How long the lord crouches before the jump.</param>
    public IEnumerator<Wait> JumpOntoHero(float crouchSeconds, string crouchSound)
    {
        yield return Wait.Seconds(PauseSeconds);
        Crouch(crouchSeconds);
        lord.Say(crouchSound);
        yield return Wait.Seconds(crouchSeconds);

        lord.FreeCells();
        JumpTo(Hero.currentPosIndex, lord.jumpTime);
        marks.Show(Target, lord.jumpTime);
        yield return Wait.Seconds(lord.jumpTime);
        marks.Hide();
        Land();
        Shoot();
        PushAway();
        yield return Wait.EndOfFrame;

        // The lord can't stay on a hero who couldn't be pushed away, or who has run below him meanwhile.
        while (Grid.IsPlayer(lord.currentPosIndex) && CellBeside() is { } beside)
        {
            lord.Say("jump_pre");
            Crouch(ShortCrouchSeconds);
            yield return Wait.Seconds(ShortCrouchSeconds);
            lord.TurnTo(beside);
            JumpTo(beside, ShortJumpSeconds);
            yield return Wait.Seconds(ShortJumpSeconds);
            Land();
            PushAway(isSeen: false);
        }
        Grid.PutObjectOnPosition(lord.currentPosIndex, TileCodes.BOSS, lord.Object);
    }

    /// <summary>Takes the marks away, because the lord will never land.</summary>
    public void CallOff()
    {
        if (IsInAir)
            marks.Hide();
    }

    void Crouch(float seconds) => lord.body.ScaleTo(crouchedShape, seconds);

    void JumpTo(Vector2Int cell, float seconds)
    {
        Target = cell;
        IsInAir = true;
        lord.Say("jump");
        lord.Play("Jump");
        lord.UpdateDepth(Enemy.RowInAir);
        lord.body.ScaleTo(new Vector2(0.8f, 1.2f), 0.1f);
        var height = cell.y > lord.currentPosIndex.y ? HeightDown : Height;
        var rise = lord.body.MoveLocalYTo(height, seconds / 2).Ease(Ease.OutExpo);
        lord.body.MoveLocalYTo(0, seconds / 2).Ease(Ease.InQuad).After(rise);
        lord.Object.MoveLocalTo(cell.Centre, seconds).Ease(Ease.Linear);
    }

    void Land()
    {
        IsInAir = false;
        lastWay = lord.currentPosIndex.DirectionTo(Target);
        lord.Set(Target);
        lord.Say("step");
        lord.Play("Fall");
        var squash = lord.body.ScaleTo(crouchedShape, SquashSeconds);
        lord.body.ScaleTo(1, SquashSeconds).After(squash);
    }

    void Shoot()
    {
        foreach (var side in Direction.Sides)
            Projectile.Take(lord.Shot, lord).Fly(side, distanceToAppear: side.IsHorizontal() ? 0.5f : 0.3f);
    }

    /// <summary>Pushes the hero on in the direction of the jump or, against a wall, to any free side.</summary>
    /// <param name="isSeen">Marks have shown where the lord lands. Without them the landing hurts nobody.</param>
    void PushAway(bool isSeen = true)
    {
        var here = lord.currentPosIndex;
        if (!Grid.IsPlayer(here))
        {
            lord.Crush(here);
            return;
        }
        var push = lastWay;
        if (!lord.IsFree(here + push) && CellBeside() is { } free)
        {
            Grid.ThingAt<Enemy>(free)?.Die();
            push = here.DirectionTo(free);
        }
        if (isSeen)
            Hero.GiveWay(push.ToVector2(), lord.PushOrigin);
        else
            Hero.KnockbackAndStun(push.ToVector2());
    }

    /// <summary>
    /// Finds the first free cell beside the lord's own; when all four are taken, one a little further away.
    /// </summary>
    Vector2Int? CellBeside()
    {
        foreach (var side in Direction.Sides)
            if (lord.CanBeFreed(lord.currentPosIndex + side))
                return lord.currentPosIndex + side;
        return Grid.GetNeighborhoodEmptyTiles(lord.currentPosIndex, distance: 3) is [var near, ..] ? near : null;
    }
}
