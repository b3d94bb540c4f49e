using Velmora.Characters;
using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>
/// The rooms from which the hero can set out, as stations on one winding way through the world. He stands at the
/// furthest of them, and the boss waits at the end.
/// </summary>
sealed class StartButtons : Widget
{
    /// <summary>The least height of the strip: two buttons above each other.</summary>
    public const float LeastHeight = 94;

    /// <summary>The width of the strip's frame.</summary>
    const float Rim = 4;

    /// <summary>The width of a button's edge around its motif.</summary>
    const float ButtonRim = 4;

    /// <summary>Height of the hero's soles above his button's lower edge. The number stands before them.</summary>
    const float Soles = 10;

    /// <summary>The number of motifs in each world. If it has more rooms, they begin anew.</summary>
    const int Motifs = 6;

    const float ClosedAlpha = 0.3f;

    /// <summary>
    /// The boss's opacity while his room is closed: he is seen from the beginning, as the way's goal.
    /// </summary>
    const float ClosedBossAlpha = 0.6f;

    const float BeatScale = 1.06f;
    const float BeatSeconds = 0.5f;

    readonly Action<int> start;
    readonly WindingWay way = new();
    readonly Widget stations = new();

    IReadOnlyList<WorldProgress.Start> rooms = [];
    HeroPreview? hero;

    /// <summary>The number of rooms that the player has reached.</summary>
    int reached;

    public StartButtons(Action<int> start)
    {
        this.start = start;
        Add(new Image("panels/tray").Fill());
        Add(way.Fill(Rim));
        Add(stations.Fill());
    }

    /// <summary>The furthest button that is enabled. Keys begin there.</summary>
    public Button? Furthest { get; private set; }

    /// <summary>The season behind a room; null if the widget isn't a room's button.</summary>
    public string? SeasonBehind(Widget? station) =>
        stations.Children.Index().FirstOrDefault(place => place.Item == station) is { Item: not null } found
            ? rooms[found.Index].Season
            : null;

    /// <param name="name">The world's name, as pictures have it.</param>
    public void Show(WorldProgress world, string name, bool isHard)
    {
        stations.DestroyChildren();
        hero = null;
        Furthest = null;
        rooms = world.Starts;
        reached = rooms.Count(static room => room.IsOpen);
        way.Show(isHard ? $"{name}-hard" : name);
        foreach (var (number, room) in rooms.Index())
        {
            var isHere = number == reached - 1 && !world.IsWon;
            var motif = $"start_motifs/{name}-{(room.IsBoss ? "boss" : number % Motifs)}{(isHard ? "-hard" : "")}";
            stations.Add(Make(room, isHard, motif, isHere));
        }
        Settle();
    }

    protected override void OnResized() => Settle();

    /// <summary>Gives each station its place on the way.</summary>
    void Settle()
    {
        var places = new Vector2[stations.Children.Count];
        var plan = new StationPlan(places.Length, Size);
        foreach (var (number, station) in stations.Children.Cast<Button>().Index())
        {
            var side = rooms[number].IsBoss ? plan.BossSide : plan.Side;
            places[number] = plan.PlaceOf(number, side);
            station.Sized(side, side).At(Anchor.Center, places[number].X - Size.X / 2, places[number].Y - Size.Y / 2);
        }
        // On a small button the hero stands lower, so that his head leaves the row above free.
        hero?.At(Anchor.Bottom, 0, Soles - (StationPlan.WidestSide - plan.Side));
        way.Lead([.. places.Select(static place => place - new Vector2(Rim))], reached);
    }

    /// <summary>Makes the picture of somebody from the world, so that the player recognises the room.</summary>
    static Widget Motif(string picture, WorldProgress.Start room) =>
        new Widget { new Image(picture) { Alpha = AlphaOf(room) }.At(Anchor.Center) }
            .Fill(new Insets(ButtonRim, ButtonRim, ButtonRim, ButtonRim + 3))
            .Clipping()
            .Floating();

    static float AlphaOf(WorldProgress.Start room) =>
        room.IsOpen ? 1
        : room.IsBoss ? ClosedBossAlpha
        : ClosedAlpha;

    /// <summary>Makes the plate with a room's number, which leaves the picture above it free.</summary>
    static Widget NumberPlate(int number) =>
        new Widget { new Image("panels/plate_small").Fill(), new KeyWords { Number = number }.At(Anchor.Center, 0, 1) }
            .Sized(24, 17)
            .At(Anchor.Bottom, 0, 1)
            .Floating();

    /// <param name="isHere">Whether the hero stands here, because his way goes on from this room.</param>
    Button Make(WorldProgress.Start room, bool isHard, string motif, bool isHere)
    {
        var button = new Button(null, () => start(room.StageId), isHard ? Tone.Ember : Tone.Sky)
        {
            IsEnabled = room.IsOpen,
        };
        if (!isHere || room.IsBoss)
            button.Add(Motif(motif, room));
        if (isHere)
            Lure(button);
        if (!room.IsBoss)
            button.Add(NumberPlate(room.Number));
        if (room.BringsBadge)
            button.Add(new Image("icons/star").At(Anchor.TopRight, 8, 9).Floating());
        if (room.IsOpen)
            Furthest = button;
        return button.Named($"Start {room.Number}");
    }

    /// <summary>Lets the hero stand on a station, in the size in which he is seen in play.</summary>
    void Lure(Button start)
    {
        start.Tone = Tone.Meadow;
        hero = new HeroPreview { LocalScale = new Vector2(0.5f), LetsTouchesPass = true };
        hero.ShowOwn();
        start.Add(hero.Floating());
        start.ScaleTo(BeatScale, BeatSeconds).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo).InRealTime();
    }
}
