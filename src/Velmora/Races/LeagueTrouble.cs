using Velmora.Online;
using Velmora.UI;

namespace Velmora.Races;

/// <summary>Says why the ranking of the player's group can't be shown, and offers to try again.</summary>
sealed class LeagueTrouble : Column
{
    readonly Label textConnectionProblem = new(style: Lettering.Text);

    public LeagueTrouble(Action tryAgain)
        : base(gap: 10, across: Align.Center)
    {
        Add(textConnectionProblem);
        Add(new Button("TryAgain", tryAgain, Tone.Sky).Wide(170));
    }

    /// <summary>Names the present reason: there is no line, or the server doesn't answer.</summary>
    public void Tell() =>
        textConnectionProblem.Say(InternetChecker.Instance.Reachable ? "ServerMaintenance" : "NoInternetConnection");
}
