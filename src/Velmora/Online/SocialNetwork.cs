using System.Text.Json;
using Velmora.Engine.Storage;
using Velmora.Services;

namespace Velmora.Online;

/// <summary>
/// The friends network, whoever runs it. It signs the player in through his browser, and answers queries by path. The
/// login is kept in a file that only the player can read.
/// </summary>
public sealed class SocialNetwork : Manager<SocialNetwork>
{
    const string FileName = "network-login";
    const string GameName = "velmora";
    const float TimeoutSeconds = 7;

    /// <summary>
    /// Seconds between two checks whether the player has agreed in his browser, if the network names no other interval.
    /// </summary>
    const float UsualSeconds = 5;
    const int MostBytesOfPicture = 1 << 20;

    static string Address => Addresses.Instance.Network.TrimEnd('/');

    /// <summary>Whether the game has the address of a network. Without one its buttons are hidden.</summary>
    public bool IsOffered => Address != "";

    /// <summary>The token by which the network knows the player; "" while he is signed out.</summary>
    public string Token { get; private set; } = "";

    public bool IsLoggedIn => Token != "";

    /// <summary>Signs in with the token of the last time, if there is one.</summary>
    public void Restore()
    {
        if (IsOffered && PrivateFile.TryRead(Game.Outside, FileName, out var lines))
            Token = lines.FirstOrDefault("");
    }

    /// <summary>
    /// Opens the network's page in the browser, and waits until the player has agreed there. <see cref="IsLoggedIn"/>
    /// tells whether he did.
    /// </summary>
    public IEnumerator<Wait> LogIn(params string[] permissions)
    {
        var asked = Post("/oauth/device", ("client_id", GameName), ("scope", string.Join(' ', permissions)));
        yield return Wait.Until(() => asked.IsDone);
        using var login = NetworkQueries.Parse(asked.Text);
        if (!asked.Succeeded || login is null)
            yield break;
        var code = NetworkQueries.Text(login.RootElement, "device_code");
        // Only web pages are opened: the device would open anything.
        var page = NetworkQueries.Text(login.RootElement, "verification_uri_complete");
        if (page.StartsWith("https://", StringComparison.Ordinal))
            Links.Instance.Open(page);

        var seconds =
            NetworkQueries.Property(login.RootElement, "interval") is { ValueKind: JsonValueKind.Number } interval
            && interval.TryGetSingle(out var wish)
                ? wish
                : UsualSeconds;
        while (true)
        {
            yield return Wait.RealSeconds(seconds);
            var answer = Post(
                "/oauth/token",
                ("client_id", GameName),
                ("grant_type", "urn:ietf:params:oauth:grant-type:device_code"),
                ("device_code", code)
            );
            yield return Wait.Until(() => answer.IsDone);
            using var reply = NetworkQueries.Parse(answer.Text);
            var error = reply is null ? "" : NetworkQueries.Text(reply.RootElement, "error");
            if (answer.Succeeded && reply is not null)
            {
                Token = NetworkQueries.Text(reply.RootElement, "access_token");
                PrivateFile.TryWrite(Game.Outside, FileName, Token);
                yield break;
            }
            // An answer that got lost on the way says nothing about the player, who may just be agreeing.
            if (error == "slow_down" || answer.IsNetworkError)
                seconds += UsualSeconds;
            else if (error != "authorization_pending")
                yield break;
        }
    }

    public void LogOut()
    {
        if (!IsLoggedIn)
            return;
        Token = "";
        PrivateFile.TryWrite(Game.Outside, FileName, []);
    }

    /// <summary>Sends a query in the player's name. An answer that makes no sense is only written to the log.</summary>
    public void Ask(string path, Action<JsonElement> onAnswer, Action? onFailure = null)
    {
        StartRoutine(Asking());

        IEnumerator<Wait> Asking()
        {
            var sent = Game.Outside.Web.Get(
                Address + path,
                TimeoutSeconds,
                headers: [("Authorization", $"Bearer {Token}")]
            );
            yield return Wait.Until(() => sent.IsDone);
            using var reply = sent.Succeeded ? NetworkQueries.Parse(sent.Text) : null;
            if (reply is not null)
            {
                onAnswer(reply.RootElement);
                yield break;
            }
            Game.Outside.Log($"The friends network doesn't answer: {sent.Error}");
            onFailure?.Invoke();
        }
    }

    /// <summary>Loads a picture from any address, and makes it round.</summary>
    public void LoadImgFromURL(string address, int diameter, Action<Picture> onPicture)
    {
        StartRoutine(Loading());

        IEnumerator<Wait> Loading()
        {
            var sent = Game.Outside.Web.Get(address, TimeoutSeconds, MostBytesOfPicture);
            yield return Wait.Until(() => sent.IsDone);
            if (sent.Succeeded && Photo.Read(sent.Body, diameter) is { } picture)
                onPicture(picture);
            else
                Game.Outside.Log($"{sent.Error}/Img Url: {address}");
        }
    }

    static WebRequest Post(string path, params (string, string)[] fields) =>
        Game.Current.Outside.Web.Post(Address + path, fields, TimeoutSeconds);
}
