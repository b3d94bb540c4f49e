using Velmora.Online;
using Velmora.UI;

namespace Velmora.Races;

/// <summary>
/// A list of racers, with the player's own row below. A league's list also shows who rises and falls.
/// </summary>
sealed class RankingList
{
    readonly LongList list = new(new Column(gap: 2, padding: 4));
    readonly Widget ownRow = new Column();
    readonly Label textEmpty = new(style: Lettering.Text);
    readonly Action<int> openRacer;

    /// <param name="openRacer">Called with the number of a player whose row was pressed.</param>
    /// <param name="buttons">Buttons below the list.</param>
    public RankingList(Action<int> openRacer, Widget buttons)
    {
        this.openRacer = openRacer;
        View = new Column(gap: 4) { list.Growing(), ownRow, buttons, textEmpty.Fill(20).Floating().Hidden() };
    }

    public Widget View { get; }

    /// <summary>The age of the list. A player can't load it again at once.</summary>
    public ListAge Age { get; } = new(secondsToRefresh: 10);

    /// <param name="own">The player's own row; its number is 0 if he hasn't run.</param>
    /// <param name="whenEmpty">The text for a list without racers.</param>
    /// <param name="groupSize">The number of racers in a league's group; null for any other list.</param>
    public void Show(
        List<TARankingPosition> racers,
        TARankingPosition own,
        [ContentName(ContentKind.Text)] string whenEmpty,
        int? groupSize = null
    )
    {
        list.Clear();
        ownRow.DestroyChildren();
        textEmpty.IsActiveItself = racers.Count == 0;
        textEmpty.Say(whenEmpty);
        var last = League.Zone.Stay;
        foreach (var racer in racers)
        {
            var row = new TimeAttackRankingItem(racer, groupSize, openRacer);
            if (groupSize is not null)
                AddDividers(last, row.leagueResult);
            last = row.leagueResult;
            list.Add(row);
        }
        if (own.userId > 0)
            ownRow.Add(new TimeAttackRankingItem(own, groupSize, openRacer));
        list.Scroll.NormalizedPosition = 1;
    }

    /// <summary>Adds the lines between racers who rise, stay and fall.</summary>
    void AddDividers(League.Zone above, League.Zone below)
    {
        if (above == League.Zone.Rise && below != League.Zone.Rise)
            list.Add(Divider("ranks/line-rises", "Rising", Tone.Meadow));
        if (below == League.Zone.Fall && above != League.Zone.Fall)
            list.Add(Divider("ranks/line-falls", "Falling", Tone.Berry));
    }

    static Widget Divider(
        [ContentName(ContentKind.Picture)] string line,
        [ContentName(ContentKind.Text)] string words,
        Tone tone
    )
    {
        var badge = new Badge("", tone);
        badge.Label.Say(words);
        return new Row(gap: 4) { new Dashes(line).Growing(), badge, new Dashes(line).Growing() }.High(16);
    }

    /// <summary>A dashed line from left to right.</summary>
    sealed class Dashes(string picture) : Widget
    {
        readonly Picture dash = Game.Current.Pictures[picture];

        protected override void Draw(Brush brush)
        {
            for (var x = Corner.X; x + dash.Size.X <= Corner.X + Size.X; x += dash.Size.X)
                brush.Picture(dash, new Vector2(x + dash.Size.X / 2, 0), Pose.Rest, Look.Plain);
        }
    }
}
