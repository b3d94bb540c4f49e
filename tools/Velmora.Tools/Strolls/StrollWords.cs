using Velmora.Core;
using Velmora.Engine;
using Velmora.House;
using Velmora.Minigames;
using Velmora.Online;
using Velmora.Presents;
using Velmora.Races;
using Velmora.Services;
using Velmora.Shops;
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
    static LocationManager Places => LocationManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;

    public static readonly Dictionary<string, Action<Stroller, string>> All = new()
    {
        // ---- From the town
        ["hare"] = static (stroller, _) => stroller.Meet(Places.town.npcTimeAttack),
        ["beaver"] = static (stroller, _) => stroller.Meet(Places.town.npcWorkshop),
        ["rat"] = static (stroller, _) => stroller.Meet(Places.town.npcDungeon),
        ["portal"] = static (stroller, _) => stroller.RunInto(Places.currentLocation!.townPortal!.currentPosIndex),
        ["house"] = static (stroller, _) => stroller.Enter(BuildingEntrance.Type.PlayerHouse),
        ["arcade"] = static (stroller, _) => stroller.Enter(BuildingEntrance.Type.Minigames),
        ["clothes"] = static (stroller, _) => stroller.Enter(BuildingEntrance.Type.Clothes),
        ["accessories"] = static (stroller, _) => stroller.Enter(BuildingEntrance.Type.Accessories),
        ["rides"] = static (stroller, _) => stroller.Enter(BuildingEntrance.Type.Mounts),
        ["forest"] = static (stroller, stage) => stroller.SetOut(0, stage),
        ["toy"] = static (stroller, stage) => stroller.SetOut(1, stage),
        ["music"] = static (stroller, stage) => stroller.SetOut(2, stage),

        // ---- Anywhere
        ["walk"] = static (stroller, _) => stroller.Walk(),
        ["home"] = static (stroller, _) => stroller.Visitor.GoHome(),
        ["out"] = static (stroller, _) =>
            stroller.Visitor.WaitUntil(() => Visitor.IsFree && Errands.GoOut(), atMost: 10),
        ["wait"] = static (stroller, seconds) =>
            stroller.Visitor.Wait(int.Parse(seconds, CultureInfo.InvariantCulture)),
        ["film"] = static (stroller, _) => stroller.Visitor.Wait(ScreenFilm.FilmSeconds + 2),
        ["turn"] = static (_, _) => Game.Current.Outside.Screen.Turn(),
        ["rival"] = static (stroller, _) => stroller.ShowCard(Rival.All.First().Number),
        ["builder"] = static (stroller, _) => stroller.ShowCard(FirstStages.All.First().Stage.userID),

        // ---- On a stage
        ["win"] = static (stroller, _) => stroller.Win(),
        ["on"] = static (stroller, _) => stroller.GoOn(),
        ["fall"] = static (stroller, _) => stroller.Fall(),
        ["again"] = static (stroller, _) => stroller.Restart(),
        ["skip"] = static (stroller, _) => stroller.AskToSkip(),
        ["descend"] = static (stroller, _) => stroller.Descend(),

        // ---- At a race, and a duel
        ["run"] = static (stroller, _) => stroller.Run(),
        ["ranking"] = static (stroller, _) =>
            stroller.Until(
                static () => Screens.IsScreenOpen<ScreenRankingTimeAttack>() && Visitor.IsQuiet,
                "the ranking"
            ),
        ["machine"] = static (stroller, _) => stroller.Use<StoreArcade>(),
        ["fight"] = static (stroller, _) => stroller.Fight(strikes: true),
        ["rest"] = static (stroller, _) => stroller.Fight(strikes: false),

        // ---- Things to buy and to place
        ["desk"] = static (stroller, _) => stroller.Use<StoreDesk>(),
        ["claw"] = static (stroller, _) => Places.currentLocation!.Object.FindBelow<ArcadeMachine>()!.Hit(),
        ["goods"] = static (stroller, _) =>
            Visitor.Buttons.OfType<ButtonPlayerEquipmentShop>().LastOrDefault()?.Click(),
        ["chest"] = static (stroller, _) => ScreenTimedChest.Instance.Chests[0].Click(),
        ["boost"] = static (stroller, _) => ScreenHealthBoost.Instance.ButtonBoostWithVideo(),
        ["chair"] = static (stroller, _) => PlaceChair(stroller),
        ["draft"] = static (stroller, _) => SaveManager.Instance.WorkshopStageDraft = Draft(stroller.Drafts++),
        ["piece"] = static (stroller, _) =>
            stroller.Visitor.Tap(Visitor.Buttons.OfType<ButtonWorkshopObject>().First()),

        // ---- Beginnings
        ["lesson"] = static (stroller, _) => EndLesson(stroller),
    };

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

    /// <summary>
    /// Returns a stage that differs from those with other numbers, because nobody can publish one twice. Between the
    /// hero and an enemy, decorated cells write the number with binary digits.
    /// </summary>
    static string Draft(int number)
    {
        var floor = Enumerable.Range(0, 10).Select(digit => (number >> digit) % 2 == 0 ? "/" : "2/");
        return $"2|5,5|_4,1,3,0,/{string.Concat(floor)}_0,11,3,0,{new string('/', 13)}";
    }

    /// <summary>Ends the town's tutorial in the accessories store, which is its last stop.</summary>
    static void EndLesson(Stroller stroller)
    {
        stroller.Enter(BuildingEntrance.Type.Accessories);
        TutorialManager.Instance.End();
        stroller.Visitor.Wait(1);
    }
}
