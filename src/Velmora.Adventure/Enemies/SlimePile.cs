namespace Velmora.Enemies;

/// <summary>
/// The pictures of slimes that stand on each other's heads. Each slime moves a little later than the one below it. The
/// topmost slime wears a saucepan.
/// </summary>
sealed class SlimePile : Component
{
    /// <summary>Distance from one slime's feet to the next slime's.</summary>
    const float StoreyHeight = 0.6f;

    /// <summary>Distance from a slime's feet to the saucepan on its head.</summary>
    const float BrowHeight = 0.62f;
    const float PanHeight = 0.38f;

    /// <summary>How much later each slime moves than the one below it.</summary>
    const float LagSeconds = 0.06f;
    const float SwaySeconds = 0.7f;
    const float SettleSeconds = 0.3f;
    const float FadeSeconds = 0.3f;

    /// <summary>
    /// How far the second slime stands out of line while the tower sways, in tiles. Above it, that distance grows with
    /// the square of the height.
    /// </summary>
    const float Sway = 0.02f;

    /// <summary>
    /// How far the second slime stands out of line while the tower leans, to hop or to fall, in tiles.
    /// </summary>
    const float Lean = 0.1f;

    /// <summary>A tower that leans up or down is bent less, because the same distance looks longer there.</summary>
    const float Foreshortening = 0.2f;

    /// <summary>Thickness of a slime that lies under another one.</summary>
    const float Thickness = 0.5f;

    /// <summary>
    /// The middle of a slime that lies on its side: its distance from the slime's feet, and its height above the
    /// ground.
    /// </summary>
    static readonly Vector2 halfASlime = new(0.4f, 0.3f);

    /// <summary>A movement up above the goal, then down onto it.</summary>
    static readonly Curve leap = new((0, 0), (0.6f, 1.3f), (1, 1));

    readonly List<Animator> slimes = [];
    readonly List<Particles> stars = [];
    Sprite pan = null!;

    /// <summary>The direction in which the slimes have fallen.</summary>
    Direction fallWay = Direction.None;

    /// <summary>How many slimes are left.</summary>
    public int Count { get; private set; }

    /// <summary>
    /// Height of signs over the tower: above the saucepan, or above the lowest slime while the slimes lie.
    /// </summary>
    public float Height => (fallWay == Direction.None ? At(Count - 1).Y : 0) + BrowHeight + PanHeight;

    /// <param name="lowest">The slime that carries the others.</param>
    /// <param name="above">The sheets of the other slimes, from the lowest up.</param>
    public void Build(Animator lowest, string[] above)
    {
        slimes.Add(lowest);
        foreach (var sheet in above)
        {
            var slime = Object.AddChild("Slime");
            slime.LocalPosition = At(slimes.Count);
            slime.Add(new Sprite());
            slimes.Add(slime.Add(new Animator(sheet)));
        }
        Count = slimes.Count;
        foreach (var slime in slimes)
        {
            var head = slime.Object.AddChild("Stars");
            head.LocalPosition = new Vector2(0, BrowHeight);
            stars.Add(head.Add(new Particles("enemy/Dizzy")));
        }
        pan = Place(Count - 1).AddChild("Pan").Add(new Sprite("saucepan/worn"));
        pan.Object.LocalPosition = new Vector2(0, BrowHeight);
    }

    SceneObject Place(int i) => slimes[i].Object;

    Sprite Picture(int i) => slimes[i].Get<Sprite>()!;

    static Vector2 At(int i, float bend = -Sway) => new(bend * i * i, StoreyHeight * i);

    public void Face(bool isLeft)
    {
        for (var i = 0; i < Count; i++)
            Picture(i).IsFlipped = isLeft;
        pan.IsFlipped = isLeft;
    }

    /// <summary>Each fallen slime is drawn in its own row.</summary>
    public void UpdateDepth(int row, int extra)
    {
        for (var i = 0; i < Count; i++)
        {
            Picture(i).UpdateSpriteDepth(row - fallWay.ToVector2Int().y * i, extra + i);
            stars[i].Order = Picture(i).Order + 2;
        }
        pan.Order = Picture(Count - 1).Order + 1;
    }

    // ---- Movements

    public void Stand()
    {
        for (var i = 1; i < Count; i++)
        {
            Place(i).KillTweens();
            Place(i).MoveLocalTo(At(i), SettleSeconds).Ease(Ease.OutBack).Delay(i * LagSeconds);
            SwayOn(i);
        }
    }

    /// <summary>Lets a slime sway as soon as it has settled.</summary>
    void SwayOn(int i) =>
        Place(i)
            .MoveLocalTo(At(i, Sway), SwaySeconds)
            .Ease(Ease.InOutSine)
            .Delay(SettleSeconds + i * LagSeconds)
            .Repeat(Loop.Yoyo);

    /// <summary>Lets the lowest slime jump, while the others try to keep up.</summary>
    public void Hop(Direction step, float seconds)
    {
        slimes[0].Trigger("Move");
        Bend(step, Lean / 2, seconds);
    }

    public void LeanBack(Direction from, float seconds) => Bend(from, Lean, seconds);

    void Bend(Direction from, float lean, float seconds)
    {
        var bend = from.ToVector2() * (from.IsHorizontal() ? lean : lean * Foreshortening);
        for (var i = 0; i < Count; i++)
        {
            Place(i).KillTweens();
            Place(i).MoveLocalTo(At(i, 0) - bend * i * i, seconds).Ease(Ease.OutBack).Delay(i * LagSeconds);
        }
    }

    /// <param name="reach">How many cells have room for a slime. Slimes that find none fall onto the last one.</param>
    public void Fall(Direction towards, int reach, float seconds)
    {
        fallWay = towards;
        for (var i = 1; i < Count; i++)
        {
            var slime = Place(i);
            var end = Lying(i, reach);
            slime.KillTweens();
            slime.MoveLocalXTo(end.X, seconds).Ease(Ease.InQuad);
            slime.MoveLocalYTo(end.Y, seconds).Ease(Ease.InCubic);
            slime.TurnTo(Tilt, seconds).Ease(Ease.InCubic);
        }
    }

    /// <summary>Called when the slimes have hit the ground and see stars.</summary>
    public void Lie(int reach)
    {
        for (var i = 0; i < Count; i++)
        {
            Place(i).KillTweens();
            // The lowest slime stays where it stood.
            Place(i).LocalPosition = i > 0 ? Lying(i, reach) : Vector2.Zero;
            Place(i).LocalRotation = i > 0 ? Tilt : 0;
            slimes[i].Trigger("Dazed");
            stars[i].Play();
        }
    }

    float Tilt => -90 * fallWay.ToVector2().X;

    Vector2 Lying(int i, int reach)
    {
        var cells = Math.Min(i, reach);
        var end = fallWay.ToVector2() * cells + new Vector2(0, Thickness * (i - cells));
        return fallWay.IsHorizontal() ? end + halfASlime * new Vector2(-fallWay.ToVector2().X, 1) : end;
    }

    /// <summary>Lets one slime after the other hop back onto the heads of the others.</summary>
    public void Rise(float seconds)
    {
        fallWay = Direction.None;
        for (var i = 0; i < Count; i++)
        {
            var slime = Place(i);
            var delay = i * seconds / (2 * Count);
            stars[i].Stop();
            slimes[i].Trigger("Move");
            slime.KillTweens();
            slime.MoveLocalXTo(At(i).X, seconds / 2).Ease(Ease.Linear).Delay(delay);
            slime.MoveLocalYTo(At(i).Y, seconds / 2).Ease(leap).Delay(delay);
            slime.TurnTo(0, seconds / 2).Delay(delay);
        }
    }

    /// <summary>Removes a slime. Those above it move up in the list, but are still drawn where they were.</summary>
    /// <returns>The sheet of the removed slime.</returns>
    public string KnockOut(int storey)
    {
        var gone = slimes[storey].Subject!.Name;
        Count--;
        for (var i = storey; i < Count; i++)
        {
            slimes[i].Subject = slimes[i + 1].Subject;
            Place(i).KillTweens();
            Place(i).LocalPosition = Place(i + 1).LocalPosition;
            Place(i).LocalRotation = Place(i + 1).LocalRotation;
        }
        Place(Count).KillTweens();
        Place(Count).IsActiveItself = false;
        pan.Object.SetParent(Place(Count - 1), keepScenePlace: false);
        return gone;
    }

    /// <summary>Lets the slimes above a gap drop down.</summary>
    public void Drop()
    {
        for (var i = 0; i < Count; i++)
        {
            Place(i).MoveLocalTo(At(i), SettleSeconds).Ease(Ease.OutBounce).Delay(i * LagSeconds);
            if (i > 0)
                SwayOn(i);
        }
    }

    public void Fade()
    {
        pan.Alpha = 0;
        for (var i = 1; i < Count; i++)
            Picture(i).FadeTo(0, FadeSeconds);
    }
}
