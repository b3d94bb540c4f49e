namespace Velmora.Hero;

/// <summary>
/// Movements of the hero's body while he stays on his cell. The body always returns to its resting place.
/// </summary>
sealed class Gestures(SceneObject body)
{
    /// <summary>
    /// Movements downwards are longer by this factor: seen from above, they would look shorter otherwise.
    /// </summary>
    const float DownwardsLonger = 1.75f;

    /// <summary>How far the hero lunges to a side, in cells.</summary>
    const float LungeReach = 0.4f;
    const float LungeDownReach = 1;

    /// <summary>How far the hero lunges upwards. Further up he would hide the enemy that he strikes.</summary>
    const float LungeUpReach = 0.12f;

    /// <summary>How far the hero goes with his sword's blow, in cells.</summary>
    const float CleaveReach = 0.5f;

    /// <summary>Seconds for which a sword's blow seems to stand still. The game itself goes on.</summary>
    public const float StillSeconds = 0.08f;

    /// <summary>
    /// How far the hero draws back at once for his next blow, in cells. Further back he would seem to step away from
    /// his enemy.
    /// </summary>
    const float DrawnBack = 0.1f;

    /// <summary>How far the hero has drawn back when he can strike, in cells.</summary>
    const float DrawnTight = 0.18f;
    const float DrawSeconds = 0.12f;
    const float LeapHeight = 0.4f;
    const float LeapSeconds = 0.13f;
    const float RecoilReach = 0.25f;
    const float RockHeight = 2f / Frame.ArtPixels;
    const float SettleSeconds = 0.2f;
    const float StirDegrees = 12;
    const float StirHeight = 0.15f;
    const float StirSeconds = 0.08f;

    /// <summary>Seconds from the last hit until the hero lies on the ground.</summary>
    public const float FallSeconds = 0.34f;

    /// <summary>How high the last hit throws the hero, in cells.</summary>
    const float ThrownHeight = 0.6f;

    /// <summary>The place of the hero's feet when he lies on his back, so that his middle is over his cell.</summary>
    static readonly Vector2 lyingFeet = new(0.6f, 0.3f);

    /// <summary>The place of the hero's feet when he lies on the back of his mount, above its face.</summary>
    static readonly Vector2 lyingFeetOnMount = new(0.95f, 0.85f);

    /// <summary>The middle of a hero who lies on the ground, into which he vanishes.</summary>
    static readonly Vector2 lyingMiddle = new(0, 0.3f);

    /// <summary>How far the shadow of a lying hero reaches out below him, in cells.</summary>
    static readonly Vector2 belowLying = new(0, -0.12f);

    /// <summary>The shadow of a lying hero is longer by this factor.</summary>
    static readonly Vector2 lyingShadow = new(1.5f, 1);

    /// <summary>
    /// The hero's shape for a moment after a press that comes before he can strike. He starts up, and crouches again,
    /// so that the player sees that the press was noticed.
    /// </summary>
    static readonly Vector2 drawnUp = new(0.88f, 1.14f);

    /// <summary>The hero's shape when he crouches below somebody.</summary>
    static readonly Vector2 crouchedShape = new(1.08f, 0.82f);

    /// <summary>The body's resting place, which is higher on a chair than on the ground.</summary>
    Vector2 restingPlace;

    /// <summary>The body's shape at rest.</summary>
    Vector2 shapeAtRest = Vector2.One;

    /// <summary>
    /// The ground below the body, with its shadow and the hero's mount. It goes with the body, but stays level when he
    /// falls.
    /// </summary>
    public SceneObject Ground { get; } = body.AddChild("Ground");

    /// <summary>The direction of the blow for which the hero has drawn back; None if he hasn't.</summary>
    public Direction Drawn { get; private set; } = Direction.None;

    /// <summary>Ends all movements, and puts the body back to its resting place.</summary>
    public SceneObject Rest()
    {
        body.KillTweens();
        body.LocalPosition = restingPlace;
        body.LocalScale = shapeAtRest;
        body.LocalRotation = 0;
        Ground.LocalPosition = Vector2.Zero;
        Ground.LocalRotation = 0;
        Ground.LocalScale = Vector2.One;
        Drawn = Direction.None;
        return body;
    }

    /// <summary>Moves the body onto a seat, or back to the ground.</summary>
    /// <param name="isLow">Whether the hero crouches, because he would hide somebody above him.</param>
    public void Settle(Vector2 place, bool isLow)
    {
        var size = isLow ? crouchedShape : Vector2.One;
        if (place == restingPlace && size == shapeAtRest)
            return;
        restingPlace = place;
        shapeAtRest = size;
        body.KillTweens();
        body.MoveLocalTo(restingPlace, SettleSeconds);
        body.ScaleTo(shapeAtRest, SettleSeconds);
        body.LocalRotation = 0;
    }

    /// <summary>Throws the hero onto his back.</summary>
    /// <param name="way">The side to which the hero looks: 1 is right.</param>
    /// <param name="isRiding">Whether the hero falls onto his mount, which stays where it is.</param>
    public void Fall(float way, bool isRiding)
    {
        Rest();
        var feet = (isRiding ? lyingFeetOnMount : lyingFeet) * new Vector2(way, 1);
        var rise = body.MoveLocalTo(restingPlace + feet / 2 + new Vector2(0, ThrownHeight), FallSeconds * 0.45f);
        body.MoveLocalTo(restingPlace + feet, FallSeconds * 0.55f).Ease(Ease.InQuad).After(rise);
        body.TurnTo(way * 90, FallSeconds).Ease(Ease.InOutQuad);
        body.Game.Tweens.Value(body, 0, 1, FallSeconds, isRiding ? _ => KeepGround(restingPlace) : LayGround);
    }

    /// <summary>Lets the lying hero shrink to nothing, on the spot and not towards his feet.</summary>
    public void Vanish(float seconds, float delay)
    {
        body.ScaleTo(0, seconds).Ease(Ease.InBack).Delay(delay);
        body.MoveLocalTo(restingPlace + lyingMiddle, seconds).Ease(Ease.InBack).Delay(delay);
    }

    /// <summary>Spreads the shadow below a hero who falls to the ground.</summary>
    /// <param name="fallen">0 while the hero stands, 1 when he lies.</param>
    void LayGround(float fallen)
    {
        KeepGround(restingPlace + belowLying * fallen);
        Ground.LocalScale = Vector2.Lerp(Vector2.One, lyingShadow, fallen);
    }

    /// <summary>Keeps the ground level and on its place, however the body flies and turns.</summary>
    void KeepGround(Vector2 place)
    {
        var turn = Matrix3x2.CreateRotation(float.DegreesToRadians(-body.LocalRotation));
        Ground.LocalPosition = Vector2.Transform(place - body.LocalPosition, turn);
        Ground.LocalRotation = -body.LocalRotation;
    }

    /// <summary>Returns the body to its resting place while the hero walks on.</summary>
    public void ComeBack()
    {
        // The hero may have drawn back although his body hasn't moved yet.
        var isAtRest = !HasDrawnBack && body.LocalPosition == restingPlace;
        Drawn = Direction.None;
        if (isAtRest)
            return;
        body.KillTweens();
        body.MoveLocalTo(restingPlace, 0.1f);
        body.LocalScale = shapeAtRest;
        body.LocalRotation = 0;
    }

    /// <summary>Bumps into something that doesn't give way.</summary>
    public void Bump(Direction towards) => Lean(towards, 0.4f, Ease.OutBack);

    /// <summary>Leans against a stone.</summary>
    public void Strain(Direction towards) => Lean(towards, 0.25f, Ease.OutQuad);

    /// <summary>Pushes something that gives way at once.</summary>
    public void Nudge(Direction towards) =>
        Rest().MoveLocalTo(Way(towards, 0.2f), 0.1f).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo, 2);

    /// <summary>Reaches up to the lid of a chest.</summary>
    public void ReachUp() => Rest().MoveLocalYTo(0.2f, 0.1f).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo, 2);

    /// <summary>Leaps for something overhead, and stretches on the way.</summary>
    public void Leap()
    {
        Rest().MoveLocalYTo(restingPlace.Y + LeapHeight, LeapSeconds).Ease(Ease.OutQuad).Repeat(Loop.Yoyo, 2);
        body.ScaleTo(new Vector2(0.9f, 1.12f), LeapSeconds).Ease(Ease.OutQuad).Repeat(Loop.Yoyo, 2);
    }

    /// <summary>
    /// Draws back quickly, and then further and further until the hero can strike, so that the player sees the blow
    /// coming.
    /// </summary>
    /// <param name="delay">Seconds for which the last blow still moves the body.</param>
    /// <returns>False if the hero has drawn back for that already.</returns>
    public bool DrawBack(Direction towards, float seconds, float delay)
    {
        if (Drawn == towards)
            return false;
        Drawn = towards;
        var way = -towards.ToVector2();
        if (delay == 0)
            body.LocalScale = drawnUp;
        body.MoveLocalTo(restingPlace + way * DrawnBack, DrawSeconds).Ease(Ease.OutBack).Delay(delay);
        body.ScaleTo(new Vector2(1.14f, 0.82f), DrawSeconds).Ease(Ease.InQuad).Delay(delay);
        delay += DrawSeconds;
        if (seconds > delay)
            body.MoveLocalTo(restingPlace + way * DrawnTight, seconds - delay).Ease(Ease.InQuad).Delay(delay);
        return true;
    }

    public bool HasDrawnBack => Drawn != Direction.None;

    /// <returns>Whether the hero had drawn back.</returns>
    public bool Relax()
    {
        if (Drawn == Direction.None)
            return false;
        ComeBack();
        return true;
    }

    /// <summary>Moves the body into a blow, and back.</summary>
    public void Lunge(Direction towards, float seconds)
    {
        var reach = ReachOf(towards);
        Rest().ScaleTo(new Vector2(1.1f, 0.925f), seconds / 2).Ease(Ease.OutBack).Repeat(Loop.Yoyo, 2);
        var lunge = body.MoveLocalTo(towards.ToVector2() * reach, seconds / 2).Ease(Ease.OutBack);
        body.MoveLocalTo(restingPlace, seconds / 2).After(lunge);
    }

    static float ReachOf(Direction towards) =>
        towards switch
        {
            Direction.Down => LungeDownReach,
            Direction.Up => LungeUpReach,
            _ => LungeReach,
        };

    /// <summary>
    /// Moves the body with a sword's blow: it is at its furthest point at once, and stays there for a moment.
    /// </summary>
    /// <param name="isStepping">
    /// Whether the hero goes on over the beaten enemy, so that his step catches up with his body.
    /// </param>
    public void Cleave(Direction towards, float seconds, bool isStepping)
    {
        var reach = towards == Direction.Up && !isStepping ? LungeUpReach : CleaveReach;
        Rest().LocalPosition = restingPlace + towards.ToVector2() * reach;
        body.LocalScale = new Vector2(1.18f, 0.88f);
        body.ScaleTo(shapeAtRest, seconds - StillSeconds).Delay(StillSeconds);
        if (isStepping)
            body.MoveLocalTo(restingPlace, StillSeconds).Ease(Ease.Linear);
        else
            body.MoveLocalTo(restingPlace, seconds - StillSeconds).Delay(StillSeconds);
    }

    /// <summary>Throws the body back after a blow that glances off.</summary>
    public void Recoil(Direction towards, float seconds)
    {
        var lunge = Rest().MoveLocalTo(Way(towards, LungeReach), seconds / 4).Ease(Ease.OutQuad);
        var recoil = body.MoveLocalTo(Way(towards, -RecoilReach), seconds / 2).Ease(Ease.OutQuad).After(lunge);
        body.MoveLocalTo(restingPlace, seconds / 2).After(recoil);
    }

    /// <summary>Squeezes the body after a hit.</summary>
    public void Shrink()
    {
        var squeeze = Rest().ScaleTo(new Vector2(0.8f, 1.1f), 0.1f).Ease(Ease.OutBack);
        body.ScaleTo(shapeAtRest, 0.1f).Ease(Ease.OutBack).After(squeeze);
    }

    /// <summary>Moves the sleeping hero a little, to show that he has heard the player's press.</summary>
    public void Stir(Direction towards)
    {
        Rest().TurnTo(towards == Direction.Left ? StirDegrees : -StirDegrees, StirSeconds).Repeat(Loop.Yoyo, 2);
        body.MoveLocalYTo(restingPlace.Y + StirHeight, StirSeconds).Repeat(Loop.Yoyo, 2);
    }

    public void ShakeHead()
    {
        var left = Rest().TurnTo(StirDegrees, StirSeconds).Repeat(Loop.Yoyo, 2);
        body.TurnTo(-StirDegrees, StirSeconds).Repeat(Loop.Yoyo, 2).After(left);
    }

    /// <summary>Makes the body swell with anger.</summary>
    public void Swell() => Rest().ScaleTo(1.1f, 0.2f).Repeat(Loop.Yoyo, 2);

    /// <summary>Pushes the body a little, because there is no room behind the hero.</summary>
    public void Stagger(Vector2 way) => body.MoveLocalTo(way * 0.35f, 0.15f).Repeat(Loop.Yoyo, 2);

    /// <summary>
    /// Pushes the body quickly and a little, because a moving floor has no room to carry the hero on.
    /// </summary>
    public void Jolt(Vector2 way) => Rest().MoveLocalTo(way * 0.35f, 0.08f).Repeat(Loop.Yoyo, 2);

    /// <summary>Rocks the body during a ride on rails, until <see cref="Rest"/> is called.</summary>
    public void Rock(float seconds) => Rest().MoveLocalYTo(RockHeight, seconds).Ease(Ease.Linear).Repeat(Loop.Yoyo);

    void Lean(Direction towards, float reach, Ease ease)
    {
        var lean = Rest().MoveLocalTo(restingPlace + Way(towards, reach), 0.1f).Ease(ease);
        body.MoveLocalTo(restingPlace, 0.1f).After(lean);
    }

    static Vector2 Way(Direction towards, float reach) =>
        towards.ToVector2() * reach * (towards == Direction.Down ? DownwardsLonger : 1);
}
