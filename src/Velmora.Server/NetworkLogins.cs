using System.Net.Http.Headers;

namespace Velmora.Server;

/// <summary>Asks the friends network to whom a login token belongs.</summary>
public static class NetworkLogins
{
    static readonly TimeSpan longestAnswer = TimeSpan.FromSeconds(4);

    /// <param name="address">The address of the network. If it is empty, nobody can sign in there.</param>
    public static Func<string, Task<string>> At(string address, HttpMessageInvoker web) =>
        address == "" ? static _ => Task.FromResult("") : token => IdOf(address, token, web);

    /// <returns>The player's number at the network; "" if the token is invalid or the network doesn't answer.</returns>
    static async Task<string> IdOf(string address, string token, HttpMessageInvoker web)
    {
        using var timeout = new CancellationTokenSource(longestAnswer);
        try
        {
            using var question = new HttpRequestMessage(
                HttpMethod.Get,
                address.TrimEnd('/') + NetworkQueries.OwnProfile
            );
            question.Headers.Authorization = new AuthenticationHeaderValue("Bearer", token);
            using var answer = await web.SendAsync(question, timeout.Token).ConfigureAwait(false);
            if (!answer.IsSuccessStatusCode)
                return "";
            using var json = NetworkQueries.Parse(
                await answer.Content.ReadAsStringAsync(timeout.Token).ConfigureAwait(false)
            );
            return json is null ? "" : NetworkQueries.Text(json.RootElement, "id");
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or FormatException)
        {
            return "";
        }
    }
}
