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
    const int QuickHands = 3;
    const int LongestDuel = 120;
    const int MostStages = 25;

    static LocationManager Places => LocationManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;
    static Hero.Player Hero => GameManager.Instance.player;

    public static readonly Dictionary<string, Action<Stroller, string>> All = new()
    {
        // ---- From the town
        ["hare"] = static (it, _) => Meet(it, Places.town.npcTimeAttack),
        ["beaver"] = static (it, _) => Meet(it, Places.town.npcWorkshop),
        ["rat"] = static (it, _) => Meet(it, Places.town.npcDungeon),
        ["portal"] = static (it, _) => Bump(it, Places.currentLocation!.townPortal!.currentPosIndex),
        ["house"] = static (it, _) => Enter(it, BuildingEntrance.Type.PlayerHouse),
        ["arcade"] = static (it, _) => Enter(it, BuildingEntrance.Type.Minigames),
        ["clothes"] = static (it, _) => Enter(it, BuildingEntrance.Type.Clothes),
        ["accessories"] = static (it, _) => Enter(it, BuildingEntrance.Type.Accessories),
        ["rides"] = static (it, _) => Enter(it, BuildingEntrance.Type.Mounts),
        ["forest"] = static (it, stage) => SetOut(it, 0, stage),
        ["toy"] = static (it, stage) => SetOut(it, 1, stage),
        ["music"] = static (it, stage) => SetOut(it, 2, stage),

        // ---- Anywhere
        ["walk"] = static (it, _) => Walk(it),
        ["home"] = static (it, _) => it.He.GoHome(),
        ["out"] = static (it, _) => it.He.WaitUntil(() => Visitor.IsFree && GoOut(), atMost: 10),
        ["wait"] = static (it, seconds) => it.He.Wait(int.Parse(seconds, CultureInfo.InvariantCulture)),
        ["film"] = static (it, _) => it.He.Wait(ScreenFilm.FilmSeconds + 2),
        ["turn"] = static (_, _) => Game.Current.Outside.Screen.Turn(),
        ["rival"] = static (it, _) => ShowCard(it, Rival.All.First().Number),
        ["builder"] = static (it, _) => ShowCard(it, FirstStages.All.First().Stage.userID),

        // ---- On a stage
        ["win"] = static (it, _) => Win(it),
        ["on"] = static (it, _) => GoOn(it),
        ["fall"] = static (it, _) => Fall(it),
        ["again"] = static (it, _) => Restart(it),
        ["skip"] = static (it, _) => AskToSkip(it),
        ["descend"] = static (it, _) => Descend(it),

        // ---- At a race, and a duel
        ["run"] = static (it, _) => Run(it),
        ["ranking"] = static (it, _) =>
            it.Until(static () => Screens.IsScreenOpen<ScreenRankingTimeAttack>() && Visitor.IsQuiet, "the ranking"),
        ["machine"] = static (it, _) => Use<StoreArcade>(it),
        ["fight"] = static (it, _) => Fight(it, strikes: true),
        ["rest"] = static (it, _) => Fight(it, strikes: false),

        // ---- Things to buy and to place
        ["desk"] = static (it, _) => Use<StoreDesk>(it),
        ["claw"] = static (it, _) => Places.currentLocation!.Object.FindBelow<ArcadeMachine>()!.Hit(),
        ["goods"] = static (it, _) => Visitor.Buttons.OfType<ButtonPlayerEquipmentShop>().LastOrDefault()?.Click(),
        ["chest"] = static (it, _) => ScreenTimedChest.Instance.Chests[0].Click(),
        ["boost"] = static (it, _) => ScreenHealthBoost.Instance.ButtonBoostWithVideo(),
        ["chair"] = static (it, _) => PlaceChair(it),
        ["draft"] = static (it, _) => SaveManager.Instance.WorkshopStageDraft = NextDraft(it),
        ["piece"] = static (it, _) => it.He.Tap(Visitor.Buttons.OfType<ButtonWorkshopObject>().First()),

        // ---- Beginnings
        ["lesson"] = static (it, _) => EndLesson(it),
    };

    // ---- People and doors

    static void StandOn(Vector2Int cell)
    {
        Places.Grid.RemoveObjectFromPosition(Hero.currentPosIndex, TileCodes.PLAYER);
        Hero.SetPosition(cell.Centre, cell);
        Places.Grid.PutObjectOnPosition(cell, TileCodes.PLAYER, Hero.Object);
    }

    /// <summary>Lets the hero run into whatever stands on this cell, from below.</summary>
    static void Bump(Stroller it, Vector2Int cell)
    {
        it.Until(static () => Visitor.IsFree, "his feet");
        StandOn(cell + Direction.Down);
        it.He.Wait(0.1);
        it.He.Press(Direction.Up, 0.3);
        it.Until(static () => Screens.OpenScreens.Count > 1 && Visitor.IsQuiet, "an answer");
    }

    static void Meet(Stroller it, Npc neighbour)
    {
        Bump(it, neighbour.currentPosIndex);
        it.Until(
            static () =>
                Visitor.IsQuiet
                && Screens.currentScreen is ScreenBaseModel { LetsPlayerWalk: false } and not ScreenDialogue,
            "what there is to choose"
        );
    }

    static void Enter(Stroller it, BuildingEntrance.Type house)
    {
        it.Until(static () => Visitor.IsFree, "his feet");
        StandOn(Places.town[house].Outside);
        it.He.Wait(0.1);
        it.He.Press(Direction.Up, 0.4);
        it.Until(static () => Places is { currentLocation: not Town, IsOnTheWay: false }, $"the door of {house}");
    }

    static bool GoOut()
    {
        Places.currentLocation!.GoOut();
        return Places.IsOnTheWay;
    }

    static void Use<T>(Stroller it)
        where T : InteractableProp
    {
        it.Until(static () => Visitor.IsFree, "his feet");
        Places.currentLocation!.Object.FindBelow<T>()!.Hit();
        it.Until(
            static () =>
                Visitor.IsQuiet && Screens.currentScreen is { } screen and not (ScreenIngame or ScreenDialogue),
            "an answer"
        );
        it.He.Wait(1);
    }

    static void ShowCard(Stroller it, int player)
    {
        it.Until(static () => Visitor.IsQuiet, "quiet");
        SocialManager.Instance.ShowProfile(player);
        it.Until(static () => Visitor.IsQuiet && Screens.currentScreen is ScreenUserProfile, "somebody's card");
    }

    static void Walk(Stroller it)
    {
        for (var tries = 0; tries < 5; tries++)
        {
            it.Until(static () => Visitor.IsFree && Visitor.IsQuiet, "his feet");
            if (it.He.Walks())
                return;
            // The hero may still be getting up.
            it.He.Wait(1);
        }
        throw new TimeoutException($"He can't take a step. {Stroller.Scene}");
    }

    // ---- The campaign

    static void SetOut(Stroller it, int world, string stage)
    {
        var isHard = stage == "hard";
        var stages = (isHard ? Places.worldStagesHard : Places.worldStages)[world];
        var number =
            isHard ? 1
            : stage == "boss" ? stages.Length - 1
            : int.Parse(stage, CultureInfo.InvariantCulture);
        Places.SetOut(world, number, isHard);
        it.Until(static () => Places is { currentLocation: Checkpoint, IsOnTheWay: false } && Visitor.IsFree, "a room");
        GoOn(it);
    }

    /// <summary>Goes through the exit door as soon as it opens.</summary>
    static void GoOn(Stroller it)
    {
        var place = Places.currentLocation!;
        it.Until(static () => Visitor.IsFree, "his feet");
        var door = (place as Checkpoint)?.WayOn ?? ((Stage)place).GetExitDoor()!;
        it.Until(() => door.open, "the door");
        StandOn(door.currentPosIndex - door.direction);
        it.He.Press(door.direction, 0.5);
        it.Until(() => Places.currentLocation != place && Visitor.IsFree && !Places.IsOnTheWay, "the next place");
    }

    static void Win(Stroller it)
    {
        it.Until(static () => Visitor.IsFree && !Places.IsOnTheWay, "his feet");
        var stage = Places.currentStage!;
        using var unhurt = Hero.InvulnerableHolds.Take();
        for (var blows = 0; blows < 40 && stage.GetBoss() is Boss { dead: false } boss; blows++)
        {
            boss.invulnerable = false;
            boss.hp = 1;
            boss.ReceiveAttack(default, 1, isCritical: false);
            it.He.Wait(1);
        }
        foreach (var enemy in stage.enemies.Where(static enemy => enemy is { dead: false, isBoss: false }).ToList())
            enemy.Die();
        it.He.Wait(0.5);
        if (!stage.completed && !stage.Object.IsDestroyed)
            Places.EndStage(dontReceivePuzzleXp: false);
    }

    static void Fall(Stroller it)
    {
        it.Until(static () => Visitor.IsFree && !Places.IsOnTheWay, "his feet");
        it.Until(
            static () =>
            {
                Hero.HP = 1;
                Hero.ReceiveAttack(default, "a stroll");
                return Hero.dead;
            },
            "his fall"
        );
        it.He.Wait(1);
    }

    static void Restart(Stroller it)
    {
        it.Until(static () => Places.canRestart || Places.currentLocation is TimeAttackStage, "a new try");
        ScreenIngame.Instance.ButtonRestart();
        it.He.Wait(1);
        it.Until(static () => Visitor.IsFree && !Places.IsOnTheWay, "a new try");
    }

    /// <summary>Wins stages until the game offers to skip a puzzle, then presses the button for it.</summary>
    static void AskToSkip(Stroller it)
    {
        GoOnUntil(it, static () => ScreenIngame.Instance.Top.buttonSkip.IsActive);
        it.He.Wait(7);
        ScreenIngame.Instance.ButtonSkip();
    }

    /// <summary>Wins one dungeon room after the other, up to the last one with the portal.</summary>
    static void Descend(Stroller it) => GoOnUntil(it, static () => DungeonManager.Instance.Descent.PlayingLastStage);

    static void GoOnUntil(Stroller it, Func<bool> condition)
    {
        for (var stages = 0; stages < MostStages && !condition(); stages++)
        {
            Win(it);
            GoOn(it);
        }
    }

    // ---- Races and duels

    /// <summary>
    /// Runs the race with a simulated player's keys, which must take the same time whatever the player has done before.
    /// </summary>
    static void Run(Stroller it)
    {
        it.Until(
            static () => Places.currentLocation is TimeAttackStage && Visitor.IsFree && Visitor.IsQuiet,
            "the start"
        );
        var race = TimeAttackManager.Instance;
        var (milliseconds, run) = RaceCourse
            .Of(race.currentTimeAttack)
            .Fresh(QuickHands, AccountManager.Instance.UserId);
        Key? held = null;
        foreach (var order in run.Play())
        {
            Hold(
                !order.IsHeld ? null
                : order.Way is null or Direction.None ? held
                : Visitor.KeyOf(order.Way.Value)
            );
            it.He.Step();
        }
        Hold(null);
        it.He.Step();
        if ((int)race.currentTime.TotalMilliseconds != milliseconds)
            throw new InvalidOperationException(
                $"The same keys took {race.currentTime.TotalMilliseconds} ms instead of {milliseconds}."
            );

        void Hold(Key? key)
        {
            if (key == held)
                return;
            if (key is { } down)
                Game.Current.Input.PostKey(down, isDown: true);
            if (held is { } up)
                Game.Current.Input.PostKey(up, isDown: false);
            held = key;
        }
    }

    /// <summary>Plays a duel until it is over.</summary>
    static void Fight(Stroller it, bool strikes)
    {
        it.Until(static () => Places.currentLocation is Minigame1 { updateTime: true }, "the first lantern");
        it.Until(
            () => strikes ? Visitor.StrikeLanterns() : Screens.currentScreen is not ScreenMinigamePlaying,
            "the end of a duel",
            LongestDuel
        );
    }

    // ---- What he builds

    static void PlaceChair(Stroller it)
    {
        it.He.Wait(1);
        var work = ScreenHouse.Instance.Work!;
        var editor = HouseEditorManager.Instance;
        work.Hands.Take(work.Bench.Make(editor.GetItemById(DecorationItem.Category.Seat, 1)!), default);
        work.Hands.MoveTo(work.Lookout.PointOf(new Vector2Int(4, 5)));
        it.He.Wait(0.2);
        work.Hands.Release();
        it.He.Wait(0.5);
    }

    /// <summary>Returns a different stage each time, because the same stage can't be published twice.</summary>
    static string NextDraft(Stroller it)
    {
        var gap = 10 + (int)(Game.Current.Time.Steps % 10);
        return $"2|5,5|_4,1,3,0,/{new string('/', gap)}_0,11,3,0,{new string('/', 23 - gap)}";
    }

    // ---- Beginnings

    /// <summary>Ends the town's tutorial in the accessories store, which is its last stop.</summary>
    static void EndLesson(Stroller it)
    {
        Enter(it, BuildingEntrance.Type.Accessories);
        TutorialManager.Instance.End();
        it.He.Wait(1);
    }
}
