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

    /// <summary>
    /// The game's sounds stop so long after the film has begun. At its very beginning they would take the click of the
    /// button along, which would then be heard after the film.
    /// </summary>
    const float SilenceAfterSeconds = 0.2f;

    /// <summary>At least this many of the film's own pixels are visible.</summary>
    static readonly Vector2 leastView = new(160, 120);

    readonly List<Animator> actors = [];
    Action<bool>? ended;
    bool wasSeen;
    float seconds;
    Hold? silence;

    /// <summary>The film's layer, which also covers what stands beside the screens.</summary>
    Widget projection = null!;
    Widget ground = null!;
    Iris iris = null!;
    Image clock = null!;

    /// <summary>
    /// The film that played last; null before the first. Films follow in a row, so the player sees all before one
    /// repeats.
    /// </summary>
    int? lastFilm;

    protected override bool StopsTime => true;
    protected override IEnumerable<Holds> Stops => [AdsManager.Instance.Standstill];

    /// <summary>No widget gets the focus, because a film offers nothing to choose.</summary>
    public override Widget? FirstForKeys => null;

    /// <summary>
    /// The names of all films. Each sheet with such a name is one; its clips are the actors, from back to front.
    /// </summary>
    IReadOnlyList<string> Films => [.. Game.Pictures.Subjects.Where(name => name.StartsWith("film_")).Order()];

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

    /// <param name="ended">Called with true if the player has seen the film to its end.</param>
    public void Play(Action<bool> ended)
    {
        this.ended = ended;
        Screens.ShowUpon(this);
    }

    public override void Show(float delay)
    {
        base.Show(delay);
        seconds = 0;
        foreach (var actor in actors)
            actor.Object.Destroy();
        actors.Clear();
        var films = Films;
        var next = (lastFilm + 1 ?? Game.Whims.Below(films.Count)) % films.Count;
        lastFilm = next;
        var film = Game.Pictures.Subject(films[next]);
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
        Game.Mixer.Pauses.Keep(ref silence, seconds >= SilenceAfterSeconds);
        clock.Amount = 1 - seconds / FilmSeconds;
        iris.Share = Math.Min(seconds, FilmSeconds - seconds) / IrisSeconds;
        Fit();
        if (seconds >= FilmSeconds)
            End(wasSeen: true);
    }

    /// <summary>
    /// Enlarges the film's pixels by a whole number, and lets the actors stand on the paper's ground.
    /// </summary>
    void Fit()
    {
        var size = Game.Canvas.Size;
        var zoom = size * Game.Canvas.Factor / leastView;
        ground.LocalScale = new Vector2(MathF.Floor(Math.Min(zoom.X, zoom.Y)) / Game.Canvas.Factor);
        ground.AnchoredPosition = new Vector2(0, FilmFormat.HeightOf(Paper.Ground, size));
    }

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
        Game.Mixer.Pauses.Keep(ref silence, isHeld: false);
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
}
