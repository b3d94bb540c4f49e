namespace Velmora.Tools.Strolls;

/// <summary>
/// Everything that there is to do in an evening, from the town and back. A word with a capital letter presses the
/// button with this name or text, and with <c>?</c> only if the button appears. <see cref="StrollWords"/> explains the
/// other words. The way home isn't listed, because the player finds it by himself.
/// </summary>
static class Strolls
{
    public static readonly Dictionary<string, string> All = new()
    {
        // ---- The campaign
        ["stage"] = "forest:3 win on walk",
        ["stage-lost"] = "toy:3 fall BackToLastRoom walk",
        ["stage-risen"] = "music:3 fall Revive walk",
        ["stage-film"] = "music:3 fall WatchVideo film walk",
        ["stage-again"] = "forest:3 walk again walk",
        ["stage-hard"] = "forest:hard win on walk",
        ["stage-quit"] = "toy:3 close",
        ["puzzle-skipped"] = "forest:3 skip SkipStage? walk",
        ["puzzle-film"] = "forest:3 skip WatchVideo film walk",
        ["boss"] = "forest:boss win walk",
        ["boss-lost"] = "toy:boss fall BackToLastRoom walk",
        ["boss-quit"] = "music:boss close",
        ["worlds"] = "portal HardStages? Dungeon? Escape Escape",

        // ---- Races
        ["race"] = "hare StartRace run ToTheTown",
        ["race-left"] = "hare StartRace walk GiveUp",
        ["race-again"] = "hare StartRace walk again run Again run ToTheTown",
        ["race-quit"] = "hare StartRace walk close",
        ["race-house"] = "hare StartRace run ranking rival Visit walk Home",
        ["race-house-again"] = "hare StartRace run ranking rival Visit walk Home Escape Again run ToTheTown",
        ["race-stage"] = "hare StartRace run ranking builder Stages Play walk",
        ["race-stage-again"] =
            "hare StartRace run ranking builder Stages Play walk ButtonMenuWorkshop Escape Escape Again run ToTheTown",

        // ---- Duels
        ["duel"] = "arcade walk machine Play? ByChance fight",
        ["duel-lost"] = "arcade machine Play? ByChance rest",
        ["duel-closed"] = "arcade machine Play? ByChance rest Close wait:1",
        ["duel-again"] = "arcade machine Play? ByChance fight PlayAgain? fight",
        ["duel-watched"] = "arcade machine Play? ByChance fight BackToDuels? Watch wait:8 Escape",
        ["duel-quit"] = "arcade machine Play? ByChance wait:8 close",
        ["duel-house"] =
            "arcade machine Play? ByChance fight BackToDuels? rival Visit walk Home Escape Play? ByChance fight",
        ["duel-stage"] =
            "arcade machine builder Stages Play walk ButtonMenuWorkshop Escape Escape Play? ByChance fight",

        // ---- Others' stages
        ["builder"] = "beaver Play win Fun? Leave",
        ["builder-next"] = "beaver Play win Skip? Next walk",
        ["builder-again"] = "beaver Play win Skip? Restart walk again walk",
        ["builder-lost"] = "beaver Play fall GiveUp RestartHint walk fall GiveUp BackToWorkshop",
        ["builder-risen"] = "beaver Play fall Revive walk",
        ["builder-quit"] = "beaver Play win close",
        ["builder-house"] = "beaver Play win Skip? builder Visit walk Home",
        ["builder-house-next"] = "beaver Play win Skip? builder Visit walk Home Escape Next walk",
        ["builder-house-again"] = "beaver Play win Skip? builder Visit walk Home Escape Restart walk",
        ["builder-stages"] = "beaver Play win Skip? builder Stages Play walk",
        ["lists-house"] = "beaver Play walk ButtonMenuWorkshop builder Visit walk Home Escape Play walk",
        ["lists-stages"] = "beaver builder Stages Play walk",
        ["lists-bench"] = "beaver Play walk ButtonMenuWorkshop BuildStage",

        // ---- The workbench
        ["bench"] = "draft beaver BuildStage Yes piece",
        ["bench-test"] = "draft beaver BuildStage Yes TestStage walk fall walk StopTest",
        ["bench-published"] = "draft beaver BuildStage Yes TestStage win PublishStage",
        ["bench-quit"] = "draft beaver BuildStage Yes TestStage walk close",

        // ---- The dungeon
        ["dungeon"] = "rat EnterDungeon walk win on walk fall EndRun Town",
        ["dungeon-again"] =
            "rat EnterDungeon walk ButtonOptions GiveUp Yes PlayAgain walk ButtonOptions GiveUp Yes Town",
        ["dungeon-risen"] = "rat EnterDungeon walk fall Revive walk",
        ["dungeon-end"] = "rat EnterDungeon walk descend",
        ["dungeon-shop"] = "rat EnterDungeon walk ButtonOptions GiveUp Yes Accessories Escape Town",
        ["dungeon-quit"] = "rat EnterDungeon walk close",

        // ---- Houses
        ["house"] = "house walk Decorate chair BuyAll? Save? Yes? walk",
        ["house-enlarged"] = "house Enlarge Buy? Yes? Ok? walk",
        ["house-quit"] = "house Decorate chair close",
        ["neighbours"] = "house Visit SurpriseVisit walk NextHouse walk Home",
        ["friend"] = "rival Visit walk out",

        // ---- Shops
        ["clothes"] = "clothes walk desk goods Buy? Yes? Ok?",
        ["accessories"] = "accessories walk desk goods Buy? Yes? Ok?",
        ["rides"] = "rides walk desk TryRide walk BackToShop TryRide walk BackToShop",
        ["claw"] = "arcade claw",
        ["gems"] = "ScreenShop WatchVideo? Escape",
        ["heroes"] = "ScreenBuyAvatar Buy? Yes? Choose?",
        ["bag"] = "ButtonInventory AccessoriesStore? Escape ClothesStore? Escape",

        // ---- Presents
        ["chest"] = "ScreenTimedChest chest OneMoreChest? film",
        ["gift"] = "ScreenDailyReward TakeIt?",
        ["boost"] = "ScreenHealthBoost boost film",
        ["energy"] = "ScreenBuyEnergy Buy1Energy? Yes?",
        ["quests"] = "ScreenDailyQuest",

        // ---- Lessons, by each door
        ["lesson"] = "lesson out wait:8",
        ["lesson-portal"] = "lesson ButtonTown Portal wait:8",
        ["lesson-beaver"] = "lesson ButtonTown Workshop wait:8",
        ["lesson-house"] = "lesson ButtonTown Home wait:8",

        // ---- Ways and keys
        ["warp-store"] = "ButtonTown ClothesStore walk out wait:8 ButtonTown RidesStore walk",
        ["warp-beaver"] = "ButtonTown Workshop wait:8",
        ["news"] = "ScreenNews Pressable wait:8",
        ["friends"] = "ButtonSocial Escape rival AddFriend? RemoveFriend?",
        ["options"] = "ButtonOptions Controls? Escape Language? Escape",
        // The window becomes tall, then wide again.
        ["turned"] = "turn turn",

        // ---- The game itself
        ["restart"] = "close",
        // The computer sleeps for a night while the game is open.
        ["night"] = "sleep",
        // Somebody passes the game on: another player signs in, and out again.
        ["pass"] = "ButtonOptions SignIn? GoOnAs? ImNewHere? Ready? wait:8 home ButtonOptions SignOut SignOut wait:8",
        // He looks at his old pass, signs out, and becomes somebody new.
        ["pass-again"] =
            "ButtonOptions SignIn? GoOnAs? ImNewHere? Ready? wait:8 home ButtonOptions Look? Escape home ButtonOptions SignOut SignOut wait:8 "
            + "home ButtonOptions SignIn ImNewHere Ready wait:8 home ButtonOptions SignOut SignOut wait:8",
        ["new-beginning"] = "begin",
    };
}
