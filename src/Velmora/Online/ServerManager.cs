using Velmora.Services;

namespace Velmora.Online;

/// <summary>
/// The game's one way to its server. Whoever wants to know something there writes
/// <c>ServerManager.Instance.Ask(new GetNewestStages(), Show)</c>; docs/server.md says more.
/// </summary>
public sealed class ServerManager : Manager<ServerManager>
{
    /// <summary>Keys of requests that got no answer. The same request takes its own again, so it can't be done twice.</summary>
    readonly Dictionary<string, string> unanswered = [];

    public bool logEnabled = true;

    /// <summary>Of the server that this game plays on.</summary>
    public string Address => IsWithin ? ServerWithin.Address : Addresses.Instance.Server.TrimEnd('/') + "/";

    /// <summary>The server is a part of the game.</summary>
    public bool IsWithin => Addresses.Instance.Server == "";

    /// <summary>
    /// Asks, and hands over the answer when it comes. Who has pressed a button waits meanwhile before a pop-up, which is
    /// gone when <paramref name="onAnswer"/> or <paramref name="onFailure"/> is called, and hears why it failed.
    /// </summary>
    public void Ask<T>(Request<T> request, Action<T>? onAnswer = null, bool showPopup = false, Action? onFailure = null)
    {
        if (showPopup)
            ScreenPopup.Instance.ShowPopupLoading("PleaseWait", "Loading");
        if (InternetChecker.Instance.Reachable)
            StartRoutine(Wait());
        else
        {
            if (showPopup)
                ScreenPopup.Instance.ShowPopupOk("Message", "NoInternetConnection");
            onFailure?.Invoke();
        }

        IEnumerator<Wait> Wait()
        {
            var sent = Send(request, KeyOf(request));
            yield return Engine.Time.Wait.Until(() => sent.IsDone);
            if (!CheckServerMessage(sent, showPopup))
            {
                onFailure?.Invoke();
                yield break;
            }
            if (showPopup)
                ScreenPopup.Instance.Hide();
            onAnswer?.Invoke(sent.Answer);
        }
    }

    /// <summary>Only sends it: for who reads more from the answer than its text.</summary>
    public Sent<T> Send<T>(Request<T> request, string idempotencyKey = "", string state = "")
    {
        var address = Address + Request.Folder + request.Path;
        if (request is GetServerTime)
            return new(request, Game.Outside.Web.Get(address, request.TimeoutSeconds));
        var headers = new List<(string, string)>
        {
            ("Authorization", $"Bearer {AccountKey.Of(Game.Outside, Address)}"),
        };
        if (idempotencyKey != "")
            headers.Add(("Idempotency-Key", idempotencyKey));
        if (state != "")
            headers.Add(("If-Match", $"\"{state}\""));
        var form = request.ToForm(Addresses.Instance.SigningKey);
        return new(request, Game.Outside.Web.Post(address, form, request.TimeoutSeconds, headers));
    }

    /// <summary>Whether the answer can be used. If not, the player hears why, if he waits for it.</summary>
    public bool CheckServerMessage<T>(Sent<T> sent, bool showPopup)
    {
        if (sent.IsUsable)
        {
            Log($"Message retrieved by server: {sent.Text}");
            return true;
        }
        var (key, value) = sent.Text switch
        {
            "update" => ("UpdateGameVersion", ""),
            "mainte1" => ("FeatureMaintenance", ""),
            "mainte2" => ("ServerMaintenance", ""),
            _ => ("ServerError", sent.Problem == "" ? "Server Error" : sent.Problem),
        };
        Log($"ERROR! {sent.Path}: {(value == "" ? key : value)}");
        if (showPopup)
        {
            ScreenPopup.Instance.ShowPopupOk("Message", key, null, value);
            Game.Mixer.Play("ui_fail");
        }
        return false;
    }

    string KeyOf(Request request)
    {
        if (!request.Changes)
            return "";
        var form = string.Join('&', request.ToForm("").Select(field => $"{field.Name}={field.Value}"));
        var known = $"{Address}{request.Path}?{form}";
        if (!unanswered.TryGetValue(known, out var key))
            unanswered[known] = key = AccountKey.New(16);
        return key;
    }

    void Log(string line)
    {
        if (logEnabled)
            Game.Outside.Log(line);
    }
}
