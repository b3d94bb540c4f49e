using Velmora.Core;
using Velmora.Server;
using Velmora.Server.Tests;

namespace Velmora.Bench;

/// <summary>
/// Checks that the server refuses forged requests: those in another player's name, answers to others' duels, and
/// repeated likes.
/// </summary>
sealed class Forgeries : IMeasurement
{
    const int Tries = 10_000;
    const int Players = 20;
    const string Key = "key";

    readonly Random random = new(1);

    public IEnumerable<Figure> Measure()
    {
        using var server = new DirectServer(Key);
        yield return new($"forged requests accepted of {Tries}", Count(server), "requests", Most: 0);
    }

    int Count(DirectServer server)
    {
        var numbers = Enumerable
            .Range(0, Players)
            .Select(i => Ask(server, i, new CreateUser { userData = UserData.NoChanges }))
            .Select(reply => SavedList.Number(reply.Text.Split('|')[0])!.Value)
            .ToArray();
        var stage = Number(Ask(server, 0, TestStage.Of(numbers[0])));
        var duel = Number(Ask(server, 0, TestDuel.Begun(numbers[0], numbers[1])));
        var accepted = 0;
        for (var i = 0; i < Tries; i++)
        {
            // The sender is never the player who may send this request.
            var sender = 2 + random.Next(Players - 2);
            var victim = numbers[random.Next(2)];
            Request forged = random.Next(8) switch
            {
                0 => new SaveUserData { userId = victim, userData = UserData.NoChanges },
                1 => new CreateUsername { userId = victim, username = "Forged" },
                2 => new SaveHouse { userId = victim, placed = "forged" },
                3 => new SaveInventory { userId = victim, equipped = "forged" },
                4 => TestStage.Of(victim),
                5 => TestDuel.Answered(numbers[sender], duel),
                6 => TestDuel.Answered(numbers[1], duel),
                _ => new SubmitStageInteraction { stageId = stage, liked = 1 },
            };
            var reply = Ask(server, sender, forged, random.Next(4) == 0 ? "another key" : Key);
            accepted += reply is { Status: 200, Text: not "error" } && forged is not SubmitStageInteraction ? 1 : 0;
        }
        // Each player may like the stage once.
        var likes = new GetStageById()
            .Answer.Read(Ask(server, 0, new GetStageById { stageId = stage }).Text)
            .Single()
            .qtyLikes;
        return accepted + Math.Max(0, likes - (Players - 2));
    }

    static int Number(Reply reply) => Formats.Number.Read(reply.Text);

    static Reply Ask(DirectServer server, int sender, Request request, string key = Key) =>
        server.Answer(
            DirectServer.QuestionOf(request, key) with
            {
                AccountKey = $"player {sender}",
                IfMatch = "\"1\"",
            }
        );
}
