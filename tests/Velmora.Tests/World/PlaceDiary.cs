using System.Numerics;
using System.Text.RegularExpressions;
using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.House;
using Velmora.Props;
using Velmora.Tools;
using Velmora.Tools.Strolls;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.World;

/// <summary>Somebody who walks into all that stands in a place, and taps it from afar.</summary>
/// <param name="way">How he gets there from the town, in the words of a stroll; "" if he stays.</param>
/// <param name="rides">Whether he sits on an animal.</param>
sealed partial class PlaceDiary(string way, DateTime day, bool rides) : IDisposable
{
    const float LongestWalk = 6;
    const int StepsOfRest = 30;

    /// <summary>
    /// A thing's screen stands open so long after the press at the latest. The stable's animals are slow.
    /// </summary>
    const float LongestAnswer = 2.5f;

    static readonly Direction[] sides = [Direction.Down, Direction.Left, Direction.Right, Direction.Up];

    /// <summary>The number of the animal on which he rides.</summary>
    const int Horse = 1;

    readonly NotedGame game = new(day)
    {
        Around = Here,
        SeesHud = true,
        HearsOnlyScreens = false,
    };

    Location? here;
    Vector2Int entrance;

    static Player Hero => GameManager.Instance.player;
    static LocationManager Places => LocationManager.Instance;
    static Location Place => Places.currentLocation!;

    public void MeetAll()
    {
        Arrive();
        var things = Place
            .Object.FindAllBelow<GridThing>()
            .Where(static thing => thing.Object.IsActive)
            // Of several benches one is enough, but each piece of furniture is another one.
            .GroupBy(static thing =>
                Cell().Replace(thing.Object.Name, "") is var kind && kind != thing.Object.Name
                    ? kind
                    : $"{kind} {thing.currentPosIndex}"
            )
            .Select(static alike => (Cell().Replace(alike.First().Object.Name, ""), alike.First().currentPosIndex))
            .ToList();
        foreach (var (name, cell) in things)
        {
            Do($"{name} at {cell}", () => Bump(Find(name, cell)));
            var opens = HasOpened();
            Do("  again", () => Bump(Find(name, cell)));
            Do("  left at once", () => BumpAndLeave(Find(name, cell)));
            if (opens)
                Do("  with the key held on", () => BumpAndHold(Find(name, cell)));
            // Beside the thing, where he has just run into it, each way to it would look right.
            Do("  tapped", () => TapFrom(entrance, Find(name, cell)));
        }
    }

    /// <summary>
    /// The present cell of a thing that stood in this one at first: a host strolls through his house.
    /// </summary>
    static Vector2Int Find(string name, Vector2Int cell) =>
        Place.Object.FindAllBelow<PlayerFriend>().FirstOrDefault(host => host.Object.Name == name)?.currentPosIndex
        ?? cell;

    void Do(string what, Action deed)
    {
        Arrive();
        game.Note(what, deed);
    }

    /// <summary>Comes to the place, and closes what is open there.</summary>
    void Arrive()
    {
        for (var tries = 0; tries < 20 && NotedGame.Top is { LetsPlayerWalk: false } other; tries++)
        {
            ScreenManager.Instance.Hide(other);
            game.He.Wait(0.4);
        }
        if (
            here is not null
            && here == Place
            && !Places.IsOnTheWay
            && game.He.WaitUntil(static () => Visitor.IsFree, 5)
        )
            return;
        game.Begin();
        if (way != "")
            new Stroller(game.He).Follow(way);
        game.He.WaitUntil(static () => Visitor.IsFree, LongestWalk);
        if (rides)
        {
            Hero.EnterMount(PlayerEquipmentManager.Instance.GetEquipmentById(PlayerEquipment.Category.Mount, Horse)!);
            game.He.Wait(1);
        }
        here = Place;
        entrance = Hero.currentPosIndex;
    }

    void Bump(Vector2Int cell)
    {
        if (FreeSide(cell) is var side and not Direction.None)
            Bump(cell, side, 0.3);
    }

    /// <summary>What a thing has begun when he runs into it must not follow somebody who is already gone.</summary>
    void BumpAndLeave(Vector2Int cell)
    {
        var side = FreeSide(cell);
        if (side == Direction.None)
            return;
        Bump(cell, side, 0.1);
        if (FreeSide(cell + side) is var away and not Direction.None)
            game.He.Press(away, 0.1);
    }

    /// <summary>Closes what the thing has opened, while another finger still holds the arrow key.</summary>
    void BumpAndHold(Vector2Int cell)
    {
        var side = FreeSide(cell);
        if (side == Direction.None)
            return;
        StandOn(cell + side);
        game.He.Wait(0.1);
        var key = ArrowKeys.Of(side.OpositeDirection());
        Game.Current.Input.PostKey(key, isDown: true);
        if (game.He.WaitUntil(HasOpened, LongestAnswer))
        {
            game.He.Press(Key.Escape);
            game.He.Wait(1.5);
        }
        Game.Current.Input.PostKey(key, isDown: false);
    }

    static bool HasOpened() => NotedGame.Top is { LetsPlayerWalk: false } && !ScreenManager.Instance.Animating;

    void Bump(Vector2Int cell, Direction side, double seconds)
    {
        StandOn(cell + side);
        game.He.Wait(0.1);
        game.He.Press(side.OpositeDirection(), seconds);
    }

    /// <summary>The first side of a cell where the hero can stand, if there is one.</summary>
    static Direction FreeSide(Vector2Int cell) =>
        sides.FirstOrDefault(side => Place.Grid.AboveFloorIsEmpty(cell + side), Direction.None);

    void TapFrom(Vector2Int start, Vector2Int cell)
    {
        StandOn(start);
        game.He.Wait(0.5);
        var canvas = Game.Current.Canvas;
        var point = canvas.ToPixels(canvas.FromWorld(Place.Object.Position + cell.Centre + new Vector2(0, 0.3f)));
        Game.Current.Input.PostTouch(0, point, TouchPhase.Began);
        game.He.Wait(0.1);
        Game.Current.Input.PostTouch(0, point, TouchPhase.Ended);
        game.He.Wait(1);
        // Between two steps he stands for a moment, too.
        var still = 0;
        game.He.WaitUntil(() => !Visitor.IsFree || (still = Hero.isMoving ? 0 : still + 1) > StepsOfRest, LongestWalk);
    }

    static void StandOn(Vector2Int cell)
    {
        Place.Grid.RemoveObjectFromPosition(Hero.currentPosIndex, TileCodes.PLAYER);
        Hero.SetPosition(cell.Centre, cell);
        Place.Grid.PutObjectOnPosition(cell, TileCodes.PLAYER, Hero.Object);
    }

    /// <summary>Where the hero is, and whether he sits.</summary>
    static IEnumerable<string> Here()
    {
        var height = Hero.body.LocalPosition.Y > 0.01f ? " raised" : "";
        yield return $"hero {Hero.currentPosIndex} {Hero.animators[0].State}{height}";
    }

    [GeneratedRegex(@"-\d+x\d+$")]
    private static partial Regex Cell();

    public override string ToString() => game.ToString();

    public void Dispose() => game.Dispose();
}
