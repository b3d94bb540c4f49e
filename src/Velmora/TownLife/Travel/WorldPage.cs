using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>
/// What the choice of worlds tells about one world: how far the player has come, and where he can set out.
/// </summary>
sealed class WorldPage
{
    /// <summary>Height of the strip with the rooms in a window that has room for headings.</summary>
    const float RoomyHeight = 104;

    /// <summary>Height of the strip with the rooms in the highest windows.</summary>
    const float LargeHeight = 136;

    readonly Label textWorldProgress = new(style: Lettering.Bold);
    readonly Bar progress = new();
    readonly TreasureAhead rewards = new();
    readonly Label completed = new("WorldCompleted", Lettering.Bold);
    readonly Row textStartFrom;

    /// <summary>Explains the star, which marks the room with the badge.</summary>
    readonly Widget starMeaning;
    readonly StartButtons starts;
    readonly Label textComingSoon = new("ComingSoon", Lettering.Text);
    readonly ClosedWorld closed = new();

    /// <param name="start">Called with the stage from which the player wants to set out.</param>
    public WorldPage(Action<int> start)
    {
        Explored = new Row(gap: 8)
        {
            new Label("Explored", Lettering.Text.FromStart()),
            progress.Growing(),
            textWorldProgress.Wide(34),
        }.Read();
        View = new Column(gap: 8)
        {
            rewards.Read(),
            completed.High(32),
            new Row(gap: 4)
            {
                new Label("StartFrom", Lettering.Heading.FromStart()).Growing(),
                new Row(gap: 4) { new Image("icons/star"), new Label("Workshop", Lettering.Note) }.In(out starMeaning),
            }
                .Read()
                .In(out textStartFrom),
            new StartButtons(start).Growing().In(out starts),
            textComingSoon.High(94),
            closed,
        };
    }

    public Widget View { get; }

    /// <summary>The player's progress. It stands below the world's picture, apart from the rest.</summary>
    public Widget Explored { get; }

    /// <summary>The button of the furthest room from which the player can set out.</summary>
    public Widget? Furthest => starts.Furthest;

    /// <summary>The season behind a room; null if the widget isn't a room's button.</summary>
    public string? SeasonBehind(Widget? room) => starts.SeasonBehind(room);

    /// <param name="reached">The player's progress; null for the page behind the last world.</param>
    public void Show(int world, bool isHard, WorldProgress? reached)
    {
        var isDrawn = reached is { Exists: true };
        Explored.IsActiveItself = isDrawn;
        if (isDrawn)
            ShowProgress(world, isHard, reached!);
        else
        {
            completed.IsActiveItself = false;
            rewards.IsActiveItself = false;
        }
        starts.IsActiveItself = isDrawn && reached!.IsOpen;
        textComingSoon.IsActiveItself = !isDrawn;
        closed.Show(isDrawn ? Bolt.Of(isHard ? world : world - 1) : null, world);
    }

    /// <param name="isRoomy">Whether there is room for headings.</param>
    /// <param name="isLarge">Whether there is room for all in its full height.</param>
    public void Fit(bool isRoomy, bool isLarge)
    {
        textStartFrom.IsActiveItself = starts.IsActiveItself && isRoomy;
        rewards.Fit(isRoomy);
        starts.Height =
            isLarge ? LargeHeight
            : isRoomy ? RoomyHeight
            : StartButtons.LeastHeight;
        closed.Height = starts.Height;
    }

    void ShowProgress(int world, bool isHard, WorldProgress reached)
    {
        var isCompleted = reached.Percent == 100;
        progress.Share = reached.Percent / 100f;
        textWorldProgress.Text = $"{reached.Percent}%";
        rewards.IsActiveItself = !isCompleted;
        completed.IsActiveItself = isCompleted;
        rewards.Show(world, isHard);
        starts.Show(reached, Worlds.At(world).Name.ToLowerInvariant(), isHard);
        starMeaning.IsActiveItself = reached.Starts.Any(static start => start.BringsBadge);
    }
}
