using Velmora.Dungeon;
using Velmora.Menus;
using Velmora.Presents;
using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>What awaits him in the town. Much may be new at once, but each arrival brings only the first of it.</summary>
static class Welcome
{
    /// <summary>First he sees where he is.</summary>
    const float LookSeconds = 1;

    static SaveManager Save => SaveManager.Instance;

    /// <param name="left">Where he comes from; nowhere, if the game has just begun.</param>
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
        // Hare and beaver, who have just opened, come before what others tell.
        else if (
            left is null
            && HasSeenTheGame
            && Save is { AlreadyShowNews: false, FocusOnWorkshopAndTimeAttack: false }
        )
            town.StartRoutine(Offer<ScreenNews>(static () => true));
        else if (DailyRewardManager.Instance.CanGetReward())
            town.StartRoutine(OfferGift());
        else if ((left is TreasureRoom || HasSeenTheGame) && !Save.AlreadyRateGame)
            town.StartRoutine(Offer<ScreenRateGame>(static () => !Save.AlreadyRateGame));
    }

    /// <summary>He has looked elsewhere for a while, perhaps beyond midnight.</summary>
    public static void GreetAgain(Town town)
    {
        if (
            LocationManager.Instance.IsOnTheWay
            || TutorialManager.Instance.activeTutorial != TutorialManager.TutorialName.None
        )
            return;
        town.StartRoutine(OfferGift());
    }

    static IEnumerator<Wait> OfferGift() =>
        Offer<ScreenDailyReward>(static () => DailyRewardManager.Instance.CanGetReward());

    /// <summary>As long as he is in the town, and hasn't found it himself.</summary>
    static IEnumerator<Wait> Offer<T>(Func<bool> isDue)
        where T : ScreenBaseModel, new()
    {
        yield return Wait.Seconds(LookSeconds);
        yield return Rests.Instance.Next;
        if (isDue())
            ScreenManager.Instance.ShowUnasked(ScreenManager.Instance.Screen<T>());
    }

    // ---- Scenes

    /// <summary>It lights up for him, though he stands far away, and shines below its arrow until he goes there.</summary>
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
            Save.FocusOnDungeon = Save.FocusOnWorkshopAndTimeAttack = false;
        GameManager.Instance.player.FaceDirectionNow(Direction.Right);
        var rat = town.npcDungeon;
        rat.HideMark();
        return Sightseeing.Show(rat.Object.LocalPosition + new Vector2(-2, 1), () => rat.PopMark(), 2.5f, 1.5f);
    }

    static IEnumerator<Wait> FocusOnWorkshopAndTimeAttackNpcs(Town town)
    {
        Save.FocusOnWorkshopAndTimeAttack = false;
        var (hare, beaver) = (town.npcTimeAttack, town.npcWorkshop);
        GameManager.Instance.player.FaceDirectionNow(Direction.Left);
        hare.HideMark();
        beaver.HideMark();
        var between = (hare.Object.LocalPosition + beaver.Object.LocalPosition) / 2 + Vector2.UnitY;
        return Sightseeing.Show(between, PopMarks, 2, 1.5f);

        void PopMarks()
        {
            beaver.PopMark();
            hare.PopMark(delay: 0.4f);
        }
    }

    /// <summary>He has come back to the game, and has got far enough.</summary>
    static bool HasSeenTheGame => Save.BootCount >= 2 && WorldBadge.IsWon(0);
}
