using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>A button for each room from which the hero can set out, in two or three centred rows.</summary>
sealed class StartButtons(Action<int> start) : Column(gap: 6, along: Align.Center)
{
    const int MostInLine = 5;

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

    /// <summary>The furthest button that is enabled. Keys begin there.</summary>
    public Button? Furthest { get; private set; }

    public void Show(WorldProgress world, bool isHard)
    {
        DestroyChildren();
        Furthest = null;
        var next = 0;
        foreach (var count in Lines(world.Starts.Count))
        {
            var line = new Row(gap: 6, along: Align.Center);
            for (var i = 0; i < count; i++)
                line.Add(Make(world.Starts[next++], isHard));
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

    Button Make(WorldProgress.Start room, bool isHard)
    {
        var button = new Button(null, () => start(room.StageId), isHard ? Tone.Ember : Tone.Sky)
        {
            IsEnabled = room.IsOpen,
        };
        button.Add(room.IsBoss ? new Image("icons/skull") : new KeyWords { Number = room.Number });
        if (room.BringsBadge)
            button.Add(new Image("icons/star").At(Anchor.TopRight, 8, 9).Floating());
        if (room.IsOpen)
            Furthest = button;
        return button.Named($"Start {room.Number}").Sized(44, 44);
    }
}
