using Velmora.Characters;
using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>
/// The rooms from which the hero can set out, as stations on one winding way through the world. He stands at the furthest
/// of them, and the boss waits at the end.
/// </summary>
sealed class StartButtons : Widget
{
    /// <summary>The most rooms that lie side by side. With more, the way winds between several rows.</summary>
    const int MostAcross = 5;

    /// <summary>The side of a button in a high strip.</summary>
    const float WidestSide = 44;

    /// <summary>The side of the smallest button that fingers still hit.</summary>
    const float LeastSide = 36;

    /// <summary>The least height of the strip: two buttons above each other.</summary>
    public const float LeastHeight = 94;

    /// <summary>Height of a strip above which the boss's button grows with it.</summary>
    const float RoomForBoss = 104;

    /// <summary>The share by which the boss's button is larger than the others, if there is room.</summary>
    const float BossShare = 0.3f;

    /// <summary>Distance from the boss's button to the row above it.</summary>
    const float AboveBoss = 4;

    /// <summary>The largest distance from the outermost buttons to the strip's upper and lower edges.</summary>
    const float WidestMargin = 8;

    /// <summary>Distance between two rows, where the way is seen, and the head of the hero in the lower one.</summary>
    const float BetweenRows = 14;

    /// <summary>The width of the strip's frame.</summary>
    const float Rim = 4;

    /// <summary>The width of a button's edge around its motif.</summary>
    const float ButtonRim = 4;

    /// <summary>Height of the hero's soles above his button's lower edge. The number stands before them.</summary>
    const float Soles = 10;

    /// <summary>The number of motifs in each world. If it has more rooms, they begin anew.</summary>
    const int Motifs = 6;

    const float ClosedAlpha = 0.3f;

    /// <summary>The boss's opacity while his room is closed: he is seen from the beginning, as the way's goal.</summary>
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
        var usual = SideOfButtons();
        foreach (var (number, station) in stations.Children.Cast<Button>().Index())
        {
            var side = rooms[number].IsBoss ? SideOfBoss(usual) : usual;
            places[number] = PlaceOf(number, side, usual);
            station.Sized(side, side).At(Anchor.Center, places[number].X - Size.X / 2, places[number].Y - Size.Y / 2);
        }
        // On a small button the hero stands lower, so that his head leaves the row above free.
        hero?.At(Anchor.Bottom, 0, Soles - (WidestSide - usual));
        way.Lead([.. places.Select(static place => place - new Vector2(Rim))], reached);
    }

    int Rows => Math.Max(2, (stations.Children.Count + MostAcross - 1) / MostAcross);

    float SideOfButtons()
    {
        var room = Size.Y - 2 * WidestMargin - (Rows - 1) * BetweenRows;
        return Math.Clamp(MathF.Floor(room / Rows), LeastSide, WidestSide);
    }

    /// <summary>
    /// Returns the side of the boss's button, which grows with the strip. The rest of the strip's height keeps the buttons
    /// apart.
    /// </summary>
    float SideOfBoss(float usual)
    {
        var gap = (Size.Y - 2 * WidestMargin - Rows * usual) / (Rows - 1);
        var share = Math.Max(usual * BossShare, (Size.Y - RoomForBoss) / 2);
        return usual + MathF.Round(Math.Clamp(gap - AboveBoss, 0, share));
    }

    /// <summary>Returns the middle of a station, counted from the strip's lower left corner.</summary>
    /// <param name="usual">The side of all buttons but the boss's.</param>
    Vector2 PlaceOf(int number, float side, float usual)
    {
        var count = stations.Children.Count;
        var rows = Rows;
        // The way leads down one column and up the next. Where there are few stations, each has a column of its own.
        var inColumn = count <= MostAcross ? 1 : rows;
        var column = number / inColumn;
        var columns = (count + inColumn - 1) / inColumn;
        var row = inColumn == 1 ? column % 2 : number % inColumn;
        if (inColumn > 1 && column % 2 == 1)
            row = rows - 1 - row;
        var margin = MathF.Min(WidestMargin, (Size.Y - rows * usual) / (rows + 1)) + side / 2;
        return new Vector2(
            MathF.Round(Size.X * (column + 0.5f) / columns),
            MathF.Round(float.Lerp(Size.Y - margin, margin, row / (rows - 1f)))
        );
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
