using Velmora.UI;

namespace Velmora.Services;

/// <summary>
/// A silent film of ten seconds, over the whole window. The game, its sounds and its boosts stand still meanwhile, and
/// so does the film while the window is minimised. The close button and Escape leave it; Enter doesn't, because a
/// player who has just chosen the film may press twice.
/// </summary>
public sealed class ScreenFilm : Screen<ScreenFilm>, IUpdated
{
    public const float FilmSeconds = 10;
    const float IrisSeconds = 0.6f;

    /// <summary>The greatest height of the picture, as a share of its width.</summary>
    const float TallestPicture = 0.85f;

    /// <summary>At least this many of the film's own pixels are visible.</summary>
    static readonly Vector2 leastView = new(160, 120);

    readonly List<Animator> actors = [];
    Action<bool>? ended;
    bool wasSeen;
    float seconds;

    /// <summary>The film's layer, which also covers what stands beside the screens.</summary>
    Widget projection = null!;
    Widget ground = null!;
    Iris iris = null!;
    Image clock = null!;

    protected override bool StopsTime => true;

    /// <summary>No widget gets the focus, because a film offers nothing to choose.</summary>
    public override Widget? FirstForKeys => null;

    /// <summary>
    /// The names of all films. Each sheet with such a name is one; its clips are the actors, from back to front.
    /// </summary>
    IReadOnlyList<string> Films => [.. Game.Pictures.Subjects.Where(name => name.StartsWith("film_")).Order()];

    /// <summary>
    /// The film that played last; -1 before the first. Films follow in a row, so the player sees all before one
    /// repeats.
    /// </summary>
    int lastFilm = -1;

    protected override Widget Build()
    {
        projection = new Widget("Film")
        {
            new Paper().Fill(),
            new Widget("Ground").At(Anchor.Bottom).Sized(0, 0).In(out ground),
            new Iris().Fill().In(out iris),
            new Image("film/clock-empty") { new Image("film/clock") { Fill = Fill.CounterClockwise }.In(out clock) }.At(
                Anchor.TopLeft,
                10,
                -10
            ),
            new SignButton("close", Leave, Tone.Cream).At(Anchor.TopRight, -8, -8).Named("Leave"),
        }
            // The film reaches beyond the window, whose edge seldom lies on a whole unit.
            .Fill(-1)
            .Hidden();
        projection.IsSolid = true;
        Screens.Cover.Add(projection);
        return new Widget().Fill();
    }

    protected override IEnumerable<Holds> Stops => [AdsManager.Instance.Standstill];

    /// <param name="ended">Called with true if the player has seen the film to its end.</param>
    public void Play(Action<bool> ended)
    {
        this.ended = ended;
        Screens.ShowUpon(this);
    }

    public override void Show(float delay)
    {
        base.Show(delay);
        Game.Mixer.IsPaused = true;
        seconds = 0;
        foreach (var actor in actors)
            actor.Object.Destroy();
        actors.Clear();
        var films = Films;
        lastFilm = (lastFilm < 0 ? Game.Whims.Below(films.Count) : lastFilm + 1) % films.Count;
        var film = Game.Pictures.Subject(films[lastFilm]);
        foreach (var clip in film.Clips.Keys)
        {
            var actor = new Image { Ground = Anchor.Center };
            ground.Add(actor);
            actors.Add(actor.Add(new Animator { Subject = film, IsInRealTime = true }));
            actors[^1].Play(clip);
        }
    }

    public void Update()
    {
        var isSeen = !Game.Outside.Screen.IsMinimised;
        foreach (var actor in actors)
            actor.Enabled = isSeen;
        if (!isSeen || !Screens.IsScreenOpen(this))
            return;
        seconds += Game.Time.Real.Delta;
        clock.Amount = 1 - seconds / FilmSeconds;
        iris.Share = Math.Min(seconds, FilmSeconds - seconds) / IrisSeconds;
        var size = Game.Canvas.Size;
        var zoom = size * Game.Canvas.Factor / leastView;
        ground.LocalScale = new Vector2(MathF.Floor(Math.Min(zoom.X, zoom.Y)) / Game.Canvas.Factor);
        ground.AnchoredPosition = new Vector2(0, HeightOf(Paper.Ground, size));
        if (seconds >= FilmSeconds)
            End(wasSeen: true);
    }

    /// <summary>Returns the picture's height. In a tall window it stays dark above and below.</summary>
    static float PictureHeight(Vector2 size) => Math.Min(size.Y, size.X * TallestPicture);

    static float HeightOf(float share, Vector2 size) => MathF.Round(size.Y / 2 + (share - 0.5f) * PictureHeight(size));

    public override void Back() => Leave();

    public override void Confirm() { }

    public void Leave() => End(wasSeen: false);

    void End(bool wasSeen)
    {
        if (!Screens.IsScreenOpen(this))
            return;
        this.wasSeen = wasSeen;
        Screens.Hide(this);
    }

    /// <summary>Tells the caller of <see cref="Play"/> that the film is over, whatever has closed it.</summary>
    public override void Hide()
    {
        base.Hide();
        Game.Mixer.IsPaused = false;
        var tell = ended;
        var seen = wasSeen;
        ended = null;
        wasSeen = false;
        tell?.Invoke(seen);
    }

    protected override IEnumerator<Wait> AnimateOpen()
    {
        projection.IsActiveItself = true;
        yield break;
    }

    protected override IEnumerator<Wait> AnimateHide()
    {
        projection.IsActiveItself = false;
        yield break;
    }

    /// <summary>The film's background: sky and ground on old paper, with a scratch now and then.</summary>
    sealed class Paper : Widget
    {
        /// <summary>The height at which the actors stand, as a share of the picture's height.</summary>
        public const float Ground = 0.28f;
        const float Horizon = 0.36f;
        const int ScratchesPerSecond = 9;

        static readonly Color sky = Color.Parse("#f9efdb");
        static readonly Color soil = Color.Parse("#edcc91");
        static readonly Color line = Color.Parse("#ddb77f");

        protected override void Draw(Brush brush)
        {
            var ground = new Vector2(Size.X, HeightOf(Horizon, Size));
            brush.Rectangle(Corner, Size, sky);
            brush.Rectangle(Corner, ground, soil);
            brush.Rectangle(Corner + new Vector2(0, ground.Y), new Vector2(Size.X, 2), line);
            var scratch = (int)(Game.Time.Real.Now * ScratchesPerSecond);
            if (scratch % 3 == 0)
                brush.Rectangle(Corner + new Vector2(scratch * 137 % (int)Size.X, 0), new Vector2(1, Size.Y), line);
        }
    }

    /// <summary>Darkness around a circle, which opens and closes as in old films.</summary>
    sealed class Iris : Widget
    {
        /// <summary>The height of a step in the circle's edge, which looks like pixel art.</summary>
        const float Row = 2;

        /// <summary>The iris opens no further than this, so the corners stay dark.</summary>
        const float WidestIris = 0.94f;

        static readonly Color dark = Tone.Plum.Line();

        /// <summary>How far the iris is open: 0 is shut, 1 is open.</summary>
        public float Share { get; set; }

        protected override void Draw(Brush brush)
        {
            var radius = Math.Clamp(Share, 0, WidestIris) * new Vector2(Size.X, PictureHeight(Size)).Length() / 2;
            for (var y = 0f; y < Size.Y; y += Row)
            {
                var up = y + Row / 2 - Size.Y / 2;
                var half = MathF.Abs(up) < radius ? MathF.Round(MathF.Sqrt(radius * radius - up * up)) : 0;
                var side = new Vector2(Size.X / 2 - half, Row);
                if (half == 0)
                    // Two halves might leave a bright gap between two pixels, so a closed row is drawn as a whole.
                    brush.Rectangle(Corner + new Vector2(0, y), new(Size.X, Row), dark);
                else if (side.X > 0)
                {
                    brush.Rectangle(Corner + new Vector2(0, y), side, dark);
                    brush.Rectangle(Corner + new Vector2(Size.X - side.X, y), side, dark);
                }
            }
        }
    }
}
