namespace Velmora.Hero;

/// <summary>
/// Shows the hero's outline through whatever hides him in a fight, so that the player doesn't lose sight of him.
/// </summary>
/// <param name="layers">The hero's layers, in drawing order.</param>
sealed class Outline(Sprite[] layers) : Drawable, IUpdated
{
    const int Width = 64;
    const int Height = 64;

    /// <summary>The row of the outline's picture on which the hero's feet stand.</summary>
    const int FeetRow = 52;
    const float Opacity = 0.9f;

    /// <summary>
    /// The outline appears faster than it goes, because a boss who leaps past hides the hero for only 0.2 s.
    /// </summary>
    const float AppearSeconds = 0.05f;
    const float FadeSeconds = 0.12f;
    const float LookSeconds = 0.04f;

    /// <summary>The number of points on the hero that must be hidden before the outline appears.</summary>
    const int FewestHidden = 3;

    /// <summary>The number of drawing orders above the head that still belong to the hero himself.</summary>
    const int OwnOrders = 4;

    /// <summary>The least width of a picture that can hide the hero. Hearts and warning signs are narrower.</summary>
    const int LeastWidth = 18;

    /// <summary>Above this opacity a picture hides what lies behind it.</summary>
    const float HidingOpacity = 0.5f;

    /// <summary>The columns of points on the hero that are checked, in cells from his feet.</summary>
    static readonly float[] columns = [-0.22f, 0, 0.22f];

    /// <summary>The rows of these points.</summary>
    static readonly float[] rows = [0.12f, 0.35f, 0.6f, 0.85f];

    readonly Picture?[] painted = new Picture?[layers.Length];
    readonly bool[] isHis = new bool[Width * Height];
    readonly Picture picture = new()
    {
        Name = "outline",
        Sheet = new Sheet(Width, Height),
        Source = new PixelArea(0, 0, Width, Height),
        Size = new Vector2(Width, Height),
        Pivot = new Vector2(Width / 2, FeetRow),
    };

    Sprite sprite = null!;
    double nextLook;
    bool isHidden;

    /// <summary>Adds the sprite without a picture, so that only this class draws it.</summary>
    protected override void OnCreated()
    {
        sprite = Object.Add(new Sprite { Alpha = 0, IsUnlit = true });
        // The pixels are made now, not in the middle of a fight.
        _ = picture.Sheet.Pixels;
    }

    public void Update()
    {
        var now = Game.Time.Real.Now;
        if (now >= nextLook)
        {
            isHidden = IsHidden();
            nextLook = now + LookSeconds;
        }
        var change = Opacity * (float)GameTime.StepSeconds / (isHidden ? AppearSeconds : -FadeSeconds);
        sprite.Alpha = Math.Clamp(sprite.Alpha + change, 0, Opacity);
    }

    bool IsHidden()
    {
        if (LocationManager.Instance.currentLocation is not { IsCalm: false } || !layers[0].Enabled)
            return false;
        var things = Game.Drawables;
        var own = layers[^2].Order + OwnOrders;
        var hidden = 0u;
        for (var i = 0; i < things.Count; i++)
            if (things[i] is Sprite thing && thing.Order > own && CanHide(thing))
            {
                var points = HiddenBy(thing);
                if (points == 0)
                    continue;
                hidden |= points;
                sprite.Order = Math.Max(sprite.Order, thing.Order + Extensions.layersDistance);
            }
        return BitOperations.PopCount(hidden) >= FewestHidden;
    }

    bool CanHide(Sprite thing) =>
        thing is { Glows: false, Picture.Source.Width: >= LeastWidth }
        && thing.Alpha * thing.Pose.Alpha > HidingOpacity
        && !IsHisOwn(thing);

    /// <summary>
    /// Whether a thing goes with the hero: his clothes, but also the cart or the mount in which he sits. Otherwise a
    /// line would run across the cart's front during each ride.
    /// </summary>
    bool IsHisOwn(Sprite thing)
    {
        var body = Object.Parent!.Parent;
        var owner = thing.Object.Parent;
        while (owner is not null && owner != body)
            owner = owner.Parent;
        return owner is not null;
    }

    /// <returns>A bit for each hidden point on the hero.</returns>
    uint HiddenBy(Sprite thing)
    {
        var points = 0u;
        var point = 1u;
        foreach (var x in columns)
        foreach (var y in rows)
        {
            if (thing.Covers(Object.Position + new Vector2(x, y)))
                points |= point;
            point <<= 1;
        }
        return points;
    }

    public override void Draw(DrawList list)
    {
        if (sprite.Alpha <= 0)
        {
            sprite.Order = 0;
            return;
        }
        if (HasChanged())
            Paint();
        sprite.Pose = layers[0].Pose;
        sprite.Draw(list, picture);
    }

    bool HasChanged()
    {
        var hasChanged = false;
        for (var i = 0; i < layers.Length; i++)
        {
            var now = layers[i].Object.IsActive ? layers[i].Picture : null;
            hasChanged |= now != painted[i];
            painted[i] = now;
        }
        return hasChanged;
    }

    void Paint()
    {
        for (var i = 0; i < isHis.Length; i++)
            isHis[i] = IsHis(new Vector2(i % Width + 0.5f - Width / 2, FeetRow - i / Width - 0.5f));
        var pixels = picture.Sheet.Pixels;
        for (var i = 0; i < isHis.Length; i++)
            pixels.AsSpan(i * 4, 4).Fill(IsEdge(i % Width, i / Width) ? byte.MaxValue : byte.MinValue);
        picture.Sheet.MarkChanged();
    }

    bool IsHis(Vector2 place)
    {
        foreach (var layer in painted)
            if (layer?.Covers(place, isFlipped: false) == true)
                return true;
        return false;
    }

    /// <summary>Whether a pixel lies just outside the hero.</summary>
    bool IsEdge(int x, int y) =>
        !IsHis(x, y) && (IsHis(x - 1, y) || IsHis(x + 1, y) || IsHis(x, y - 1) || IsHis(x, y + 1));

    bool IsHis(int x, int y) => x is >= 0 and < Width && y is >= 0 and < Height && isHis[y * Width + x];
}
