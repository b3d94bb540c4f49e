using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>A button for each room from which the hero can set out, in two or three centred rows.</summary>
sealed class StartButtons(Action<int> start) : Column(gap: GapBetween, along: Align.Center)
{
    const float GapBetween = 6;

    const int MostInLine = 5;

    const float SmallSide = 44;
    const float LargeSide = 56;

    /// <summary>Two rows of so many buttons fit in large.</summary>
    const int MostLarge = 6;

    /// <summary>The size of what joins two large buttons, as rooms on the same way.</summary>
    static readonly Vector2 link = new(12, 8);

    /// <summary>What a button's edges show beside its motif.</summary>
    const float Rim = 4;

    /// <summary>Each world has so many motifs. If it has more rooms, they begin anew.</summary>
    const int Motifs = 6;

    const float ClosedAlpha = 0.3f;

    const float BeatScale = 1.06f;
    const float BeatSeconds = 0.5f;

    /// <summary>The lengths of the rows for ten buttons and more, chosen so that they look even.</summary>
    static readonly int[][] lines =
    [
        [5, 5],
        [3, 5, 3],
        [4, 4, 4],
        [4, 5, 4],
        [5, 5, 4],
        [5, 5, 5],
    ];

    float side;

    /// <summary>The furthest button that is enabled. Keys begin there.</summary>
    public Button? Furthest { get; private set; }

    /// <param name="name">The world's name, as pictures have it.</param>
    /// <param name="mayBeLarge">Whether there is room for large buttons.</param>
    public void Show(WorldProgress world, string name, bool isHard, bool mayBeLarge)
    {
        DestroyChildren();
        var isLarge = mayBeLarge && world.Starts.Count <= MostLarge;
        side = isLarge ? LargeSide : SmallSide;
        Height = 2 * side + GapBetween;
        Furthest = null;
        var next = 0;
        foreach (var count in Lines(world.Starts.Count))
        {
            var line = new Row(gap: isLarge ? -1 : GapBetween, along: Align.Center);
            for (var i = 0; i < count; i++)
            {
                if (isLarge && i > 0)
                    line.Add(new Image("panels/groove").Sized(link.X, link.Y));
                line.Add(Make(world.Starts[next], isHard, Motif(name, isHard, next++)));
            }
            Add(line);
        }
        if (Furthest is not null && !world.IsWon)
            PointAt(Furthest);
    }

    /// <summary>Marks the room from which the hero's way goes on.</summary>
    static void PointAt(Button start)
    {
        start.Tone = Tone.Meadow;
        start.Add(new AvatarIcon().At(Anchor.TopLeft, -10, 12).Floating());
        start.ScaleTo(BeatScale, BeatSeconds).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo).InRealTime();
    }

    static int[] Lines(int count) =>
        count >= 2 * MostInLine
            ? lines[Math.Min(count, 3 * MostInLine) - 2 * MostInLine]
            : [(count + 1) / 2, count / 2];

    /// <summary>Shows somebody from the world, so that the player recognises the room.</summary>
    static Widget Motif(string world, bool isHard, int room) =>
        new Widget { new Image($"start_motifs/{world}-{room % Motifs}{(isHard ? "-hard" : "")}").At(Anchor.Center) }
            .Fill(new Insets(Rim, Rim, Rim, Rim + 3))
            .Clipping()
            .Floating();

    /// <summary>Keeps a number readable, and the picture free above it.</summary>
    static Widget NumberPlate(int number) =>
        new Widget { new Image("panels/plate_small").Fill(), new KeyWords { Number = number }.At(Anchor.Center, 0, 1) }
            .Sized(24, 17)
            .At(Anchor.Bottom, 0, 1)
            .Floating();

    Button Make(WorldProgress.Start room, bool isHard, Widget view)
    {
        var button = new Button(null, () => start(room.StageId), isHard ? Tone.Ember : Tone.Sky)
        {
            IsEnabled = room.IsOpen,
        };
        view.Alpha = room.IsOpen ? 1 : ClosedAlpha;
        button.Add(view);
        button.Add(room.IsBoss ? new Image("icons/skull") : NumberPlate(room.Number));
        if (room.BringsBadge)
            button.Add(new Image("icons/star").At(Anchor.TopRight, 8, 9).Floating());
        if (room.IsOpen)
            Furthest = button;
        return button.Named($"Start {room.Number}").Sized(side, side);
    }
}
