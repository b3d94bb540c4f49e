using Velmora.Core;
using Velmora.Friends;
using Velmora.Online;
using Velmora.Props;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tools.Strolls;

/// <summary>What the player does with people, doors and things to use.</summary>
static class Errands
{
    static LocationManager Places => LocationManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;
    static Hero.Player Hero => GameManager.Instance.player;

    /// <summary>Puts the hero on a cell at once.</summary>
    public static void StandOn(Vector2Int cell)
    {
        Places.Grid.RemoveObjectFromPosition(Hero.currentPosIndex, TileCodes.PLAYER);
        Hero.SetPosition(cell.Centre, cell);
        Places.Grid.PutObjectOnPosition(cell, TileCodes.PLAYER, Hero.Object);
    }

    /// <summary>Lets the hero run into whatever stands on this cell, from below.</summary>
    public static void RunInto(this Stroller stroller, Vector2Int cell)
    {
        stroller.UntilFree();
        StandOn(cell + Direction.Down);
        stroller.Visitor.Wait(0.1);
        stroller.Visitor.Press(Direction.Up, 0.3);
        stroller.Until(static () => Screens.OpenScreens.Count > 1 && Visitor.IsQuiet, "an answer");
    }

    public static void Meet(this Stroller stroller, Npc neighbour)
    {
        stroller.RunInto(neighbour.currentPosIndex);
        stroller.Until(
            static () =>
                Visitor.IsQuiet
                && Screens.currentScreen is ScreenBaseModel { LetsPlayerWalk: false } and not ScreenDialogue,
            "what there is to choose"
        );
    }

    public static void Enter(this Stroller stroller, BuildingEntrance.Type house)
    {
        stroller.UntilFree();
        StandOn(Places.town[house].Outside);
        stroller.Visitor.Wait(0.1);
        stroller.Visitor.Press(Direction.Up, 0.4);
        stroller.Until(static () => Places is { currentLocation: not Town, IsOnTheWay: false }, $"the door of {house}");
    }

    public static bool GoOut()
    {
        Places.currentLocation!.GoOut();
        return Places.IsOnTheWay;
    }

    public static void Use<T>(this Stroller stroller)
        where T : InteractableProp
    {
        stroller.UntilFree();
        Places.currentLocation!.Object.FindBelow<T>()!.Hit();
        stroller.Until(
            static () =>
                Visitor.IsQuiet && Screens.currentScreen is { } screen and not (ScreenIngame or ScreenDialogue),
            "an answer"
        );
        stroller.Visitor.Wait(1);
    }

    public static void ShowCard(this Stroller stroller, int player)
    {
        stroller.Until(static () => Visitor.IsQuiet, "quiet");
        PlayerCards.Instance.ShowProfile(player);
        stroller.Until(static () => Visitor.IsQuiet && Screens.currentScreen is ScreenUserProfile, "somebody's card");
    }

    public static void Walk(this Stroller stroller)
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
}
