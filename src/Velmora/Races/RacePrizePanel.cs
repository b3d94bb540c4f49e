using Velmora.Online;
using Velmora.UI;

namespace Velmora.Races;

/// <summary>The panel that tells the player his place in the last race, and gives him the prize for it.</summary>
sealed class RacePrizePanel
{
    readonly Image imageLeagueInReward = new();
    readonly Label textName = new(style: Lettering.Bold) { IsPlain = true, MaxLines = 1 };
    readonly Label textTime = new(style: Lettering.Bold);
    readonly PrizeRow prizes = new(Lettering.Bold.Large()) { Gap = 14 };
    readonly MainButton buttonGetReward;
    readonly MainButton buttonContinueAfterGetReward;

    /// <param name="take">Called when the player wants his prize.</param>
    /// <param name="goOn">Called when he has got it and goes on.</param>
    public RacePrizePanel(Action take, Action goOn) =>
        View = new Panel("Position1", Tone.Gold, gap: 10)
        {
            new Widget
            {
                new Rays(ScreenEnterTimeAttack.RaysReach).At(Anchor.Center),
                imageLeagueInReward.At(Anchor.Center),
            }.High(72),
            textName,
            textTime,
            new Well(padding: 8) { prizes.Growing() },
            new MainButton("TakePrize", take).In(out buttonGetReward),
            new MainButton("GoOn", goOn, Tone.Sky).In(out buttonContinueAfterGetReward),
        }.At(Anchor.Center);

    public Panel View { get; }

    /// <summary>Whether the player has taken the prize, so that he can go on.</summary>
    public bool IsTaken
    {
        set
        {
            buttonGetReward.IsActiveItself = !value;
            buttonContinueAfterGetReward.IsActiveItself = value;
        }
    }

    public void Show(RaceResult result, TimeAttackReward prize)
    {
        if (result.Position <= TimeAttackRankingItem.Medals)
            View.Ribbon!.Label.Say($"Position{result.Position}");
        else
            View.Ribbon!.Label.Say("PositionX", result.Position);
        imageLeagueInReward.Picture = Game.Current.Pictures[Leagues.Picture(result.League)];
        textName.Text = AccountManager.Instance.Username;
        textTime.Text = TimeAttackManager.FormatTime(TimeSpan.FromMilliseconds(result.Milliseconds));
        prizes.Show(prize);
        IsTaken = false;
    }
}
