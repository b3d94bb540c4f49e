using Velmora.Bosses;
using Velmora.Core;
using Velmora.Dungeon;
using Velmora.Races;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tools.Strolls;

/// <summary>How the player gets through the stages of the campaign and of the dungeon.</summary>
static class Travels
{
    const int MostStages = 25;

    static LocationManager Places => LocationManager.Instance;
    static Hero.Player Hero => GameManager.Instance.player;

    public static void SetOut(this Stroller stroller, int world, string stage)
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
        stroller.GoOn();
    }

    /// <summary>Goes through the exit door as soon as it opens.</summary>
    public static void GoOn(this Stroller stroller)
    {
        var place = Places.currentLocation!;
        stroller.UntilFree();
        var door = (place as Checkpoint)?.WayOn ?? ((Stage)place).GetExitDoor()!;
        stroller.Until(() => door.open, "the door");
        Errands.StandOn(door.currentPosIndex - door.direction);
        stroller.Visitor.Press(door.direction, 0.5);
        stroller.Until(() => Places.currentLocation != place && Visitor.IsFree && !Places.IsOnTheWay, "the next place");
    }

    public static void Win(this Stroller stroller)
    {
        stroller.UntilArrived();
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

    public static void Fall(this Stroller stroller)
    {
        stroller.UntilArrived();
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

    public static void Restart(this Stroller stroller)
    {
        stroller.Until(static () => Places.canRestart || Places.currentLocation is TimeAttackStage, "a new try");
        ScreenIngame.Instance.ButtonRestart();
        stroller.Visitor.Wait(1);
        stroller.Until(static () => Visitor.IsFree && !Places.IsOnTheWay, "a new try");
    }

    /// <summary>Wins stages until the game offers to skip a puzzle, then presses the button for it.</summary>
    public static void AskToSkip(this Stroller stroller)
    {
        stroller.GoOnUntil(static () => ScreenIngame.Instance.Top.buttonSkip.IsActive);
        stroller.Visitor.Wait(7);
        ScreenIngame.Instance.ButtonSkip();
    }

    /// <summary>Wins one dungeon room after the other, up to the last one with the portal.</summary>
    public static void Descend(this Stroller stroller) =>
        stroller.GoOnUntil(static () => DungeonManager.Instance.Descent.PlayingLastStage);

    static void GoOnUntil(this Stroller stroller, Func<bool> condition)
    {
        for (var stages = 0; stages < MostStages && !condition(); stages++)
        {
            stroller.Win();
            stroller.GoOn();
        }
    }
}
