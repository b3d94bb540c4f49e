using System.Text.Json;
using Velmora.Engine.Storage;
using Velmora.Services;

namespace Velmora.Online;

/// <summary>
/// The friends network, whoever runs it: signs the player in through his browser, and answers questions by path. What opens
/// his account there lies in a file that only he can read.
/// </summary>
public sealed class SocialNetwork : Manager<SocialNetwork>
{
    const string FileName = "network-login";
    const string GameName = "velmora";
    const float TimeoutSeconds = 7;

    /// <summary>From one question whether he has said yes to the next.</summary>
    const float UsualSeconds = 5;
    const int MostBytesOfPicture = 1 << 20;

    static string Address => Addresses.Instance.Network.TrimEnd('/');

    /// <summary>Without an address it has no buttons.</summary>
    public bool IsOffered => Address != "";

    /// <summary>By which it knows him; "" while he is signed out.</summary>
    public string Token { get; private set; } = "";

    public bool IsLoggedIn => Token != "";

    /// <summary>Who was signed in the last time is so again.</summary>
    public void Restore()
    {
        if (IsOffered && PrivateFile.TryRead(Game.Outside, FileName, out var lines))
            Token = lines.FirstOrDefault("");
    }

    /// <summary>He says yes in his browser, as long as that takes. <see cref="IsLoggedIn"/> tells whether he did.</summary>
    public IEnumerator<Wait> LogIn(params string[] permissions)
    {
        var asked = Post("/oauth/device", ("client_id", GameName), ("scope", string.Join(' ', permissions)));
        yield return Wait.Until(() => asked.IsDone);
        using var login = NetworkQueries.Parse(asked.Text);
        if (!asked.Succeeded || login is null)
            yield break;
        var code = NetworkQueries.Text(login.RootElement, "device_code");
        // Nothing else than a page: the device would open anything.
        var page = NetworkQueries.Text(login.RootElement, "verification_uri_complete");
        if (page.StartsWith("https://", StringComparison.Ordinal))
            Links.Instance.Open(page);

        var seconds =
            NetworkQueries.Of(login.RootElement, "interval") is { ValueKind: JsonValueKind.Number } interval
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
            if (error == "slow_down")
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

    /// <summary>Asks in the player's name. Whatever makes no sense is only told the log.</summary>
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

    /// <summary>Somebody's picture, wherever it lies. It is round.</summary>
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
