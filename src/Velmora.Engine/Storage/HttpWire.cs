namespace Velmora.Engine.Storage;

/// <summary>
/// Sends requests over the network, on threads of its own. It follows no redirects, keeps no cookies, and encrypts
/// everything that leaves this computer.
/// </summary>
sealed class HttpWire(Func<HttpMessageHandler>? handler)
{
    /// <summary>The bytes that are read at once.</summary>
    const int PieceBytes = 16 * 1024;

    /// <summary>How often a slowed-down request reads.</summary>
    const int PiecesPerSecond = 4;

    readonly Lazy<HttpClient> client = new(() =>
        new HttpClient(handler?.Invoke() ?? Network()) { Timeout = Timeout.InfiniteTimeSpan }
    );

    static SocketsHttpHandler Network() => new() { AllowAutoRedirect = false, UseCookies = false };

    public async Task<WebAnswer> Ask(WebRequest request)
    {
        // Preparing the very first request takes a tenth of a second, which would hold up a frame.
        await GameThread.Leave();
        try
        {
            var address = new Uri(request.Address);
            if (!Web.Reaches(address))
                return Failed("Only encrypted connections leave this computer.");

            using var message = new HttpRequestMessage(request.Method, address);
            if (request.Method == HttpMethod.Post)
                message.Content = new FormUrlEncodedContent(
                    request.Fields.Select(field => KeyValuePair.Create(field.Name, field.Value))
                );
            foreach (var (name, value) in request.Headers)
                message.Headers.Add(name, value);

            using var response = await client
                .Value.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, request.Cancelled)
                .ConfigureAwait(false);
            Interlocked.Exchange(ref request.total, response.Content.Headers.ContentLength ?? 0);
            return new WebAnswer((int)response.StatusCode, await Read(response, request).ConfigureAwait(false))
            {
                Error = response.IsSuccessStatusCode ? "" : $"{(int)response.StatusCode} {response.ReasonPhrase}",
                Headers = response.Headers.ToDictionary(
                    header => header.Key,
                    header => string.Join(',', header.Value),
                    StringComparer.OrdinalIgnoreCase
                ),
            };
        }
        catch (Exception e)
        {
            // Whatever went wrong, for the game it simply means that there is no answer.
            return Failed(e.Message);
        }
    }

    static async Task<byte[]> Read(HttpResponseMessage response, WebRequest request)
    {
        using var body = new MemoryStream();
        var slowRate = request.bytesPerSecond;
        var piece = new byte[slowRate > 0 ? slowRate / PiecesPerSecond : PieceBytes];
        await using var stream = await response.Content.ReadAsStreamAsync(request.Cancelled).ConfigureAwait(false);
        while (await stream.ReadAsync(piece, request.Cancelled).ConfigureAwait(false) is > 0 and var length)
        {
            if (Interlocked.Add(ref request.received, length) > request.MostBytes)
                throw new InvalidDataException("The answer is too long.");
            body.Write(piece, 0, length);
            if (slowRate > 0)
                await Task.Delay(TimeSpan.FromSeconds((double)length / slowRate), request.Cancelled)
                    .ConfigureAwait(false);
        }
        return body.ToArray();
    }

    static WebAnswer Failed(string reason) => new(0, "") { Error = reason };
}
