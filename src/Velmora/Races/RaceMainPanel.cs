using Velmora.UI;

namespace Velmora.Races;

/// <summary>
/// The panel from which a race starts, with the player's league, the race's stages and his best time.
/// </summary>
sealed class RaceMainPanel
{
    readonly Image imageLeague = new();
    readonly Label textLeague = new(style: Lettering.Bold.FromStart());
    readonly Label[] stages = new Label[3];
    readonly Widget stageList;
    readonly Label textBest = new(style: Lettering.Bold);

    public RaceMainPanel(Action start, Action close) =>
        View = new Panel("TimeAttack", Tone.Sky, close, gap: 6)
        {
            new Row(gap: 10)
            {
                imageLeague,
                new Column(gap: 3) { textLeague, new EndsIn(Race.TimeRemaining) }.Growing(),
            }.Read(),
            new Column(gap: 2) { Stage(0), Stage(1), Stage(2) }.In(out stageList),
            new Well { new Label("BestTime", Lettering.Text.FromStart()).Growing(), textBest }.Read(),
            new MainButton("StartRace", start),
        };

    public Panel View { get; }

    static TimeAttackManager Race => TimeAttackManager.Instance;

    Widget Stage(int number) =>
        new Well(padding: (6, 3))
        {
            new Badge($"{number + 1}", Tone.Gold).Wide(18),
            new Label(style: Lettering.Text.FromStart()).In(out stages[number]).Growing(),
        }.Read();

    public void Show()
    {
        imageLeague.Picture = Game.Current.Pictures[Leagues.Picture(Race.CurrentLeague)];
        textLeague.Say($"LeagueName{Race.CurrentLeague}");
        foreach (var (index, _) in LocationManager.Instance.Campaign.Race(Race.currentTimeAttack).Index())
            stages[index].Say($"Race{Race.currentTimeAttack}Stage{index + 1}");
        textBest.Text = Race.bestTime == TimeSpan.Zero ? "–" : TimeAttackManager.FormatTime(Race.bestTime);
        stageList.IsActiveItself = ScreenRankingTimeAttack.LeavesRoom;
    }
}
