namespace Velmora.UI;

/// <summary>
/// Covers the window on the way from place to place: a plain colour with small pictures on it. The cover closes around
/// the hero in the shape of something from his world, and opens around him where he arrives.
/// </summary>
sealed class Passage : Widget
{
    /// <summary>Width of the pale rim around the hole, in units. It grows with a large hole.</summary>
    const float PaleRim = 3;

    /// <summary>Width of both rims together, the pale one and the dark one around it.</summary>
    const float BothRims = 5;

    /// <summary>
    /// Width of both rims and of the hem around them, which is nearly in the colour of the small pictures. Without a
    /// hem, the cover looked as flat as paper.
    /// </summary>
    const float RimsAndHem = 19;

    /// <summary>How much of the pictures' colour is in the hem; the rest is the cover's.</summary>
    const float HemStrength = 0.6f;

    /// <summary>
    /// The hole shrinks more slowly towards the end, when it is about as small as the hero: only then can the player
    /// see its shape.
    /// </summary>
    const float Slowness = 0.12f;

    /// <summary>
    /// A hole of up to this many units is drawn row by row. Larger holes pass too fast for anybody to see steps.
    /// </summary>
    const float Fine = 240;

    /// <summary>The hole closes this far above the hero's feet, in cells.</summary>
    const float Middle = 0.55f;

    /// <summary>
    /// Small pictures vanish this close to the middle of a large one, in units. Where they overlapped, both made one
    /// blot.
    /// </summary>
    const float NearReach = 24;

    /// <summary>Beyond that distance, small pictures grow to full size within so many units.</summary>
    const float NearGrowth = 10;

    /// <summary>How fast pictures rock, in radians a second.</summary>
    const float RockingSpeed = 5;

    /// <summary>The pictures grow to full size within this distance from the hole's edge, in units.</summary>
    const float Growth = 30;

    /// <summary>Rows overlap a little, so that no gap shows between them, wherever a window's pixels lie.</summary>
    const float Overlap = 0.25f;

    /// <summary>Pictures that drift over the cover together, so that it never stands still.</summary>
    /// <param name="Spacing">The distance between two of them.</param>
    /// <param name="Drift">Their speed, in units a second.</param>
    /// <param name="Rocking">How far they turn to each side, in degrees.</param>
    /// <param name="Paleness">How much paler they are than the passage's look tells.</param>
    readonly record struct Swarm(Vector2 Spacing, Vector2 Drift, float Rocking, float Paleness);

    static readonly Swarm far = new(new(60, 36), new(14, -8), Rocking: 0, Paleness: 0);

    /// <summary>
    /// Fewer and larger pictures, which fall past the others while the player waits for the next place.
    /// </summary>
    static readonly Swarm near = new(new(150, 84), new(70, -110), Rocking: 30, Paleness: 0.25f);

    static readonly Color pale = Color.Parse("#f9efdb");
    static readonly Color dark = Color.Parse("#1c1b30");

    readonly Func<float> share;
    PassageShape shape = PassageShape.Of(PassageShape.Paw);
    Picture? picture;
    Picture? nearPicture;
    PassageLook look = null!;

    /// <summary>The light of the place that the player sees, which the cover shares.</summary>
    Color light;

    /// <param name="share">How far the cover is closed: 0 shows nothing of it, 1 covers everything.</param>
    public Passage(Func<float> share)
    {
        this.share = share;
        LetsTouchesPass = true;
    }

    /// <summary>
    /// Whether larger pictures fall past the small ones. Below words and pictures they would distract.
    /// </summary>
    public bool IsLively { private get; init; }

    /// <summary>Gives the cover the look of a world.</summary>
    /// <param name="light">As bright as the place that the player has seen until then.</param>
    public void Dress(PassageLook look, Color light)
    {
        this.look = look;
        this.light = light;
        shape = PassageShape.Of(look.Shape);
        picture = Game.Pictures[$"passage/{look.Shape}"];
        nearPicture = Game.Pictures[$"passage/{look.Shape}-near"];
    }

    protected override void Draw(Brush brush)
    {
        var closed = share();
        if (closed <= 0)
            return;
        var middle = HeroOrMiddle();
        var scale = closed < 1 ? ScaleAt(closed, middle) : 0;
        if (scale > 0)
        {
            Cover(brush, pale, middle, scale, rim: 0);
            Cover(brush, dark, middle, scale, PaleRim);
            Cover(brush, Color.Lerp(look.Ground, look.Pictures, HemStrength), middle, scale, BothRims);
        }
        Cover(brush, look.Ground, middle, scale, RimsAndHem);
        Scatter(brush, far, picture!, middle, scale);
        if (IsLively)
            Scatter(brush, near, nearPicture!, middle, scale);
    }

    /// <summary>The hole shrinks by the same share in the same time, so the movement looks even.</summary>
    float ScaleAt(float closed, Vector2 middle)
    {
        var whole = Fine;
        while (!ShowsAll(middle, whole))
            whole *= 1.1f;
        return whole * (MathF.Pow(Slowness, closed) - Slowness) / (1 - Slowness);
    }

    /// <summary>Whether a hole of this size shows the whole window.</summary>
    bool ShowsAll(Vector2 middle, float scale)
    {
        var (least, most) = (Corner - middle, Corner + Size - middle);
        return shape.Contains(least / scale)
            && shape.Contains(most / scale)
            && shape.Contains(new Vector2(least.X, most.Y) / scale)
            && shape.Contains(new Vector2(most.X, least.Y) / scale);
    }

    /// <summary>The hole's middle. Before the game has begun there is no hero, so it is the window's.</summary>
    public Vector2 HeroOrMiddle()
    {
        var (least, most) = (Corner, Corner + Size);
        if (LocationManager.InstanceOrNull?.currentLocation is null)
            return (least + most) / 2;
        var place = Game.Canvas.FromWorld(GameManager.Instance.player.Object.Position + new Vector2(0, Middle));
        return Vector2.Clamp(new(MathF.Round(place.X), MathF.Round(place.Y)), least, most);
    }

    /// <summary>Fills everything but the hole, row by row.</summary>
    void Cover(Brush brush, Color color, Vector2 middle, float scale, float rim)
    {
        color *= light;
        Span<Stretch> gaps = stackalloc Stretch[PassageShape.MostPieces];
        var (least, most) = (Corner - Vector2.One, Corner + Size + Vector2.One);
        var growth = Math.Max(scale / Fine, 1);
        var grain = MathF.Ceiling(growth);
        var plainFrom = least.Y;
        for (var y = least.Y; y < most.Y; y += grain)
        {
            var count = scale > 0 ? shape.GapsAt((y + grain / 2 - middle.Y) / scale, rim * growth / scale, gaps) : 0;
            if (count == 0)
                continue;
            Fill(least.X, most.X, plainFrom, y);
            plainFrom = y + grain;
            var from = least.X;
            foreach (var gap in gaps[..count])
            {
                var left = MathF.Round(middle.X + gap.Left * scale);
                var right = MathF.Round(middle.X + gap.Right * scale);
                Fill(from, left, y, y + grain);
                from = Math.Max(from, right);
            }
            Fill(from, most.X, y, y + grain);
        }
        Fill(least.X, most.X, plainFrom, most.Y);

        void Fill(float left, float right, float bottom, float top)
        {
            if (left < right && bottom < top)
                brush.Rectangle(new(left, bottom), new(right - left, top - bottom + Overlap), color);
        }
    }

    /// <summary>
    /// Draws the pictures of a swarm. They appear one after another behind the hole's edge, and vanish again before it.
    /// </summary>
    void Scatter(Brush brush, in Swarm swarm, Picture picture, Vector2 middle, float scale)
    {
        var spacing = swarm.Spacing;
        var moved = MovedBy(swarm);
        var rocking = (float)(Game.Time.Real.Now * RockingSpeed % MathF.Tau);
        var makesWay = IsLively && swarm == far;
        var tint = new Look(Color.Lerp(look.Pictures, Color.White, swarm.Paleness) * light);
        var (least, most) = (Corner - spacing, Corner + Size + spacing);
        var first = new Vector2(
            MathF.Floor((least.X - moved.X) / spacing.X),
            MathF.Floor((least.Y - moved.Y) / spacing.Y)
        );
        for (var row = first.Y; row * spacing.Y + moved.Y < most.Y; row++)
        for (var column = first.X; column * spacing.X + moved.X < most.X; column++)
        {
            var isOdd = ((int)row & 1) != 0;
            var place = new Vector2(column + (isOdd ? 0.5f : 0), row) * spacing + moved;
            var size = scale > 0 ? Math.Clamp(shape.DistanceTo((place - middle) / scale) * scale / Growth, 0, 1) : 1;
            if (makesWay)
                size *= Math.Clamp((DistanceTo(near, place) - NearReach) / NearGrowth, 0, 1);
            if (size > 0)
                brush.Picture(
                    picture,
                    new(MathF.Round(place.X), MathF.Round(place.Y)),
                    Pose.Rest with
                    {
                        Scale = new(isOdd ? -size : size, size),
                        Turn = swarm.Rocking * MathF.Sin(rocking + column + row),
                    },
                    tint
                );
        }
    }

    /// <summary>How far a swarm has drifted by now.</summary>
    static Vector2 MovedBy(in Swarm swarm) =>
        swarm.Drift * (float)(Game.Current.Time.Real.Now % (swarm.Spacing.X * swarm.Spacing.Y));

    /// <summary>How far a place is from the nearest picture of a swarm.</summary>
    static float DistanceTo(in Swarm swarm, Vector2 place)
    {
        var cell = (place - MovedBy(swarm)) / swarm.Spacing;
        var row = MathF.Round(cell.Y);
        var shift = ((int)row & 1) != 0 ? 0.5f : 0;
        var nearest = new Vector2(MathF.Round(cell.X - shift) + shift, row);
        return ((cell - nearest) * swarm.Spacing).Length();
    }
}
