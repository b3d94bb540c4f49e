using Velmora.UI;

namespace Velmora.Online;

/// <summary>Lets the player keep one of two saves, after he has played the same game on two computers.</summary>
public sealed class ScreenSaveOverrideChecker : Screen<ScreenSaveOverrideChecker>
{
    readonly SaveCard local;
    readonly SaveCard server;
    Action<bool>? answer;

    public ScreenSaveOverrideChecker()
    {
        local = new("friends/computer", "ThisComputer", ButtonKeepLocal);
        server = new("friends/server", "Server", ButtonKeepCloud);
    }

    protected override bool ComesUnasked => true;

    /// <summary>Keys begin on neither save, so that none is chosen by accident.</summary>
    public override Widget? FirstForKeys => null;

    protected override Widget Build() =>
        new Panel("WhichSave", width: 312, widest: 400)
        {
            new Row(gap: 12) { local.Growing(), server.Growing() },
            new Label("OtherIsLost", Lettering.Note),
        };

    /// <param name="answer">Called with true if the player keeps the save on this computer.</param>
    public void Ask(UserData localData, UserData cloudData, Action<bool> answer)
    {
        this.answer = answer;
        var (here, there) = (localData.lastSaveDate.ToDate(), cloudData.lastSaveDate.ToDate());
        local.Show(localData, isNewer: here > there);
        server.Show(cloudData, isNewer: there > here);
        Screens.ShowUpon(this);
    }

    public void ButtonKeepLocal() => Answer(keepsLocal: true);

    public void ButtonKeepCloud() => Answer(keepsLocal: false);

    void Answer(bool keepsLocal)
    {
        if (answer is not { } tell)
            return;
        answer = null;
        Screens.Hide(this);
        tell(keepsLocal);
    }
}
