using Velmora.Services;
using Velmora.UI;

namespace Velmora.Races;

/// <summary>The panel at the end of a race, with the player's time and his best one.</summary>
sealed class RaceEndPanel
{
    readonly Widget shineNewRecord = new Rays(reach: 110);
    readonly GoldFigures textPlayerTime = new();
    readonly Ribbon contentNewRecord = new("NewRecord", Tone.Berry, isLarge: false);
    readonly Label textBestPlayerTime = new(style: Lettering.Bold);
    readonly ShareKey share;
    readonly Row ways;

    /// <param name="restart">Runs the race again.</param>
    /// <param name="goHome">Brings the hero back to the town.</param>
    public RaceEndPanel(Action restart, Action goHome) =>
        View = new Panel("Finish", Tone.Gold, gap: 8)
        {
            new Widget("Time")
            {
                shineNewRecord.At(Anchor.Center),
                new Column(gap: 5, along: Align.Center) { textPlayerTime, contentNewRecord }.At(Anchor.Center),
            }.High(58),
            new Well
            {
                new Label("BestTime", Lettering.Text.FromStart()).Growing(),
                textBestPlayerTime,
                new ShareKey(ButtonShare, Sharer.RewardForRecord).In(out share),
            },
            new Row(gap: 8, across: Align.Fill)
            {
                new MainButton("Again", restart).Growing(),
                new TownButton(goHome, "ToTheTown").Growing(),
            }.In(out ways),
        }.Hidden();

    public Panel View { get; }

    public void Show(TimeSpan time, TimeSpan bestTime, bool newRecord)
    {
        shineNewRecord.IsActiveItself = newRecord;
        contentNewRecord.IsActiveItself = newRecord;
        share.Pays = newRecord;
        ScreenTimeAttack.ShowTime(time, textPlayerTime);
        textBestPlayerTime.Text = TimeAttackManager.FormatTime(bestTime);
        Fit();
    }

    /// <summary>In a small window the buttons stand side by side, because the ranking needs the room below.</summary>
    public void Fit() => ways.IsColumn = ScreenRankingTimeAttack.LeavesRoom;

    /// <summary>
    /// Shares the player's time. A new record earns coins only with the first card, even if the player closes that
    /// without sharing it.
    /// </summary>
    void ButtonShare()
    {
        if (ScreenManager.Instance.Animating)
            return;
        Sharer.Instance.ShareTimeAttack(giveReward: share.Pays);
        share.Pays = false;
    }
}
