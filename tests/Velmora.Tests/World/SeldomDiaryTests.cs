namespace Velmora.Tests.World;

/// <summary>
/// Tests moments that most players meet once or never: lessons, locks, finds, refusals. What comes of each word must
/// stay as it is stored in the folder Diaries.
/// </summary>
public sealed class SeldomDiaryTests
{
    const string Summer = "2026-07-01";

    [Theory]
    // ---- First times, and what is still locked
    [InlineData(
        "bench-lesson",
        "AlreadyDidWorkshopTutorial1=0 AlreadyDidWorkshopTutorial2=0 draft beaver BuildStage Yes enter*8 wait:1 "
            + "piece cell:2,2 wait:1 cell:2,2 wait:2 enter "
            + "arrow:Right*2 arrow:Up arrow:Down arrow:Left on:sign-plus,2 on:sign-plus,2 on:sign-minus,2 on:sign-back,1 arrow:Right on:sign-close on:bin"
    )]
    [InlineData("bench-locked", "CurrentWorld=1 CurrentStage=0 beaver BuildStage wait:1")]
    [InlineData("house-locked", "CurrentWorld=1 house Decorate wait:1 on:locked on:locked,3 wait:4 on:locked,4")]
    [InlineData("first-world", "CurrentWorld=0 CurrentStage=9 portal HardStages Next Dungeon? wait:1 home")]
    [InlineData("stage-closed", "CurrentWorld=1 CurrentStage=9 beaver builder Stages wait:1")]
    [InlineData("temple-lessons", "temple wait:5 wait:8 wait:8 wait:8 home temple wait:9 wait:9")]
    // ---- The second time
    [InlineData("house-again", "arcade machine Escape home house Decorate chair BuyAll? Yes? wait:1 home house home")]
    [InlineData(
        "shops-again",
        "rides desk wait:1 keys:Right*4 TryRide walk BackToShop wait:1 Escape wait:1 desk wait:1 home "
            + "clothes desk wait:1 keys:Right*4 Escape wait:1 desk wait:1 home "
            + "accessories desk wait:1 keys:Right*4 Escape wait:1 desk wait:1 home "
            + "ScreenBuyAvatar wait:1 keys:Right*4 Escape wait:1 ScreenBuyAvatar wait:1"
    )]
    [InlineData("rematch", "MinigameTickets=3 arcade machine Play? ByChance rest PlayAgain wait:12")]
    [InlineData(
        "shared-again",
        "draft beaver BuildStage Yes TestStage win PublishStage ShareKey Share Close Ok? ShareKey Share Close Ok? BackToTown "
            + "home beaver on:pieces,1 wait:2 on:sign-share Share Close Ok? on:sign-share Share Close Ok? home "
            + "hare StartRace run ranking ShareKey Share Close Ok? ShareKey Share Close Ok? home house on:sign-share Share Close on:sign-share Share"
    )]
    [InlineData("lists-again", "beaver on:delay wait:2 on:star Play walk ButtonMenuWorkshop wait:2 on:delay wait:2")]
    [InlineData("voted-twice", "beaver Play win Fun Next win Boring Leave wait:3 Play win wait:3")]
    [InlineData(
        "second-builder",
        "beaver builder Stages Escape Escape Play win Skip Builder Stages wait:6 Refresh wait:1"
    )]
    [InlineData(
        "second-world",
        "CurrentWorld=2 Energy=5 forest:3 fall BackToLastRoom wait:6 home Energy=5 forest:3 fall BackToLastRoom wait:6 home "
            + "Energy=5 toy:3 fall BackToLastRoom wait:6 home Energy=5 toy:3 fall BackToLastRoom wait:6 home"
    )]
    [InlineData("two-shirts", "EquipmentsEquipped=1 EquipmentInventory=0,1|0,1| load ButtonInventory")]
    [InlineData("last-chair", "HouseInventory=0,30,1| load house Decorate wait:1 carry:icon drop")]
    // ---- Friends
    [InlineData(
        "network",
        "network ScreenSocial line:None FriendsNetwork Ok line:Good FriendsNetwork Ok "
            + "line:None wait:9 Refresh Ok line:Refusal wait:9 Refresh Ok line:Good Escape ButtonOptions SignOut Ok"
    )]
    [InlineData(
        "friend-visited",
        "rival AddFriend Escape house Visit on:town_door,1 Home write:0010 on:town_door Home"
    )]
    [InlineData(
        "friend-challenged",
        "rival AddFriend Escape arcade machine Challenge Escape fight Watch wait:2 Escape Watch wait:60 home"
    )]
    [InlineData("lost-duel-watched", "arcade machine Play? ByChance rest BackToDuels? Watch wait:14 Escape")]
    [InlineData("friend-invited", "ScreenZentropAd CopyInvitation wait:4 enter wait:3 enter")]
    // ---- Presents and finds
    [InlineData("boosts", "ScreenHealthBoost boost film boost film boost film boost film Escape enter*2")]
    [InlineData(
        "films",
        "WorkshopTickets=5 MinigameTickets=0 Energy=1 load ScreenBuyWorkshopTicket MainButton film "
            + "ScreenBuyMinigameTicket MainButton film ScreenBuyEnergy MainButton film home rat EnterDungeon fall WatchVideo film walk"
    )]
    [InlineData("boost-over", "ScreenHealthBoost boost film Escape later:0.03 later:0.01 ScreenHealthBoost boost film")]
    [InlineData(
        "carnival-chest",
        "ScreenTimedChest chest wait:2 enter wait:4 enter wait:2 OneMoreChest? film chest",
        "2027-02-15"
    )]
    [InlineData(
        "chest-in-haste",
        "ScreenTimedChest chest wait:1 enter keys:Enter,Enter,Enter,Enter,Enter,Enter,Enter,Enter wait:4 OneMoreChest film on:shelf,1 wait:3"
    )]
    [InlineData("quests", "quests ScreenDailyReward Escape ScreenDailyQuest Claim*3 AllThree wait:5")]
    [InlineData("quests-in-a-fight", "forest:3 quests wait:2 win wait:4 home")]
    [InlineData(
        "relic",
        "QtyCollectibleDungeonRelic=3 rat EnterDungeon walk orb ButtonOptions GiveUp Yes wait:4 enter "
            + "PlayAgain walk orb ButtonOptions GiveUp Yes wait:4 enter*2 Town"
    )]
    [InlineData("relic-owed", "QtyCollectibleDungeonRelic=5 rat enter")]
    // ---- In the middle of a stage
    [InlineData("sign-in-on-the-way", "forest:3 wait:2 ButtonOptions SignIn wait:1")]
    // ---- What ends, and what can't be reached
    [InlineData("fair", "ScreenNews later:107.999 later:0.01 on:house", "2026-10-31")]
    [InlineData("race-over", "hare later:240 StartRace Ok")]
    [InlineData("race-prize", "hare StartRace run ToTheTown later:168 hare enter*6")]
    [InlineData("race-cut-off", "hare StartRace line:None run ranking TryAgain")]
    [InlineData("stage-by-name", "beaver write:WAVE Search home beaver write:0000 Search Ok")]
    [InlineData("ore-cart", "arena:ore-cart ride:12.5 ride:3 wait:1 ride:6 wait:2 ride:8 wait:20")]
    [InlineData("ore-cart-derailed", "arena:ore-cart wait:8 keys:Up keys:Down wait:3")]
    [InlineData("notes", "arena:notes wait:5 keys:Left,Up*8 keys:Right,Up*16 keys:Left,Up*8 wait:30")]
    public void A_moment_is_as_its_diary_says(string name, string words, string day = Summer)
    {
        using var diary = new SeldomDiary(day);
        diary.Follow(words);
        StoredDiary.ShouldBe($"seldom-{name}", diary.ToString());
    }
}
