namespace Velmora.Online;

/// <summary>Tells whether the game's server can be reached. The server within the game always can.</summary>
public sealed class InternetChecker : Manager<InternetChecker>
{
    static ServerManager Server => ServerManager.Instance;

    public bool Reachable => Server.IsWithin || Game.Outside.IsOnline();

    /// <summary>
    /// Sends a request, and hands over the answer when it comes. A player who has pressed a button waits before a
    /// pop-up, which is gone when <paramref name="onAnswer"/> is called, or tells why it failed.
    /// </summary>
    /// <param name="onFailure">Gets the failed reply, or null if nothing could be sent.</param>
    public void CheckInternetAndExecuteOnServer<T>(
        Request<T> request,
        Action<T>? onAnswer = null,
        bool showPopup = false,
        Action<Sent<T>?>? onFailure = null
    ) => Server.StartRoutine(Server.Asking(request, sent => onAnswer?.Invoke(sent.Answer), showPopup, onFailure));
}
