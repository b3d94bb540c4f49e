using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Taps;

/// <summary>What a press begins: a hand that leads the hero, a way to a place of the window, or both.</summary>
readonly record struct Beginning(Hand? Hand, Vector2? Goal);

/// <summary>
/// Follows a finger or the mouse from the moment when it comes down, and decides what the press begins.
/// </summary>
sealed class PressJudge
{
    /// <summary>
    /// Seconds after which a mouse button that stays down leads the hero. He mustn't stand still for long.
    /// </summary>
    const float LongestClick = 0.2f;

    /// <summary>
    /// Seconds up to which a press of the mouse still counts as a click, although the hero has begun to follow the
    /// pointer.
    /// </summary>
    const float SlowestClick = 1;

    /// <summary>Seconds in which a finger that is pulled along a trail of coins has reached the second one.</summary>
    const float LongestReach = 1;

    readonly ViewHistory history = new();
    readonly PressFilter filter = new();
    Press press = new(default, default);

    public PressJudge() => Aim = new AimAssist(history);

    /// <summary>Finds the enemy for which a press is meant.</summary>
    public AimAssist Aim { get; }

    static Game Game => Game.Current;
    static InputManager Input => InputManager.Instance;

    /// <summary>Notes in each step what the player sees, and which screens need his presses.</summary>
    public void Watch()
    {
        history.Watch();
        filter.Watch();
    }

    /// <inheritdoc cref="PressFilter.EndPress" />
    public void EndPress() => filter.EndPress();

    /// <summary>Fixes the meaning of a new press.</summary>
    /// <param name="before">The way on which the last press has sent the hero.</param>
    /// <returns>Whether the hero has to leave his cell, so that earlier commands come too late.</returns>
    public bool Take(Vector2 place, Location here, ErrandWay? before)
    {
        var (ground, seen) = history.At(place, here);
        var isAtEnemy = Aim.Take(place, ground, here, before);
        press = new Press(ground, seen);
        return Aim.IsStepAside || !isAtEnemy && here.IsHeroInDanger;
    }

    /// <summary>Decides in each step what the press begins, as long as no hand leads the hero.</summary>
    /// <returns>Null as long as the press can still become several things.</returns>
    public Beginning? Judge(Touch touch, Vector2 place, Location here)
    {
        press.HasSteered |= !Input.IsResting(touch);
        return BeginsTrail(touch, place, here) ? new(new SweepingHand(), place)
            : !filter.IsForHero(touch, place, press) ? null
            : touch.Phase == TouchPhase.Began ? JudgeAtOnce(touch, place, here)
            : Leads(touch) ? JudgeHeld(touch, place, here)
            : JudgeTap(touch, here);
    }

    /// <summary>
    /// Judges a press that has just begun. A blow at an enemy that can be hurt now, and a coin under the mouse, don't
    /// wait until the press ends.
    /// </summary>
    Beginning? JudgeAtOnce(Touch touch, Vector2 place, Location here)
    {
        press.HasStruck = Aim.Foe?.ShowsChance == true;
        if (press.HasStruck)
            return new(null, place);
        if (Aim.Foe is not null || Aim.IsStepAside || HitTest.Thing(place, here) is not ItemDropCoin coin)
            return null;
        if (touch.IsMouse)
            return new(new SweepingHand(), place);
        if (Input.IsResting(touch))
            press.FirstCoin = coin;
        return null;
    }

    /// <summary>
    /// Whether the press can't become a tap any more. The hero follows the pointer as soon as that moves; a finger that
    /// moves is on the stick.
    /// </summary>
    bool Leads(Touch touch) =>
        Input.IsResting(touch)
            ? !press.IsYoungerThan(touch.IsMouse ? LongestClick : InputManager.LongestTap)
            : touch.IsMouse && Input.IsOnWorld(touch);

    Beginning? JudgeTap(Touch touch, Location here) =>
        Input.IsTap(touch) && !press.HasStruck ? new(null, Game.Canvas.FromWorld(press.PointMeant(here))) : null;

    Beginning? JudgeHeld(Touch touch, Vector2 place, Location here)
    {
        if (HitTest.Thing(place, here) is PuzzleStone stone)
        {
            if (stone.currentPosIndex.IsBeside(GameManager.Instance.player.currentPosIndex))
                return new(new PushingHand(stone), null);
            // During a fight, or after it has moved, a resting finger is on the stick.
            if (touch.IsMouse || here.IsCalm && !press.HasSteered)
                return new(new ReachingHand(stone), place);
        }
        return touch.IsMouse ? new(new PointingHand(HitTest.CellAt(Game.Canvas.ToWorld(place), here)), place) : null;
    }

    /// <summary>
    /// Whether the finger or mouse has moved straight from one coin to another, so that the hero shall fetch them all.
    /// In danger the finger stays on the stick, because the hero may have to get away.
    /// </summary>
    bool BeginsTrail(Touch touch, Vector2 place, Location here)
    {
        if (
            press.FirstCoin is null && !touch.IsMouse
            || touch.Phase != TouchPhase.Held
            || !press.IsYoungerThan(LongestReach)
            || Input.IsResting(touch)
            || HitTest.Thing(place, here) is not ItemDropCoin next
            || next == (press.FirstCoin ??= next)
        )
            return false;
        press.FirstCoin = null;
        return Input.detectionEnabled && here.IsQuiet(GameManager.Instance.player.currentPosIndex);
    }

    /// <summary>
    /// Whether the press was a click, although the hero has already followed the pointer: the mouse button went up
    /// very soon, or where it came down.
    /// </summary>
    public bool IsSlowClick(Touch touch) => press.IsYoungerThan(Input.IsResting(touch) ? SlowestClick : LongestClick);
}
