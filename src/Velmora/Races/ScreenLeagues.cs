using Velmora.Online;
using Velmora.UI;

namespace Velmora.Races;

/// <summary>All leagues from the highest down, with a mark on the player's own.</summary>
public sealed class ScreenLeagues : Screen<ScreenLeagues>
{
    const float PrizeWidth = 44;

    Widget leagues = null!;

    protected override bool CoversScreens => true;

    protected override Widget Build() =>
        new Panel("Leagues", Tone.Gold, ButtonClose, gap: 8)
        {
            new Column(gap: 5).In(out leagues),
            new Label("LeagueRule", Lettering.Note),
            new Row(gap: 5, along: Align.Center)
            {
                PlayerLabel.WindUpKey(),
                new Label("MadeUpRacers", Lettering.Note.FromStart()).Growing(),
            }.Read(),
        };

    public override void Show(float delay)
    {
        leagues.DestroyChildren();
        for (var league = League.Highest; league >= League.Lowest; league--)
            leagues.Add(Row(league));
        base.Show(delay);
    }

    static Widget Row(int league)
    {
        var race = TimeAttackManager.Instance;
        var isOwn = league == race.CurrentLeague;
        var first = race.GetRewardByPosition(league, 1);
        return new Widget
        {
            new Image(isOwn ? "panels/slot-chosen" : "panels/well").Fill(),
            new Row(gap: 6, padding: (8, 4))
            {
                new Widget { new Image(Leagues.Picture(league)) }.Sized(62, 60),
                new Column(along: Align.Center)
                {
                    new Label($"LeagueName{league}", Lettering.Bold.FromStart()),
                    new PrizeRow(Lettering.Bold, PrizeWidth).Show(first).Read(),
                }.Growing(),
                isOwn ? new AvatarIcon() : null,
            }
                .Read()
                .Fill(),
        }.High(66);
    }

    public override void Back() => ButtonClose();
}
