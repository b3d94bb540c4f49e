namespace Velmora.World.Landscapes;

/// <summary>
/// The pieces of a landscape on their way to the screen. Positions are art pixels from the map's upper left corner, y
/// downwards, and mean a picture's upper left pixel.
/// </summary>
sealed class Layout
{
    public const int Tile = Frame.ArtPixels;

    /// <summary>The drawing order of the ground: below everything that is sorted by rows.</summary>
    const int Ground = -1000;

    /// <summary>The drawing order of light that lies on the floor. Walls cover it.</summary>
    public const int OnFloor = Ground + 1;

    const int Walls = OnFloor + 1;

    /// <summary>The drawing order of whatever lies below the place's own ground.</summary>
    const int Beneath = Ground - 1;

    /// <summary>The drawing order of whatever lies over the place's own ground, even if it was laid first.</summary>
    const int Above = Ground + 1;

    /// <summary>
    /// The drawing order of the picture that surrounds a place: below the ground of all places seen at the same time.
    /// </summary>
    const int Surroundings = -10_000;

    /// <summary>Where the feet of a thing are, in pixels from its cell's upper edge.</summary>
    public const int Feet = 28;

    /// <summary>
    /// How far the surroundings reach to all sides, in cells from the place's corner: further than a camera looks that
    /// comes from another place.
    /// </summary>
    public const float Reach = 96;

    readonly List<Standing> standing = [];
    readonly List<Moving> moving = [];
    readonly List<Living> living = [];
    Picture? around;
    LitBy lightAround;

    readonly record struct Standing(Picture Picture, int X, int Y, int Foot, LitBy Light);

    readonly record struct Living(Vector2 Place, int Order, Action<SceneObject> Settle);

    readonly record struct Moving(string Subject, Vector2 Place, float Start);

    /// <summary>
    /// How the pieces laid from now on look in the dark. No lamp shines on the frame of a place, or on what lies beyond
    /// it.
    /// </summary>
    public LitBy Light { get; set; }

    /// <summary>All pieces that stand still.</summary>
    public TileMap Tiles { get; } = new();

    /// <summary>Lays a flat piece over those laid before.</summary>
    public void Lay(Picture picture, int x, int y) => Lay(picture, x, y, Ground);

    /// <summary>Lays a flat piece around a point, which is then the piece's middle.</summary>
    public void LayAround(Picture picture, int x, int y) =>
        Lay(picture, x - (int)picture.Size.X / 2, y - (int)picture.Size.Y / 2);

    /// <summary>Lays a flat piece of a wall, or of something that hangs on a wall.</summary>
    public void LayWall(Picture picture, int x, int y) => Lay(picture, x, y, Walls);

    /// <summary>Lays a piece by its pivot. Ground that is laid later won't cover it.</summary>
    public void SetAbove(Picture picture, int x, int y) => Set(picture, x, y, Above, isFlipped: false);

    /// <summary>Lays a piece by its pivot.</summary>
    public void Set(Picture picture, int x, int y, bool isFlipped = false) => Set(picture, x, y, Ground, isFlipped);

    /// <summary>Lays a piece of the surroundings by its pivot. The place's own ground and walls cover it.</summary>
    public void SetBeneath(Picture picture, int x, int y, bool isFlipped = false) =>
        Set(picture, x, y, Beneath, isFlipped);

    /// <summary>Puts up a piece that can hide feet. Pieces that stand further back are drawn first.</summary>
    /// <param name="foot">How far down the piece stands, in pixels.</param>
    public void Stand(Picture picture, int x, int y, int foot) => standing.Add(new(picture, x, y, foot, Light));

    /// <summary>Puts up a piece by the middle of its foot.</summary>
    public void Stand(Picture picture, int middle, int foot) =>
        Stand(picture, middle - (int)picture.Size.X / 2, foot - (int)picture.Size.Y, foot);

    /// <summary>Puts up a piece by its pivot.</summary>
    /// <param name="before">Pixels by which the piece is drawn further in front than where it stands.</param>
    public void StandAt(Picture picture, int x, int foot, int before = 0) =>
        Stand(picture, x - (int)picture.Pivot.X, foot - (int)picture.Pivot.Y, foot + before);

    /// <summary>Lays something small that moves, placed by its middle.</summary>
    /// <param name="start">How much of the clip has already passed, so that equal things don't move as one.</param>
    public void Animate([ContentName(ContentKind.Subject)] string subject, int x, int y, float start) =>
        moving.Add(new(subject, new Vector2(x, Tile - y) / Tile, start));

    /// <summary>
    /// Fills everything that is left with a picture that repeats both ways, and goes on from place to place without a
    /// seam.
    /// </summary>
    public void Surround(Picture picture)
    {
        around = picture;
        lightAround = Light == LitBy.Itself ? LitBy.Itself : LitBy.Dusk;
    }

    /// <summary>Puts up something that lives. x and y say where it is, and foot how far down it stands.</summary>
    public void Inhabit(int x, int y, int foot, Action<SceneObject> settle) =>
        living.Add(new(new Vector2(x, Tile - y) / Tile, OrderAt(foot), settle));

    /// <summary>Puts up something that is drawn in motion, by its pivot.</summary>
    /// <param name="plays">The clip that it plays; null for its usual one.</param>
    public void Inhabit(
        [ContentName(ContentKind.Subject)] string art,
        int x,
        int foot,
        string? plays = null,
        Color? tint = null
    ) =>
        Inhabit(
            x,
            foot,
            foot,
            place =>
            {
                place.Add(new Sprite { Tint = tint ?? Color.White });
                var animator = place.Add(new Animator(art));
                if (plays is not null)
                    animator.Play(plays);
            }
        );

    /// <returns>The picture that surrounds the place, if there is one.</returns>
    public ScrollingPicture? PutInto(SceneObject place)
    {
        var surroundings = around is null
            ? null
            : place
                .AddChild("Surroundings")
                .Add(
                    new ScrollingPicture
                    {
                        Picture = around,
                        Size = new Vector2(2 * Reach),
                        Order = Surroundings,
                        Light = lightAround,
                    }
                );
        place.Add<TileMap>().Lay(Tiles);
        foreach (var (subject, where, start) in moving)
        {
            var thing = place.AddChild(subject);
            thing.LocalPosition = where;
            thing.Add(new Sprite { Order = Ground });
            thing.Add(new Animator(subject)).Play("Idle", start);
        }
        foreach (var (where, order, settle) in living)
        {
            var thing = place.AddChild("Life");
            thing.LocalPosition = where;
            settle(thing);
            foreach (var drawable in thing.FindAllBelow<Drawable>())
                drawable.Order = order;
        }
        return surroundings;
    }

    /// <summary>Lays all pieces that stand, from back to front. Called when the last one has been put up.</summary>
    public void Finish()
    {
        // Drawing orders are coarser than feet, so pieces are sorted here. Equal orders are drawn as they were laid.
        foreach (var piece in standing.OrderBy(piece => piece.Foot))
        {
            Light = piece.Light;
            Lay(piece.Picture, piece.X, piece.Y, OrderAt(piece.Foot));
        }
        standing.Clear();
    }

    /// <summary>Shows all pieces from one sheet in one of its colours.</summary>
    public void Dye(Subject subject, string colors)
    {
        var dyed = subject.Dyed(colors);
        var known = new Dictionary<Picture, Picture>();
        Tiles.Dress(picture => (picture.Name.StartsWith($"{subject.Name}/") ? Dyed(picture) : picture, 0));

        Picture Dyed(Picture picture) =>
            known.TryGetValue(picture, out var ready) ? ready : known[picture] = dyed.Of(picture);
    }

    /// <summary>Copies the layout as it looks in a season.</summary>
    public Layout In(Season season)
    {
        var other = new Layout { around = around is null ? null : season.Dyed(around), lightAround = lightAround };
        other.Tiles.Lay(Tiles);
        season.PutOn(other.Tiles);
        other.moving.AddRange(moving);
        other.living.AddRange(living);
        return other;
    }

    /// <summary>
    /// The drawing order of something that stands: before all actors whose feet are further up, behind the others.
    /// </summary>
    static int OrderAt(int foot) => Extensions.GetSortingOrder((int)MathF.Ceiling((foot - Feet) / (float)Tile)) - 1;

    void Lay(Picture picture, int x, int y, int order)
    {
        var pivot = new Vector2(x, y) + picture.Pivot;
        Set(picture, pivot.X, pivot.Y, order, isFlipped: false);
    }

    void Set(Picture picture, float x, float y, int order, bool isFlipped) =>
        Tiles.Lay(picture, 0, 0, new Vector2(x - Tile / 2, Tile / 2 - y), order, isFlipped, light: Light);
}
