#if DEVELOPER
using System.Net;
using System.Text.Json;
using Velmora.Characters;
using Velmora.Online;
using Velmora.Services;

namespace Velmora.Start;

/// <summary>
/// A friends network within the game, for trying things out. It lets everybody sign in, answers the game's queries, and
/// some of its people play the game, too.
/// </summary>
public sealed class TryOutNetwork : DelegatingHandler
{
    const string Address = "https://friends.invalid";

    /// <summary>Somebody who has an account at the network.</summary>
    /// <param name="Picture">The town's picture that stands for his photograph.</param>
    /// <param name="Name">The name under which he plays this game; "" for the player, who chooses his own.</param>
    /// <param name="Changes">How far he has come in this game, as a save sends it.</param>
    sealed record Person(string Id, string First, string Last, string Picture, string Name, string Changes);

    /// <summary>The category of each part of a saved outfit, such as "7|5|||||".</summary>
    static readonly PlayerEquipment.Category[] wornPlaces =
    [
        PlayerEquipment.Category.Shirt,
        PlayerEquipment.Category.Pants,
        PlayerEquipment.Category.Shoes,
        PlayerEquipment.Category.Accessory,
        PlayerEquipment.Category.Accessory,
        PlayerEquipment.Category.Accessory,
        PlayerEquipment.Category.Mount,
    ];

    static readonly Person player = new("p0", "Robin", "", "portal", "", "");

    static readonly Person[] people =
    [
        new("p1", "River", "Bell", "rides", "Mika", Played(hero: 3, worn: "3||||||14", level: 12, world: 1, stage: 9)),
        new("p2", "Ben", "", "house", "Tofu", Played(hero: 6, worn: "7|5|||||", level: 8, world: 0, stage: 12)),
        new(
            "p3",
            "May",
            "Oak",
            "clothes",
            "Sir Bark",
            Played(hero: 4, worn: "12|2||1|||", level: 21, world: 2, stage: 4)
        ),
        new(
            "p4",
            "Noor",
            "Hill",
            "arcade",
            "Juniper",
            Played(hero: 8, worn: "||27||||9", level: 5, world: 0, stage: 7)
        ),
    ];

    TryOutNetwork(HttpMessageHandler outside)
        : base(outside) { }

    /// <summary>Connects the network. It must be called before anybody has asked anything.</summary>
    public static void Open(ServerWithin server)
    {
        server.Network = Address;
        Addresses.Instance.Network = Address;
        server.InnerHandler = new TryOutNetwork(server.InnerHandler!);
        ServerManager.Instance.StartRoutine(Invite());
    }

    /// <summary>Returns what a player who has come this far would have sent to the game's server.</summary>
    static string Played(int hero, string worn, int level, int world, int stage)
    {
        var record = new UserData
        {
            currentAvatar = hero,
            inventoryAvatar = $"{hero}|",
            equipmentsEquipped = worn,
            equipmentsInInventory = string.Concat(
                worn.Split('|')
                    .Index()
                    .Where(piece => piece.Item != "")
                    .Select(piece => $"{(int)wornPlaces[piece.Index]},{piece.Item}|")
            ),
            playerLevelAndXp = $"{level},0",
            worldId = world,
            stageId = stage,
        };
        return UserData.GetStringModifiedUserData(new UserData(), record);
    }

    /// <summary>Signs up the network's people on the game's server, as every player does.</summary>
    static IEnumerator<Wait> Invite()
    {
        var server = ServerManager.Instance;
        var known = server.Send(new GetUsersInfoById { networkIds = string.Join(',', people.Select(it => it.Id)) });
        yield return Wait.Until(() => known.IsDone);
        if (known.IsUsable && known.Answer.Count > 0)
            yield break;
        foreach (var person in people)
        {
            var key = AccountKey.New(32);
            var made = server.Send(
                new CreateUser { username = person.Name, userData = person.Changes },
                accountKey: key
            );
            yield return Wait.Until(() => made.IsDone);
            if (!made.IsUsable)
                yield break;
            var link = new SyncAccountOnServer
            {
                userId = made.Answer.userId,
                socialName = SyncAccountOnServer.Network,
                socialId = person.Id,
                networkToken = person.Id,
            };
            var linked = server.Send(link, accountKey: key);
            yield return Wait.Until(() => linked.IsDone);
        }
    }

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        if (!request.RequestUri!.AbsoluteUri.StartsWith(Address, StringComparison.Ordinal))
            return base.SendAsync(request, cancel);
        var whose = request.Headers.Authorization?.Parameter;
        HttpContent? answer = Uri.UnescapeDataString(request.RequestUri.PathAndQuery) switch
        {
            "/oauth/device" => Json(new { device_code = player.Id, interval = 0 }),
            "/oauth/token" => Json(new { access_token = player.Id }),
            NetworkQueries.OwnProfile
                when people.Append(player).FirstOrDefault(person => person.Id == whose) is { } known => Json(
                Entry(known)
            ),
            NetworkQueries.Friends when whose == player.Id => Json(new { data = people.Select(Entry) }),
            ['/', 'p', 'i', 'c', '/', .. var name] => Picture(name),
            _ => null,
        };
        return Task.FromResult(
            new HttpResponseMessage(answer is null ? HttpStatusCode.NotFound : HttpStatusCode.OK) { Content = answer }
        );
    }

    static object Entry(Person person) =>
        new
        {
            id = person.Id,
            first_name = person.First,
            last_name = person.Last,
            picture = new { data = new { url = $"{Address}/pic/{person.Picture}" } },
        };

    static StringContent Json(object value) => new(JsonSerializer.Serialize(value));

    static ByteArrayContent Picture(string name)
    {
        using var file = new MemoryStream();
        Shot.Of(PictureBook.Installed[$"place_pictures/{name}"]).Write(file);
        return new(file.ToArray());
    }
}
#endif
