using Velmora.Services;
using Velmora.UI;

namespace Velmora.Online;

/// <summary>
/// The game's one way to its server. To ask it something, write
/// <c>InternetChecker.Instance.CheckInternetAndExecuteOnServer(new GetNewestStages(), Show)</c>; docs/server.md says
/// more.
/// </summary>
public sealed class ServerManager : Manager<ServerManager>
{
    /// <summary>The address of the server within the game. No other server can ever have it.</summary>
    public const string AddressWithin = "http://localhost:0/";

    public bool logEnabled = true;

    /// <summary>The address of the server that this game plays on.</summary>
    public string Address => IsWithin ? AddressWithin : Addresses.Instance.Server.TrimEnd('/') + "/";

    /// <summary>Whether the server is a part of the game.</summary>
    public bool IsWithin => Addresses.Instance.Server == "";

    /// <summary>
    /// Does what <see cref="InternetChecker.CheckInternetAndExecuteOnServer"/> does, for callers that wait for the end
    /// or need more of the answer than its text.
    /// </summary>
    public IEnumerator<Wait> Asking<T>(
        Request<T> request,
        Action<Sent<T>> onAnswer,
        bool showPopup = false,
        Action<Sent<T>?>? onFailure = null
    )
    {
        if (showPopup)
            ScreenPopup.Instance.ShowPopupLoading("PleaseWait", "Loading");
        if (!InternetChecker.Instance.Reachable)
        {
            if (showPopup)
                TellFailure<T>(null);
            onFailure?.Invoke(null);
            yield break;
        }
        var sent = Send(request);
        yield return Wait.Until(() => sent.IsDone);
        if (CheckServerMessage(sent, showPopup))
        {
            if (showPopup)
                ScreenPopup.Instance.HideLoading();
            onAnswer(sent);
        }
        else
            onFailure?.Invoke(sent);
    }

    /// <summary>Only sends a request, without a pop-up and without a check of the answer.</summary>
    /// <param name="accountKey">The key of the account to speak for, if it isn't the player's own.</param>
    public Sent<T> Send<T>(Request<T> request, string idempotencyKey = "", string state = "", string? accountKey = null)
    {
        var address = Address + Request.Folder + request.Path;
        if (request is GetServerTime)
            return new(request, Game.Outside.Web.Get(address, request.secondsToTimeout));
        var headers = new List<(string, string)>
        {
            ("Authorization", $"Bearer {accountKey ?? AccountKey.Of(Game.Outside, Address)}"),
        };
        if (request.NetworkToken != "")
            headers.Add(("Network-Token", request.NetworkToken));
        if (idempotencyKey != "")
            headers.Add(("Idempotency-Key", idempotencyKey));
        if (state != "")
            headers.Add(("If-Match", $"\"{state}\""));
        var form = request.ToForm(Addresses.Instance.SigningKey);
        return new(request, Game.Outside.Web.Post(address, form, request.secondsToTimeout, headers));
    }

    /// <summary>Tells the player why a request has failed for which he has waited without a pop-up.</summary>
    /// <param name="sent">Null if nothing could be sent.</param>
    public void TellFailure<T>(Sent<T>? sent)
    {
        if (sent is null)
            ScreenPopup.Instance.ShowPopupOk("Message", "NoInternetConnection");
        else
            CheckServerMessage(sent, showPopup: true);
    }

    /// <summary>
    /// Tells whether the answer can be used. If it can't, and the player waits for it, he is told why.
    /// </summary>
    public bool CheckServerMessage<T>(Sent<T> sent, bool showPopup)
    {
        if (sent.IsUsable)
        {
            Log($"Message retrieved by server: {sent.Text}");
            return true;
        }
        Log($"ERROR! {sent.Path}: {sent.Refusal?.ToString() ?? sent.Problem}");
        if (!showPopup)
        {
            // The server takes nothing from an outdated game, so the player must know whatever was asked.
            if (sent.Refusal is Refusal.OldGame)
                RefusalNotice.Instance.Tell(Refusal.OldGame);
            return false;
        }
        if (sent.Refusal is { } refusal)
            RefusalNotice.Instance.TellNow(refusal);
        else
            ScreenPopup.Instance.ShowPopupOk("Message", "ServerError");
        Game.Mixer.Play("ui_fail");
        return false;
    }

    void Log(string line)
    {
        if (logEnabled)
            Game.Outside.Log(line);
    }
}
