using Velmora.Props;

namespace Velmora.Taps;

/// <summary>What a press begins: a hand that leads the hero, a way to a place of the window, or both.</summary>
readonly record struct Beginning(Hand? Hand, Vector2? Goal);

/// <summary>Follows a finger or the mouse from the moment when it comes down, and says what that begins.</summary>
sealed class PressJudge
{
    /// <summary>A mouse that stays down longer leads the hero: he mustn't stand there for long.</summary>
    const float LongestClick = 0.2f;

    /// <summary>
    /// Until then the hero follows the pointer already, but whoever lets go without having moved it has only told him where to go.
    /// </summary>
    const float SlowestClick = 1;

    /// <summary>Whoever pulls a finger along a trail of coins has reached the second one by then.</summary>
    const float LongestReach = 1;

    readonly ViewHistory history = new();
    readonly PressFilter filter = new();
    Press press = new(default, default);

    public PressJudge() => Aim = new AimAssist(history);

    /// <summary>Whom the press is meant for in a fight.</summary>
    public AimAssist Aim { get; }

    static Game Game => Game.Current;
    static InputManager Input => InputManager.Instance;

    /// <summary>In each step.</summary>
    public void Watch()
    {
        history.Watch();
        filter.Watch();
    }

    /// <summary>A finger comes down.</summary>
    /// <param name="before">Where the last press has led him.</param>
    /// <returns>Whether he has to get away from where he stands: then whatever he was told before comes too late.</returns>
    public bool Take(Vector2 place, Location here, ErrandWay? before)
    {
        var (ground, seen) = history.At(place, here);
        var isAtEnemy = Aim.Take(place, ground, here, before);
        press = new Press(ground, seen);
        return Aim.IsStepAside || !isAtEnemy && here.IsHeroInDanger;
    }

    /// <summary>In each step, as long as no hand leads him.</summary>
    /// <returns>Null as long as the press may still become anything.</returns>
    public Beginning? Judge(Touch touch, Vector2 place, Location here)
    {
        press.HasSteered |= !Input.IsResting(touch);
        return BeginsTrail(touch, place, here) ? new(new SweepingHand(), place)
            : !filter.IsForHero(touch, place, press) ? null
            : touch.Phase == TouchPhase.Began ? JudgeAtOnce(touch, place, here)
            : press.IsYoungerThan(touch.IsMouse ? LongestClick : InputManager.LongestTap) ? JudgeTap(touch, here)
            : Input.IsResting(touch) ? JudgeHeld(touch, place, here)
            : null;
    }

    /// <summary>A golden frame, and a coin under the mouse, don't wait for the finger to go up.</summary>
    Beginning? JudgeAtOnce(Touch touch, Vector2 place, Location here)
    {
        press.HasStruck = Aim.Foe is { ShowsChance: true };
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

    Beginning? JudgeTap(Touch touch, Location here) =>
        Input.IsTap(touch) && !press.HasStruck
            ? new(null, Game.Canvas.FromWorld(press.PointMeant(Aim.IsStepAside, here)))
            : null;

    Beginning? JudgeHeld(Touch touch, Vector2 place, Location here)
    {
        if (HitTest.Thing(place, here) is PuzzleStone stone)
        {
            if (stone.currentPosIndex.IsBeside(GameManager.Instance.player.currentPosIndex))
                return new(new PushingHand(stone), null);
            // In a fight, and once it has been pulled, a finger that rests is a stick.
            if (touch.IsMouse || here.IsCalm && !press.HasSteered)
                return new(new ReachingHand(stone), place);
        }
        return touch.IsMouse ? new(new PointingHand(HitTest.CellAt(Game.Canvas.ToWorld(place), here)), place) : null;
    }

    /// <summary>
    /// A finger has come straight from one coin to another, or the mouse, wherever it came down. Whoever may have to get out of
    /// harm's way keeps his stick.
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

    /// <summary>The mouse goes up where it came down, though the hero has followed it already.</summary>
    public bool IsSlowClick(Touch touch) => Input.IsResting(touch) && press.IsYoungerThan(SlowestClick);
}
