using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>A duel in the list: the opponent, and either the result or what is to be done.</summary>
public sealed class ContainerMinigameMatch : Row
{
    readonly Opponent opponent = new();
    readonly Ribbon ribbonVictory = new("Victory", Tone.Gold, isLarge: false);
    readonly Ribbon ribbonDefeat = new("Defeat", Tone.Ink, isLarge: false);
    readonly Label score = new(style: Lettering.Bold);
    readonly Widget result;
    readonly Label textOpponentsTurn = new("WaitingForOther", Lettering.Note);
    readonly Button buttonPlay;
    readonly Button buttonReplay;
    MatchInfo matchInfo = null!;

    public ContainerMinigameMatch()
        : base(gap: 6, padding: new Insets(8, 3, 6, 7))
    {
        IsRead = true;
        buttonPlay = new Button("Answer", () => Matchmaker.Instance.Answer(matchInfo), icon: "duels/swords").ForGood();
        buttonReplay = new Button(null, () => Matchmaker.Instance.Watch(matchInfo), Tone.Sky, "icons/sign-play");
        Add(new Image("panels/button-cream").Fill(new Insets(0, 0, 0, -1)).Floating());
        Add(opponent.Growing());
        Add(result = new Column(gap: 2) { ribbonVictory, ribbonDefeat, score }.Wide(78));
        Add(textOpponentsTurn.Wide(104));
        Add(buttonPlay.Sized(104, 40));
        Add(buttonReplay.Sized(44, 40).Named("Watch"));
    }

    public void Set(MatchInfo match)
    {
        matchInfo = match;
        opponent.Show(match.opponentId, match.opponentUsername, match.opponentAvatarId, DaysLeft(match));
        result.IsActiveItself = !match.IsOpen;
        buttonReplay.IsActiveItself = !match.IsOpen;
        if (!match.IsOpen)
            ShowResult(match);
        buttonPlay.IsActiveItself = match.IsPendingMatch;
        textOpponentsTurn.IsActiveItself = match is { IsOpen: true, IsPendingMatch: false };
    }

    void ShowResult(MatchInfo match)
    {
        ribbonVictory.IsActiveItself = match.IsWon;
        ribbonDefeat.IsActiveItself = !match.IsWon;
        var (mine, others) = DuelJudge.Score(match);
        score.Text = string.Create(CultureInfo.InvariantCulture, $"{mine} : {others}");
    }

    static string DaysLeft(MatchInfo match)
    {
        var game = Game.Current;
        var days = Countdown.Days((int)match.TimeLeft(game.ServerClock).TotalSeconds);
        return days == "" ? "" : $"{game.Texts["ExpiresIn"]} {days}";
    }
}
