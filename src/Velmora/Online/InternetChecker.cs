namespace Velmora.Online;

/// <summary>Whether the game's server can be reached. The one within the game always can.</summary>
public sealed class InternetChecker : Manager<InternetChecker>
{
    static ServerManager Server => ServerManager.Instance;

    public bool Reachable => Server.IsWithin || Game.Outside.IsOnline();

    /// <summary>
    /// Asks the server, and hands over the answer when it comes. Who has pressed a button waits meanwhile before a pop-up,
    /// which is gone when <paramref name="onAnswer"/> is called, or tells why it failed.
    /// </summary>
    /// <param name="onFailure">Gets what came back, or null if nothing could be sent.</param>
    public void CheckInternetAndExecuteOnServer<T>(
        Request<T> request,
        Action<T>? onAnswer = null,
        bool showPopup = false,
        Action<Sent<T>?>? onFailure = null
    ) => Server.StartRoutine(Server.Asking(request, sent => onAnswer?.Invoke(sent.Answer), showPopup, onFailure));
}
