using Velmora.Engine.Sprites;
using Velmora.Engine.Storage;
using Velmora.House;
using Velmora.Online;
using Velmora.Tests.Races;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;
using Velmora.World.Landscapes;

namespace Velmora.Tests.House;

public sealed class VisitTests
{
    const string Worn = "2|1|||||";

    static FriendHouseInfo Of(int number, string house, string worn = Worn) =>
        new()
        {
            playerId = number,
            username = $"Player {number}",
            stringHouse = house,
            playerEquipedEquipments = worn,
        };

    static void Arrive(Household home)
    {
        home.Life.WaitUntil(() => home.Life.Places.IsOnTheWay);
        home.Life.WaitUntil(() => !home.Life.Places.IsOnTheWay);
    }

    static PlayerHouse Here(Household home) => ((PlayerHouseRoom)home.Life.Places.currentLocation!).House;

    static bool WearsTrousers(PlayerFriend host) =>
        host.Object.FindAllBelow<Animator>().Exists(layer => layer.Object is { Name: "Pants", IsActive: true });

    /// <summary>
    /// The player goes from one house to the next and home again. Each house has one host in his own clothes, and
    /// nothing is stored.
    /// </summary>
    [Fact]
    public void From_house_to_house_and_back_to_where_he_stood()
    {
        using var home = new Household("0-0|1;1;0,1,2,3,3/&");
        var (stored, places) = (home.Stored, home.Life.Places);
        home.Life.StandOn(new(7, 7));
        ScreenManager.Instance.Open<ScreenVisitHouses>();
        home.Life.Wait(1);

        places.MoveToFriendHouse(Of(50, "0-0|2;2;0,23,2,3,3/0,23,2,3,3/7,7,7/&"));
        Arrive(home);
        var first = Here(home).playerFriend!;
        Assert.Single(Here(home).CurrentRoom.addedItems);
        Assert.True(WearsTrousers(first));
        Assert.Equal(new(5, 9), home.Life.Hero.currentPosIndex);
        home.Life.Game.Tap(first.Object.Position + Landscape.Lift);
        home.Life.WaitUntil(static () => Voices.Instance.IsSpeaking);

        places.MoveToFriendHouse(Of(51, "1-1|1;1;&1;1;&", worn: "2||||||"));
        Arrive(home);
        var second = Here(home).playerFriend!;
        Assert.True(first.IsDestroyed);
        Assert.False(WearsTrousers(second));

        // The host strolls about, and keeps away from doors.
        var steps = 0;
        var cell = second.currentPosIndex;
        for (var tenth = 0; tenth < 300; tenth++)
        {
            home.Life.Wait(0.1);
            steps += second.currentPosIndex != cell ? 1 : 0;
            cell = second.currentPosIndex;
            Assert.InRange(cell.x, 2, 7);
            Assert.InRange(cell.y, 2, 6);
        }
        Assert.InRange(steps, 8, 16);

        places.ExitFriendHouse();
        Arrive(home);
        Assert.Equal((home.House, new Vector2Int(7, 7)), (Here(home), home.Life.Hero.currentPosIndex));
        Assert.IsType<ScreenVisitHouses>(ScreenManager.Instance.currentScreen);
        Assert.Equal(stored, home.Stored);
    }

    /// <summary>The hero visits somebody from his seat, and comes back to it.</summary>
    [Fact]
    public void A_rocking_horse_rests_when_its_rider_gets_up_also_after_a_visit()
    {
        const string horse = "0,21,4,5,3/";
        using var home = new Household($"0-0|1;1;{horse}&");
        var body = home.House.CurrentRoom.addedItems[0].Object.FindAllBelow<Animator>()[0].Object;
        home.Life.StandOn(new(3, 5));
        home.Go(Direction.Right);
        Assert.NotEqual(0, body.LocalRotation);
        home.Life.Places.MoveToFriendHouse(Of(50, HouseLayout.Default));
        Arrive(home);
        home.Life.Places.ExitFriendHouse();
        Arrive(home);
        home.Go(Direction.Left);
        Assert.Equal((new Vector2Int(3, 5), 0), (home.Life.Hero.currentPosIndex, body.LocalRotation));
    }

    /// <summary>A player's card in the town leads to his house, and its front door leads back to the town.</summary>
    [Fact]
    public void From_the_town_he_comes_back_to_the_town()
    {
        using var home = new Household();
        var places = home.Life.Places;
        places.ExitBuilding();
        Arrive(home);
        var cell = home.Life.Hero.currentPosIndex;
        places.MoveToFriendHouse(Of(50, HouseLayout.Default));
        Arrive(home);
        home.Go(Direction.Down);
        Arrive(home);
        Assert.IsType<Town>(places.currentLocation);
        Assert.Equal(cell, home.Life.Hero.currentPosIndex);
    }

    /// <summary>
    /// Visitors see a moved chair or a new room. Nothing is sent if nothing has changed. Each house follows its own
    /// save, so the server knows which one is older.
    /// </summary>
    [Fact]
    public void Visitors_find_whatever_has_changed()
    {
        var sent = new List<string>();
        var last = "";
        using var home = new Household(
            "0-0|1;1;0,1,2,3,3/&",
            web: Web.Answering(request =>
            {
                var before = last;
                last = request.Address.Split('/')[^1];
                if (last != "SaveHouse.php")
                    return "12/24/2026 08:00:00";
                Assert.Equal("SaveUserDataV2.php", before);
                sent.Add(request.Fields.Single(field => field.Name == "placed").Value);
                return "1";
            })
        );
        AccountManager.Instance.CreateAccount(7, "Ann");

        GoOut();
        Assert.Empty(sent);

        home.ComeIn();
        home.Click("Decorate");
        home.Move(2, 3, 4, 6);
        home.Click("Save");
        home.Answer(yes: true);
        GoOut();
        Assert.Equal(["0-0|1;1;0,1,4,6,3/&"], sent);

        home.ComeIn();
        home.Life.Save.Coins = 500;
        Assert.True(HouseEditorManager.Instance.TryUpgrade());
        home.Life.Places.UpgradeHouse();
        Arrive(home);
        GoOut();
        Assert.Equal("1-1|1;1;0,1,4,6,3/&1;1;&", sent[^1]);

        void GoOut()
        {
            home.Life.Places.ExitBuilding();
            Arrive(home);
            home.Life.Wait(1);
        }
    }

    /// <summary>Houses from other players may contain anything. Whatever can be built must be built at once.</summary>
    [Fact]
    public void Ten_thousand_pieces_fill_a_house_within_a_second()
    {
        var pieces = string.Concat(
            Enumerable.Range(0, 10_000).Select(i => $"{i % 9},{i % 50},{i % 11},{i / 11 % 12},{i % 7}/")
        );
        // A single visit may take long while the computer is busy, but not every one.
        Assert.Contains(Enumerable.Range(0, 5), _ => SecondsOfVisit() < 1);

        double SecondsOfVisit()
        {
            using var home = new Household();
            var clock = System.Diagnostics.Stopwatch.StartNew();
            home.Life.Places.MoveToFriendHouse(Of(50, $"9-x|a;b;{pieces}&{pieces}&"));
            Arrive(home);
            var seconds = clock.Elapsed.TotalSeconds;
            Assert.True(Here(home).CurrentRoom.addedItems.Count > 20);
            return seconds;
        }
    }

    [Fact]
    public void On_a_tour_the_next_house_is_another_one()
    {
        using var life = new TestRace();
        var owners = new List<int>();
        HouseVisits.Instance.VisitRandomHouse();
        for (var house = 0; house < 3; house++)
        {
            life.WaitUntil(() => LocationManager.Instance.IsOnTheWay);
            life.WaitUntil(() => !LocationManager.Instance.IsOnTheWay);
            owners.Add(((PlayerHouseRoom)LocationManager.Instance.currentLocation!).House.Owner!.playerId);
            HouseVisits.Instance.ButtonNextFriendHouse();
        }
        Assert.Distinct(owners);
    }
}
