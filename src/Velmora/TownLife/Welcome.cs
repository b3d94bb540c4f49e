using Velmora.Dungeon;
using Velmora.Menus;
using Velmora.Presents;
using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>
/// Decides what the player sees when he arrives in the town. Much may be new at once, but each arrival only shows the
/// first of it.
/// </summary>
static class Welcome
{
    /// <summary>Seconds before a screen opens by itself, in which the player can look around.</summary>
    const float LookSeconds = 1;

    static SaveManager Save => SaveManager.Instance;

    /// <param name="left">The place from which the hero comes; null if the game has just begun.</param>
    public static void Greet(Town town, Location? left)
    {
        var lessons = TutorialManager.Instance;
        if (lessons.activeTutorial != TutorialManager.TutorialName.None)
            return;
        if (left is DungeonRoom)
            ScreenManager.Instance.ShowUnasked(ScreenDungeon.Instance);
        else if (lessons.focusOnTownPortal)
            town.StartRoutine(FocusOnTownPortal(town));
        else if (Save.ComingFromTreasureRoom)
        {
            Save.ComingFromTreasureRoom = false;
            ScreenManager.Instance.Open<ScreenWorldSelection>();
        }
        else if (Save.FocusOnDungeon)
            town.StartRoutine(FocusOnDungeonNpc(town));
        else if (left is Checkpoint && Save.FocusOnWorkshopAndTimeAttack)
            town.StartRoutine(FocusOnWorkshopAndTimeAttackNpcs(town));
        // The hare and the beaver come before the news, because they have just opened.
        else if (
            left is null
            && HasSeenTheGame
            && Save is { AlreadyShowNews: false, FocusOnWorkshopAndTimeAttack: false }
        )
            Offer<ScreenNews>(town, static () => true);
        else if (DailyRewardManager.Instance.CanGetReward())
            OfferGift(town);
        else if ((left is TreasureRoom || HasSeenTheGame) && !Save.AlreadyRateGame)
            Offer<ScreenRateGame>(town, static () => !Save.AlreadyRateGame);
    }

    /// <summary>Offers the daily gift when the player returns to the game's window, perhaps after midnight.</summary>
    public static void GreetAgain(Town town)
    {
        if (
            LocationManager.Instance.IsOnTheWay
            || TutorialManager.Instance.activeTutorial != TutorialManager.TutorialName.None
        )
            return;
        OfferGift(town);
    }

    static void OfferGift(Town town) =>
        Offer<ScreenDailyReward>(town, static () => DailyRewardManager.Instance.CanGetReward());

    /// <summary>
    /// Opens a screen when the hero next rests, if it is still due by then. While one waits for that, no other is
    /// offered.
    /// </summary>
    static void Offer<T>(Town town, Func<bool> isDue)
        where T : ScreenBaseModel, new()
    {
        if (town.Offer is not { IsRunning: true })
            town.Offer = town.StartRoutine(OpenAtRest());

        IEnumerator<Wait> OpenAtRest()
        {
            yield return Wait.Seconds(LookSeconds);
            // A rest brings only one message, so nothing may take it in vain.
            if (!isDue())
                yield break;
            yield return Rests.Instance.Next;
            if (isDue())
                ScreenManager.Instance.ShowUnasked(ScreenManager.Instance.Screen<T>());
        }
    }

    // ---- Scenes

    /// <summary>
    /// Shows the portal, which lights up although the hero is far away. An arrow stays over it until he goes there.
    /// </summary>
    static IEnumerator<Wait> FocusOnTownPortal(Town town)
    {
        TutorialManager.Instance.focusOnTownPortal = false;
        var portal = town.townPortal!;
        GameManager.Instance.player.FaceDirectionNow(Direction.Left);
        var place = portal.Object.LocalPosition + Vector2.UnitY;
        return Sightseeing.Show(place, portal.EnableTutorialArrow, there: 1.5f, stay: 1.2f);
    }

    static IEnumerator<Wait> FocusOnDungeonNpc(Town town)
    {
        using (Save.Together())
        {
            Save.FocusOnWorkshopAndTimeAttack = false;
            Save.FocusOnDungeon = false;
        }
        GameManager.Instance.player.FaceDirectionNow(Direction.Right);
        var rat = town.npcDungeon;
        rat.HideMark();
        return Sightseeing.Show(
            rat.Object.LocalPosition + new Vector2(-2, 1),
            () => rat.PopMark(),
            there: 2.5f,
            stay: 1.5f
        );
    }

    static IEnumerator<Wait> FocusOnWorkshopAndTimeAttackNpcs(Town town)
    {
        Save.FocusOnWorkshopAndTimeAttack = false;
        var hare = town.npcTimeAttack;
        var beaver = town.npcWorkshop;
        GameManager.Instance.player.FaceDirectionNow(Direction.Left);
        hare.HideMark();
        beaver.HideMark();
        var between = (hare.Object.LocalPosition + beaver.Object.LocalPosition) / 2 + Vector2.UnitY;
        return Sightseeing.Show(between, PopMarks, there: 2, stay: 1.5f);

        void PopMarks()
        {
            beaver.PopMark();
            hare.PopMark(delay: 0.4f);
        }
    }

    /// <summary>Whether the player has started the game at least twice and has won the first badge.</summary>
    static bool HasSeenTheGame => Save.BootCount >= 2 && WorldBadge.IsWon(0);
}
