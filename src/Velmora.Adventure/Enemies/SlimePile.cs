namespace Velmora.Enemies;

/// <summary>
/// Slimes on each other's heads, as they are seen. Whatever they do, each does it a little later than the one below. The
/// topmost wears a saucepan.
/// </summary>
sealed class SlimePile : Component
{
    /// <summary>From one slime's feet to the next one's.</summary>
    const float Storey = 0.6f;

    /// <summary>Over the topmost one's feet.</summary>
    const float PanHeight = 0.62f;

    const float Lag = 0.06f;
    const float SwaySeconds = 0.7f;
    const float DropSeconds = 0.3f;

    /// <summary>So far the second slime is out of line. Above it that grows with the square of the height.</summary>
    const float Sway = 0.02f;

    /// <inheritdoc cref="Sway"/>
    const float Lean = 0.1f;

    /// <summary>Up over its place, and down on it.</summary>
    static readonly Curve leap = new((0, 0), (0.6f, 1.3f), (1, 1));

    readonly List<Animator> slimes = [];
    Sprite pan = null!;
    Direction way = Direction.None;

    /// <summary>So many are left.</summary>
    public int Count { get; private set; }

    /// <summary>Up to the saucepan's bottom.</summary>
    public float Height => At(Count - 1).Y + PanHeight + 0.4f;

    /// <param name="lowest">It carries the others.</param>
    /// <param name="sheets">From the lowest to the topmost.</param>
    public void Build(Animator lowest, string[] sheets)
    {
        Count = sheets.Length;
        slimes.Add(lowest);
        for (var i = 1; i < Count; i++)
        {
            var slime = Object.AddChild("Slime");
            slime.LocalPosition = At(i);
            slime.Add(new Sprite());
            slimes.Add(slime.Add(new Animator(sheets[i])));
        }
        pan = Place(Count - 1).AddChild("Pan").Add(new Sprite("saucepan/worn"));
        pan.Object.LocalPosition = new Vector2(0, PanHeight);
    }

    SceneObject Place(int i) => slimes[i].Object;

    Sprite Picture(int i) => slimes[i].Get<Sprite>()!;

    static Vector2 At(int i, float bend = -Sway) => new(bend * i * i, Storey * i);

    public void Face(bool isLeft)
    {
        for (var i = 0; i < Count; i++)
            Picture(i).IsFlipped = isLeft;
        pan.IsFlipped = isLeft;
    }

    /// <summary>Where they lie, each belongs to its own row.</summary>
    public void UpdateDepth(int row, int extra)
    {
        for (var i = 0; i < Count; i++)
            Picture(i).UpdateSpriteDepth(row - way.ToVector2Int().y * i, extra + i);
        pan.Order = Picture(Count - 1).Order + 1;
    }

    // ---- What they do

    public void Stand()
    {
        for (var i = 1; i < Count; i++)
        {
            Place(i).KillTweens();
            Place(i).MoveLocalTo(At(i, Sway), SwaySeconds).Ease(Ease.InOutSine).Delay(i * Lag).Repeat(Loop.Yoyo);
        }
    }

    public void Hop(float seconds)
    {
        for (var i = 1; i < Count; i++)
            Place(i).MoveBy(new Vector2(0, 0.12f * i), seconds / 2).Delay(i * Lag).Repeat(Loop.Yoyo, 2);
    }

    public void LeanBack(Direction from, float seconds)
    {
        for (var i = 1; i < Count; i++)
        {
            Place(i).KillTweens();
            Place(i)
                .MoveLocalTo(At(i, 0) - from.ToVector2() * (Lean * i * i), seconds)
                .Ease(Ease.OutBack)
                .Delay(i * Lag);
        }
    }

    /// <param name="reach">The cells on which there is room. Who finds none falls on the last one.</param>
    public void Fall(Direction side, int reach, float seconds)
    {
        way = side;
        for (var i = 1; i < Count; i++)
        {
            var end = way.ToVector2() * Math.Min(i, reach);
            // On its side its middle is where else its feet would be.
            if (way.IsHorizontal())
                end += new Vector2(-way.ToVector2().X * 0.4f, 0.3f);
            Place(i).KillTweens();
            Place(i).MoveLocalXTo(end.X, seconds).Ease(Ease.InQuad);
            Place(i).MoveLocalYTo(end.Y, seconds).Ease(Ease.InCubic);
            if (way.IsHorizontal())
                Place(i).TurnTo(-90 * way.ToVector2().X, seconds).Ease(Ease.InCubic);
        }
    }

    /// <summary>They lie there and see stars.</summary>
    public void Daze()
    {
        for (var i = 0; i < Count; i++)
            slimes[i].Trigger("Dazed");
    }

    /// <summary>One after the other hops back onto the heads of the others.</summary>
    public void Rise(float seconds)
    {
        way = Direction.None;
        for (var i = 0; i < Count; i++)
        {
            var delay = i * seconds / (2 * Count);
            slimes[i].Trigger("Move");
            Place(i).KillTweens();
            Place(i).MoveLocalXTo(At(i).X, seconds / 2).Ease(Ease.Linear).Delay(delay);
            Place(i).MoveLocalYTo(At(i).Y, seconds / 2).Ease(leap).Delay(delay);
            Place(i).TurnTo(0, seconds / 2).Delay(delay);
        }
    }

    /// <summary>One is gone; those above it move up, and still are where they were.</summary>
    /// <returns>The sheet of the one that is gone.</returns>
    public Subject KnockOut(int storey)
    {
        var gone = slimes[storey].Subject!;
        Count--;
        for (var i = storey; i < Count; i++)
        {
            slimes[i].Subject = slimes[i + 1].Subject;
            Place(i).KillTweens();
            (Place(i).LocalPosition, Place(i).LocalRotation) = (Place(i + 1).LocalPosition, Place(i + 1).LocalRotation);
        }
        Place(Count).KillTweens();
        Place(Count).IsActiveItself = false;
        pan.Object.SetParent(Place(Count - 1), keepScenePlace: false);
        return gone;
    }

    /// <summary>Those above a gap plump down.</summary>
    public void Drop()
    {
        for (var i = 0; i < Count; i++)
            Place(i).MoveLocalTo(At(i), DropSeconds).Ease(Ease.OutBounce).Delay(i * Lag);
    }
}
