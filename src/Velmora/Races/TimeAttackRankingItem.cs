using Velmora.Online;
using Velmora.UI;

namespace Velmora.Races;

/// <summary>A row of a ranking: a racer, his time, and what his place brings him.</summary>
public sealed class TimeAttackRankingItem : Pressable
{
    const float RowHeight = 32;

    /// <summary>The first racers have a medal in place of their number.</summary>
    internal const int Medals = 3;

    /// <summary>From this width on, the row also shows gems.</summary>
    const float WideFrom = 300;

    /// <summary>Below this width, the name needs all the room and the prizes are left out.</summary>
    const float NarrowBelow = 250;

    readonly TARankingPosition racer;
    Widget? gems;
    Widget? coins;
    Widget? decoration;

    /// <summary>
    /// Whether the racer rises or falls if the race ends like this. Only known in the ranking of a league.
    /// </summary>
    public League.Zone leagueResult { get; private set; }

    public int userId => racer.userId;

    static TimeAttackManager Race => TimeAttackManager.Instance;

    /// <param name="groupSize">The number of racers in the league's group; null in a ranking across leagues.</param>
    /// <param name="open">Called with the racer's number when the row is pressed.</param>
    public TimeAttackRankingItem(TARankingPosition racer, int? groupSize, Action<int> open)
    {
        this.racer = racer;
        var isMe = racer.userId == AccountManager.Instance.UserId;
        IsEnabled = !isMe;
        Clicked += () => open(racer.userId);
        Add(new Image(isMe ? "panels/slot-chosen" : "panels/well").Fill());
        var row = new Row(gap: 4, padding: new Insets(6, 0, 6, 0)).Read().Fill();
        Add(row);
        row.Add(
            new Widget
            {
                racer.position <= Medals
                    ? new Image($"prizes/medal-{racer.position}")
                    : new Label(style: Lettering.Bold) { Number = racer.position },
            }.Sized(24, RowHeight)
        );
        var face = new FaceOfPlayer();
        face.ShowPlayer(racer.userId);
        row.Add(face);
        var name = new PlayerLabel(Lettering.Bold.FromStart());
        name.Show(racer.userId, racer.username);
        row.Add(name.Growing());
        if (groupSize is not null && Prize.decoration is not null)
            row.Add(decoration = new Image(Leagues.Watch(Race.CurrentLeague)));
        row.Add(new Label(style: Lettering.Bold) { Text = TimeAttackManager.FormatTime(racer.time) });
        if (groupSize is { } racers)
            AddPrize(row, racers);
        else
            row.Add(new Image(Leagues.SmallPicture(racer.league)));
        this.High(RowHeight);
    }

    TimeAttackReward Prize => Race.GetRewardByPosition(Race.CurrentLeague, racer.position);

    static Row Amount([ContentName(ContentKind.Picture)] string icon, int quantity, float width) =>
        new Row(gap: 2, padding: new Insets(3, 0, 0, 0))
        {
            new Image(icon),
            new Label(style: Lettering.Bold) { Number = quantity },
        }.Wide(width);

    protected override void OnResized()
    {
        gems?.IsActiveItself = Size.X >= WideFrom;
        coins?.IsActiveItself = Size.X >= NarrowBelow;
        decoration?.IsActiveItself = Size.X >= NarrowBelow;
    }

    void AddPrize(Row row, int racers)
    {
        leagueResult = League.MoveOf(racer.position, racers, Race.relegationRate, Race.CurrentLeague);
        row.Add(coins = Amount("icons/coin", Prize.qtyCoins, 42));
        row.Add(gems = Prize.qtyGems > 0 ? Amount("icons/gem", Prize.qtyGems, 32) : new Widget().Wide(32));
        row.Add(
            new Widget
            {
                leagueResult == League.Zone.Stay
                    ? null
                    : new Image(leagueResult == League.Zone.Rise ? "ranks/rises" : "ranks/falls"),
            }.Sized(12, RowHeight)
        );
    }
}
