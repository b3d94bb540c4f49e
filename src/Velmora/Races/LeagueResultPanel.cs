using Velmora.Online;
using Velmora.UI;

namespace Velmora.Races;

/// <summary>The panel that tells the player whether he rises, stays or falls after a race.</summary>
sealed class LeagueResultPanel
{
    readonly Image imageLeagueInLeaguesResult = new();
    readonly Widget shineLeague = new Rays(ScreenEnterTimeAttack.RaysReach);
    readonly Label textLeagueResultsMessage = new(style: Lettering.Bold);

    public LeagueResultPanel(Action goOn) =>
        View = new Panel("Message", Tone.Meadow, gap: 10)
        {
            new Widget { shineLeague.At(Anchor.Center), imageLeagueInLeaguesResult.At(Anchor.Center) }.High(84),
            textLeagueResultsMessage,
            new MainButton("GoOn", goOn, Tone.Sky),
        }.At(Anchor.Center);

    public Panel View { get; }

    /// <param name="league">The league in which the player is now.</param>
    public void Show(RaceResult result, int league)
    {
        var hasWon = result is { HasStayedAway: false, Zone: League.Zone.Rise };
        shineLeague.IsActiveItself = hasWon;
        imageLeagueInLeaguesResult.Picture = Game.Current.Pictures[Leagues.Picture(league)];
        View.Ribbon!.Label.Say(hasWon ? "Congratulations" : "Message");
        View.Ribbon.Tone =
            hasWon ? Tone.Meadow
            : result is { HasStayedAway: false, Zone: League.Zone.Stay } ? Tone.Sky
            : Tone.Berry;
        var message =
            result.HasStayedAway ? "LeagueInactivity"
            : result.Zone == League.Zone.Stay ? "LeagueStay"
            : result.Zone == League.Zone.Fall ? "LeagueRelegation"
            : result.League == League.Highest ? "LeagueWin"
            : "LeaguePromoted";
        textLeagueResultsMessage.Say(message, Leagues.Name(league));
    }
}
