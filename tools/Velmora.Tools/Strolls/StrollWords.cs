using Velmora.Bosses;
using Velmora.Core;
using Velmora.Dungeon;
using Velmora.Engine;
using Velmora.Friends;
using Velmora.House;
using Velmora.Minigames;
using Velmora.Online;
using Velmora.Presents;
using Velmora.Props;
using Velmora.Races;
using Velmora.Services;
using Velmora.Shops;
using Velmora.Tools.Maps.Players;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.Workshop;
using Velmora.World;

namespace Velmora.Tools.Strolls;

/// <summary>
/// What the player does at each lower-case word of a stroll. A word can have a value after a colon: "forest:3".
/// </summary>
static class StrollWords
{
    /// <summary>How slow the simulated player is whose keys run the race; 0 is the quickest.</summary>
    const int RacerSlowness = 3;
    const int LongestDuelSeconds = 120;
    const int MostStages = 25;

    static LocationManager Places => LocationManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;
    static Hero.Player Hero => GameManager.Instance.player;

    public static readonly Dictionary<string, Action<Stroller, string>> All = new()
    {
        // ---- From the town
        ["hare"] = static (stroller, _) => Meet(stroller, Places.town.npcTimeAttack),
        ["beaver"] = static (stroller, _) => Meet(stroller, Places.town.npcWorkshop),
        ["rat"] = static (stroller, _) => Meet(stroller, Places.town.npcDungeon),
        ["portal"] = static (stroller, _) => RunInto(stroller, Places.currentLocation!.townPortal!.currentPosIndex),
        ["house"] = static (stroller, _) => Enter(stroller, BuildingEntrance.Type.PlayerHouse),
        ["arcade"] = static (stroller, _) => Enter(stroller, BuildingEntrance.Type.Minigames),
        ["clothes"] = static (stroller, _) => Enter(stroller, BuildingEntrance.Type.Clothes),
        ["accessories"] = static (stroller, _) => Enter(stroller, BuildingEntrance.Type.Accessories),
        ["rides"] = static (stroller, _) => Enter(stroller, BuildingEntrance.Type.Mounts),
        ["forest"] = static (stroller, stage) => SetOut(stroller, 0, stage),
        ["toy"] = static (stroller, stage) => SetOut(stroller, 1, stage),
        ["music"] = static (stroller, stage) => SetOut(stroller, 2, stage),

        // ---- Anywhere
        ["walk"] = static (stroller, _) => Walk(stroller),
        ["home"] = static (stroller, _) => stroller.Visitor.GoHome(),
        ["out"] = static (stroller, _) => stroller.Visitor.WaitUntil(() => Visitor.IsFree && GoOut(), atMost: 10),
        ["wait"] = static (stroller, seconds) =>
            stroller.Visitor.Wait(int.Parse(seconds, CultureInfo.InvariantCulture)),
        ["film"] = static (stroller, _) => stroller.Visitor.Wait(ScreenFilm.FilmSeconds + 2),
        ["turn"] = static (_, _) => Game.Current.Outside.Screen.Turn(),
        ["rival"] = static (stroller, _) => ShowCard(stroller, Rival.All.First().Number),
        ["builder"] = static (stroller, _) => ShowCard(stroller, FirstStages.All.First().Stage.userID),

        // ---- On a stage
        ["win"] = static (stroller, _) => Win(stroller),
        ["on"] = static (stroller, _) => GoOn(stroller),
        ["fall"] = static (stroller, _) => Fall(stroller),
        ["again"] = static (stroller, _) => Restart(stroller),
        ["skip"] = static (stroller, _) => AskToSkip(stroller),
        ["descend"] = static (stroller, _) => Descend(stroller),

        // ---- At a race, and a duel
        ["run"] = static (stroller, _) => Run(stroller),
        ["ranking"] = static (stroller, _) =>
            stroller.Until(
                static () => Screens.IsScreenOpen<ScreenRankingTimeAttack>() && Visitor.IsQuiet,
                "the ranking"
            ),
        ["machine"] = static (stroller, _) => Use<StoreArcade>(stroller),
        ["fight"] = static (stroller, _) => Fight(stroller, strikes: true),
        ["rest"] = static (stroller, _) => Fight(stroller, strikes: false),

        // ---- Things to buy and to place
        ["desk"] = static (stroller, _) => Use<StoreDesk>(stroller),
        ["claw"] = static (stroller, _) => Places.currentLocation!.Object.FindBelow<ArcadeMachine>()!.Hit(),
        ["goods"] = static (stroller, _) =>
            Visitor.Buttons.OfType<ButtonPlayerEquipmentShop>().LastOrDefault()?.Click(),
        ["chest"] = static (stroller, _) => ScreenTimedChest.Instance.Chests[0].Click(),
        ["boost"] = static (stroller, _) => ScreenHealthBoost.Instance.ButtonBoostWithVideo(),
        ["chair"] = static (stroller, _) => PlaceChair(stroller),
        ["draft"] = static (stroller, _) => SaveManager.Instance.WorkshopStageDraft = NextDraft(stroller),
        ["piece"] = static (stroller, _) =>
            stroller.Visitor.Tap(Visitor.Buttons.OfType<ButtonWorkshopObject>().First()),

        // ---- Beginnings
        ["lesson"] = static (stroller, _) => EndLesson(stroller),
    };

    // ---- People and doors

    /// <summary>Puts the hero on a cell at once.</summary>
    static void StandOn(Vector2Int cell)
    {
        Places.Grid.RemoveObjectFromPosition(Hero.currentPosIndex, TileCodes.PLAYER);
        Hero.SetPosition(cell.Centre, cell);
        Places.Grid.PutObjectOnPosition(cell, TileCodes.PLAYER, Hero.Object);
    }

    /// <summary>Lets the hero run into whatever stands on this cell, from below.</summary>
    static void RunInto(Stroller stroller, Vector2Int cell)
    {
        stroller.Until(static () => Visitor.IsFree, "his feet");
        StandOn(cell + Direction.Down);
        stroller.Visitor.Wait(0.1);
        stroller.Visitor.Press(Direction.Up, 0.3);
        stroller.Until(static () => Screens.OpenScreens.Count > 1 && Visitor.IsQuiet, "an answer");
    }

    static void Meet(Stroller stroller, Npc neighbour)
    {
        RunInto(stroller, neighbour.currentPosIndex);
        stroller.Until(
            static () =>
                Visitor.IsQuiet
                && Screens.currentScreen is ScreenBaseModel { LetsPlayerWalk: false } and not ScreenDialogue,
            "what there is to choose"
        );
    }

    static void Enter(Stroller stroller, BuildingEntrance.Type house)
    {
        stroller.Until(static () => Visitor.IsFree, "his feet");
        StandOn(Places.town[house].Outside);
        stroller.Visitor.Wait(0.1);
        stroller.Visitor.Press(Direction.Up, 0.4);
        stroller.Until(static () => Places is { currentLocation: not Town, IsOnTheWay: false }, $"the door of {house}");
    }

    static bool GoOut()
    {
        Places.currentLocation!.GoOut();
        return Places.IsOnTheWay;
    }

    static void Use<T>(Stroller stroller)
        where T : InteractableProp
    {
        stroller.Until(static () => Visitor.IsFree, "his feet");
        Places.currentLocation!.Object.FindBelow<T>()!.Hit();
        stroller.Until(
            static () =>
                Visitor.IsQuiet && Screens.currentScreen is { } screen and not (ScreenIngame or ScreenDialogue),
            "an answer"
        );
        stroller.Visitor.Wait(1);
    }

    static void ShowCard(Stroller stroller, int player)
    {
        stroller.Until(static () => Visitor.IsQuiet, "quiet");
        SocialManager.Instance.ShowProfile(player);
        stroller.Until(static () => Visitor.IsQuiet && Screens.currentScreen is ScreenUserProfile, "somebody's card");
    }

    static void Walk(Stroller stroller)
    {
        for (var tries = 0; tries < 5; tries++)
        {
            stroller.Until(static () => Visitor.IsFree && Visitor.IsQuiet, "his feet");
            if (stroller.Visitor.Walks())
                return;
            // The hero may still be getting up.
            stroller.Visitor.Wait(1);
        }
        throw new TimeoutException($"He can't take a step. {Stroller.Scene}");
    }

    // ---- The campaign

    static void SetOut(Stroller stroller, int world, string stage)
    {
        var isHard = stage == "hard";
        var stages = (isHard ? Places.worldStagesHard : Places.worldStages)[world];
        var number =
            isHard ? 1
            : stage == "boss" ? stages.Length - 1
            : int.Parse(stage, CultureInfo.InvariantCulture);
        Places.SetOut(world, number, isHard);
        stroller.Until(
            static () => Places is { currentLocation: Checkpoint, IsOnTheWay: false } && Visitor.IsFree,
            "a room"
        );
        GoOn(stroller);
    }

    /// <summary>Goes through the exit door as soon as it opens.</summary>
    static void GoOn(Stroller stroller)
    {
        var place = Places.currentLocation!;
        stroller.Until(static () => Visitor.IsFree, "his feet");
        var door = (place as Checkpoint)?.WayOn ?? ((Stage)place).GetExitDoor()!;
        stroller.Until(() => door.open, "the door");
        StandOn(door.currentPosIndex - door.direction);
        stroller.Visitor.Press(door.direction, 0.5);
        stroller.Until(() => Places.currentLocation != place && Visitor.IsFree && !Places.IsOnTheWay, "the next place");
    }

    static void Win(Stroller stroller)
    {
        stroller.Until(static () => Visitor.IsFree && !Places.IsOnTheWay, "his feet");
        var stage = Places.currentStage!;
        using var unhurt = Hero.InvulnerableHolds.Take();
        for (var blows = 0; blows < 40 && stage.GetBoss() is Boss { dead: false } boss; blows++)
        {
            boss.invulnerable = false;
            boss.hp = 1;
            boss.ReceiveAttack(default, 1, isCritical: false);
            stroller.Visitor.Wait(1);
        }
        foreach (var enemy in stage.enemies.Where(static enemy => enemy is { dead: false, isBoss: false }).ToList())
            enemy.Die();
        stroller.Visitor.Wait(0.5);
        if (!stage.completed && !stage.Object.IsDestroyed)
            Places.EndStage(dontReceivePuzzleXp: false);
    }

    static void Fall(Stroller stroller)
    {
        stroller.Until(static () => Visitor.IsFree && !Places.IsOnTheWay, "his feet");
        stroller.Until(
            static () =>
            {
                Hero.HP = 1;
                Hero.ReceiveAttack(default, "a stroll");
                return Hero.dead;
            },
            "his fall"
        );
        stroller.Visitor.Wait(1);
    }

    static void Restart(Stroller stroller)
    {
        stroller.Until(static () => Places.canRestart || Places.currentLocation is TimeAttackStage, "a new try");
        ScreenIngame.Instance.ButtonRestart();
        stroller.Visitor.Wait(1);
        stroller.Until(static () => Visitor.IsFree && !Places.IsOnTheWay, "a new try");
    }

    /// <summary>Wins stages until the game offers to skip a puzzle, then presses the button for it.</summary>
    static void AskToSkip(Stroller stroller)
    {
        GoOnUntil(stroller, static () => ScreenIngame.Instance.Top.buttonSkip.IsActive);
        stroller.Visitor.Wait(7);
        ScreenIngame.Instance.ButtonSkip();
    }

    /// <summary>Wins one dungeon room after the other, up to the last one with the portal.</summary>
    static void Descend(Stroller stroller) =>
        GoOnUntil(stroller, static () => DungeonManager.Instance.Descent.PlayingLastStage);

    static void GoOnUntil(Stroller stroller, Func<bool> condition)
    {
        for (var stages = 0; stages < MostStages && !condition(); stages++)
        {
            Win(stroller);
            GoOn(stroller);
        }
    }

    // ---- Races and duels

    /// <summary>
    /// Runs the race with a simulated player's keys, which must take the same time whatever the player has done before.
    /// </summary>
    static void Run(Stroller stroller)
    {
        stroller.Until(
            static () => Places.currentLocation is TimeAttackStage && Visitor.IsFree && Visitor.IsQuiet,
            "the start"
        );
        var race = TimeAttackManager.Instance;
        var (milliseconds, run) = RaceCourse
            .Of(race.currentTimeAttack)
            .Fresh(RacerSlowness, AccountManager.Instance.UserId);
        RunByKeys.Play(run, stroller.Visitor.Step);
        if ((int)race.currentTime.TotalMilliseconds != milliseconds)
            throw new InvalidOperationException(
                $"The same keys took {race.currentTime.TotalMilliseconds} ms instead of {milliseconds}."
            );
    }

    /// <summary>Plays a duel until it is over.</summary>
    static void Fight(Stroller stroller, bool strikes)
    {
        stroller.Until(static () => Places.currentLocation is Minigame1 { updateTime: true }, "the first lantern");
        stroller.Until(
            () => strikes ? Visitor.StrikeLanterns() : Screens.currentScreen is not ScreenMinigamePlaying,
            "the end of a duel",
            LongestDuelSeconds
        );
    }

    // ---- What he builds

    static void PlaceChair(Stroller stroller)
    {
        stroller.Visitor.Wait(1);
        var work = ScreenHouse.Instance.Work!;
        var editor = HouseEditorManager.Instance;
        work.Hands.Take(work.Bench.Make(editor.GetItemById(DecorationItem.Category.Seat, 1)!), default);
        work.Hands.MoveTo(work.Lookout.PointOf(new Vector2Int(4, 5)));
        stroller.Visitor.Wait(0.2);
        work.Hands.Release();
        stroller.Visitor.Wait(0.5);
    }

    /// <summary>Returns a different stage each time, because the same stage can't be published twice.</summary>
    static string NextDraft(Stroller stroller)
    {
        var gap = 10 + (int)(Game.Current.Time.Steps % 10);
        return $"2|5,5|_4,1,3,0,/{new string('/', gap)}_0,11,3,0,{new string('/', 23 - gap)}";
    }

    // ---- Beginnings

    /// <summary>Ends the town's tutorial in the accessories store, which is its last stop.</summary>
    static void EndLesson(Stroller stroller)
    {
        Enter(stroller, BuildingEntrance.Type.Accessories);
        TutorialManager.Instance.End();
        stroller.Visitor.Wait(1);
    }
}
