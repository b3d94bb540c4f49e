using Velmora.Online;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// The badges, the search for a number, and in wide windows more tools, which stand beside the lists of the workshop.
/// </summary>
sealed class HubTools
{
    const float WidthBeside = 186;
    const float Gap = 7;

    /// <summary>Below this height, the tools need the room of the beaver.</summary>
    const float BeaverWindow = 480;

    readonly List<ButtonBadgeInfo> buttonsBadges = [];
    readonly Widget beaver;
    readonly Row finders;
    readonly Bench bench = new();

    /// <param name="badgeInfo">The bubble that tells about a badge.</param>
    /// <param name="search">Called with the number of the stage that the player looks for.</param>
    /// <param name="build">The button for building a stage.</param>
    public HubTools(ContainerBadgeInfo badgeInfo, Action<int> search, Button build)
    {
        Build = build;
        var badges = new Row(gap: 4, along: Align.Center);
        for (var world = 0; world < Worlds.All.Count; world++)
        {
            buttonsBadges.Add(new ButtonBadgeInfo(world, badgeInfo));
            badges.Add(buttonsBadges[world].Growing());
        }
        View = new Column(Gap)
        {
            new Row(gap: 6)
            {
                new Portrait().In(out var face),
                new Well(padding: (8, 6)) { new Label("BeaverPraises", Lettering.Text).Growing() }.Growing(),
            }.In(out beaver),
            new Row(gap: 7, across: Align.Fill)
            {
                badges,
                new NumberLine("NumberOfStage", ("friends/search", "Search", search))
                {
                    WhenEmpty = "SearchStageEmptyId",
                }.Growing(),
            }.In(out finders),
            Filters,
            bench.Growing(),
            build,
        };
        face.Show("beaver_portrait");
    }

    public Widget View { get; }

    /// <summary>The place for the filters in wide windows.</summary>
    public Widget Filters { get; } = new Column();

    /// <summary>The button for building in wide windows.</summary>
    public Widget Build { get; }

    /// <param name="isBeside">Whether the tools stand beside the lists and not above them.</param>
    public void Fit(bool isBeside, float height)
    {
        finders.IsColumn = isBeside;
        Build.IsActiveItself = isBeside;
        bench.IsActiveItself = isBeside;
        Filters.IsActiveItself = isBeside;
        beaver.IsActiveItself = isBeside && height >= BeaverWindow;
        buttonsBadges.ForEach(badge => badge.Show(isSmall: !isBeside));
        View.Width = isBeside ? WidthBeside : float.NaN;
    }

    /// <summary>
    /// The beaver's workbench. It is only there if it has room above the button, where it may reach into the gaps to
    /// its neighbours.
    /// </summary>
    sealed class Bench : Widget
    {
        readonly Image picture = new Image("workbench/workbench").At(Anchor.Bottom, 0, -Gap / 2);

        public Bench() => Add(picture);

        protected override void OnResized() => picture.IsActiveItself = Size.Y + 2 * Gap >= picture.Picture!.Size.Y;

        /// <summary>The bench only fills what the other tools leave free.</summary>
        protected override Vector2 AskContents(float widest) => Vector2.Zero;
    }
}
