using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Services;

namespace Velmora.Server.Tests;

/// <summary>A player's computer: a running game with an account key of its own, that asks as the game does.</summary>
public sealed class Caller : IDisposable
{
    public static readonly string SigningKey = Addresses.Installed()[nameof(Addresses.SigningKey)];

    readonly Game game;
    readonly HashSet<Type> asked;

    /// <param name="server">Leads to the server within a game; null for the network.</param>
    /// <param name="address">"" for the server within.</param>
    public Caller(Func<HttpMessageHandler>? server, string address, HashSet<Type>? asked = null)
    {
        this.asked = asked ?? [];
        game = new Game(new Outside { Web = Web.Online(server), IsOnline = () => true });
        game.Root.Add<ServerManager>();
        game.Root.Add<Addresses>().Server = address;
    }

    /// <summary>The number of the player's account; 0 until <see cref="SignUp"/>.</summary>
    public int Number { get; private set; }

    public Caller SignUp(string name = "", string changes = "")
    {
        var data = changes == "" ? UserData.NoChanges : changes;
        Number = Ask(new CreateUser { username = name, userData = data }).userId;
        return this;
    }

    /// <exception cref="InvalidOperationException">The server didn't answer it.</exception>
    public T Ask<T>(Request<T> request, string key = "", string state = "")
    {
        var sent = Send(request, key, state);
        return sent.IsUsable
            ? sent.Answer
            : throw new InvalidOperationException($"{request.Path}: {sent.Status} \"{sent.Text}\" {sent.Problem}");
    }

    public Sent<T> Send<T>(Request<T> request, string key = "", string state = "")
    {
        asked.Add(request.GetType());
        game.Enter();
        var sent = ServerManager.Instance.Send(request, key, state);
        while (!sent.IsDone)
        {
            game.Step();
            // The game advances in real time; otherwise it would give up before the server could answer.
            Thread.Sleep(TimeSpan.FromSeconds(GameTime.StepSeconds));
        }
        return sent;
    }

    public void Dispose() => game.Dispose();
}
