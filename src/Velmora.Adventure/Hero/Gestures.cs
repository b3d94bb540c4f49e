namespace Velmora.Hero;

/// <summary>What his body does while he stays on his cell. It always comes back to rest.</summary>
sealed class Gestures(SceneObject body)
{
    /// <summary>Seen from above, a way downwards has to be longer to look the same.</summary>
    const float DownwardsLonger = 1.75f;
    const float LungeReach = 0.4f;
    const float LungeDownReach = 1;

    /// <summary>Further up he would hide whom he strikes.</summary>
    const float LungeUpReach = 0.12f;
    const float CleaveReach = 0.5f;

    /// <summary>So long a sword's blow is seen to stand still. The game's clocks go on.</summary>
    public const float StillSeconds = 0.08f;

    /// <summary>Further back he would seem to step away from whom he is told to strike.</summary>
    const float DrawnBack = 0.1f;
    const float DrawnTight = 0.18f;
    const float DrawSeconds = 0.12f;
    const float RecoilReach = 0.25f;
    const float RockHeight = 2f / Frame.ArtPixels;
    const float LeanDegrees = 14;
    const float SettleSeconds = 0.2f;
    const float StirDegrees = 12;
    const float StirHeight = 0.15f;
    const float StirSeconds = 0.08f;

    /// <summary>From the last blow until he lies there.</summary>
    public const float FallSeconds = 0.34f;
    const float ThrownHeight = 0.6f;

    /// <summary>On his back his middle is over his cell's, so his feet are so far before it, and so high.</summary>
    static readonly Vector2 lyingFeet = new(0.45f, 0.3f);

    /// <summary>Each press is seen that comes before he can strike: he starts up, and crouches again.</summary>
    static readonly Vector2 drawnUp = new(0.88f, 1.14f);

    /// <summary>Below somebody he makes himself small.</summary>
    static readonly Vector2 crouched = new(1.08f, 0.82f);

    /// <summary>Where he rests: on a chair it is higher than on the ground.</summary>
    Vector2 seat;

    /// <summary>As he rests.</summary>
    Vector2 stature = Vector2.One;

    /// <summary>He has drawn back for a blow to that side; None when he hasn't.</summary>
    public Direction Drawn { get; private set; } = Direction.None;

    /// <summary>Whatever it was doing ends.</summary>
    public SceneObject Rest()
    {
        body.KillTweens();
        (body.LocalPosition, body.LocalScale, body.LocalRotation) = (seat, stature, 0);
        Drawn = Direction.None;
        return body;
    }

    /// <summary>Onto a seat, or back to the ground.</summary>
    /// <param name="isLow">He would hide whoever stands above him.</param>
    public void Settle(Vector2 place, bool isLow)
    {
        var size = isLow ? crouched : Vector2.One;
        if (place == seat && size == stature)
            return;
        (seat, stature) = (place, size);
        body.KillTweens();
        body.MoveLocalTo(seat, SettleSeconds);
        body.ScaleTo(stature, SettleSeconds);
        body.LocalRotation = 0;
    }

    /// <summary>Thrown onto his back.</summary>
    /// <param name="way">Where he looked: 1 is right.</param>
    public void Fall(float way)
    {
        Rest();
        var (up, down, feet) = (FallSeconds * 0.45f, FallSeconds * 0.55f, lyingFeet * new Vector2(way, 1));
        body.MoveLocalTo(seat + feet / 2 + new Vector2(0, ThrownHeight), up);
        body.MoveLocalTo(seat + feet, down).Ease(Ease.InQuad).Delay(up);
        body.TurnTo(way * 90, FallSeconds).Ease(Ease.InOutQuad);
    }

    /// <summary>Rests soon, while he walks on.</summary>
    public void ComeBack()
    {
        // What draws him back may only be about to begin.
        var isAtRest = !HasDrawnBack && body.LocalPosition == seat;
        Drawn = Direction.None;
        if (isAtRest)
            return;
        body.KillTweens();
        body.MoveLocalTo(seat, 0.1f);
        body.LocalScale = stature;
    }

    /// <summary>Against something that doesn't give way.</summary>
    public void Bump(Direction towards) => Lean(towards, 0.4f, Ease.OutBack);

    /// <summary>Against a stone.</summary>
    public void Strain(Direction towards) => Lean(towards, 0.25f, Ease.OutQuad);

    /// <summary>Something gives way at once.</summary>
    public void Nudge(Direction towards) =>
        Rest().MoveLocalTo(Way(towards, 0.2f), 0.1f).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo, 2);

    /// <summary>Up to a lid.</summary>
    public void ReachUp() => Rest().MoveLocalYTo(0.2f, 0.1f).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo, 2);

    /// <summary>Quickly, then tighter and tighter until he can strike: everybody sees that a blow is coming.</summary>
    /// <param name="delay">So long the last blow still moves him.</param>
    /// <returns>False when he has done so before.</returns>
    public bool DrawBack(Direction towards, float seconds, float delay)
    {
        if (Drawn == towards)
            return false;
        Drawn = towards;
        var way = -towards.ToVector2();
        if (delay == 0)
            body.LocalScale = drawnUp;
        body.MoveLocalTo(seat + way * DrawnBack, DrawSeconds).Ease(Ease.OutBack).Delay(delay);
        body.ScaleTo(new Vector2(1.14f, 0.82f), DrawSeconds).Ease(Ease.InQuad).Delay(delay);
        delay += DrawSeconds;
        if (seconds > delay)
            body.MoveLocalTo(seat + way * DrawnTight, seconds - delay).Ease(Ease.InQuad).Delay(delay);
        return true;
    }

    public bool HasDrawnBack => Drawn != Direction.None;

    /// <returns>Whether he had drawn back.</returns>
    public bool Relax()
    {
        if (Drawn == Direction.None)
            return false;
        ComeBack();
        return true;
    }

    /// <summary>Into a blow, and back.</summary>
    public void Lunge(Direction towards, float seconds)
    {
        var reach = ReachOf(towards);
        Rest().ScaleTo(new Vector2(1.1f, 0.925f), seconds / 2).Ease(Ease.OutBack).Repeat(Loop.Yoyo, 2);
        body.MoveLocalTo(towards.ToVector2() * reach, seconds / 2).Ease(Ease.OutBack);
        body.MoveLocalTo(seat, seconds / 2).Delay(seconds / 2);
    }

    static float ReachOf(Direction towards) =>
        towards switch
        {
            Direction.Down => LungeDownReach,
            Direction.Up => LungeUpReach,
            _ => LungeReach,
        };

    /// <summary>A sword's blow: at once he is as far as he reaches, and stays there for a moment.</summary>
    /// <param name="isStepping">He goes on over the beaten: his step catches up with him.</param>
    public void Cleave(Direction towards, float seconds, bool isStepping)
    {
        var reach = towards == Direction.Up && !isStepping ? LungeUpReach : CleaveReach;
        Rest().LocalPosition = seat + towards.ToVector2() * reach;
        body.LocalScale = new Vector2(1.18f, 0.88f);
        body.ScaleTo(stature, seconds - StillSeconds).Delay(StillSeconds);
        if (isStepping)
            body.MoveLocalTo(seat, StillSeconds).Ease(Ease.Linear);
        else
            body.MoveLocalTo(seat, seconds - StillSeconds).Delay(StillSeconds);
    }

    /// <summary>A blow that glances off throws him back.</summary>
    public void Recoil(Direction towards, float seconds)
    {
        Rest().MoveLocalTo(Way(towards, LungeReach), seconds / 4).Ease(Ease.OutQuad);
        body.MoveLocalTo(Way(towards, -RecoilReach), seconds / 2).Ease(Ease.OutQuad).Delay(seconds / 4);
        body.MoveLocalTo(seat, seconds / 2).Delay(seconds * 3 / 4);
    }

    /// <summary>Squeezed by a blow.</summary>
    public void Shrink()
    {
        Rest().ScaleTo(new Vector2(0.8f, 1.1f), 0.1f).Ease(Ease.OutBack);
        body.ScaleTo(stature, 0.1f).Ease(Ease.OutBack).Delay(0.1f);
    }

    /// <summary>Whoever calls him in his sleep sees that he has heard it.</summary>
    public void Stir(Direction towards)
    {
        Rest().TurnTo(towards == Direction.Left ? StirDegrees : -StirDegrees, StirSeconds).Repeat(Loop.Yoyo, 2);
        body.MoveLocalYTo(seat.Y + StirHeight, StirSeconds).Repeat(Loop.Yoyo, 2);
    }

    /// <summary>To one side, and to the other.</summary>
    public void ShakeHead()
    {
        Rest().TurnTo(StirDegrees, StirSeconds).Repeat(Loop.Yoyo, 2);
        body.TurnTo(-StirDegrees, StirSeconds).Repeat(Loop.Yoyo, 2).Delay(2 * StirSeconds);
    }

    /// <summary>With anger.</summary>
    public void Swell() => Rest().ScaleTo(1.1f, 0.2f).Repeat(Loop.Yoyo, 2);

    /// <summary>A push finds no room behind him.</summary>
    public void Stagger(Vector2 way) => body.MoveLocalTo(way * 0.35f, 0.15f).Repeat(Loop.Yoyo, 2);

    /// <summary>The same, but something quick pushes him from below.</summary>
    public void Jolt(Vector2 way) => Rest().MoveLocalTo(way * 0.35f, 0.08f).Repeat(Loop.Yoyo, 2);

    /// <summary>On rails, until he rests.</summary>
    public void Rock(float seconds) => Rest().MoveLocalYTo(RockHeight, seconds).Ease(Ease.Linear).Repeat(Loop.Yoyo);

    /// <summary>Out of a bend that comes when the cell is almost passed.</summary>
    public void LeanInto(Direction towards, float seconds)
    {
        var way = towards.ToVector2();
        body.TurnTo((way.Y - way.X) * LeanDegrees, seconds / 2)
            .Ease(Ease.Linear)
            .Repeat(Loop.Yoyo, 2)
            .Delay(seconds / 2);
    }

    void Lean(Direction towards, float reach, Ease ease)
    {
        Rest().MoveLocalTo(seat + Way(towards, reach), 0.1f).Ease(ease);
        body.MoveLocalTo(seat, 0.1f).Delay(0.1f);
    }

    static Vector2 Way(Direction towards, float reach) =>
        towards.ToVector2() * reach * (towards == Direction.Down ? DownwardsLonger : 1);
}
