using System.Globalization;
using Velmora.Core;
using Velmora.Enemies;
using Velmora.Engine;
using Velmora.Engine.Sprites;
using Velmora.Engine.Time;
using Velmora.Progression;
using Velmora.Props;
using Velmora.Tools.Maps.Players;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tests.World;

/// <summary>
/// Writes down what all things of a room do while a simulated player is there: what appears, changes and goes, when, and what it
/// costs and brings the hero.
/// </summary>
sealed class RoomDiary : IDisposable
{
    const int StepsALook = GameTime.StepsPerSecond / Sight.Rate;
    const int LooksAWay = 8;

    /// <summary>Percentage of the time in which the player is inattentive: a few blows shall hit him.</summary>
    const int Absence = 30;

    static readonly Key[] ways = [Key.Left, Key.Right, Key.Up, Key.Down];

    readonly Visit visit;
    readonly List<string> lines = [];
    readonly Dictionary<Component, string> before = [];
    string hero = "";

    /// <summary>With each new try the hero has one more, and all that shows his hearts must follow.</summary>
    int hearts = 4;

    public RoomDiary(MapFile map) => visit = new Visit(map, seed: 1);

    /// <summary>Fights until the room is won, the hero has fallen, or the time is over.</summary>
    public void Fight(int seconds)
    {
        visit.Hero.MaxHP = hearts;
        visit.Hero.HP = hearts;
        var sight = new Sight(visit.Stage.Object, Absence, new GameRandom(1));
        var person = new Person(visit.Game, sight, pushes: []);
        for (var end = visit.Seconds + seconds; visit.Seconds < end && !visit.Stage.completed && !visit.Hero.dead; )
        {
            person.Play();
            Wait(StepsALook);
        }
        // What follows the last blow belongs to the room, too.
        for (var look = 0; look < Sight.Rate; look++)
            Wait(StepsALook);
    }

    /// <summary>Walks about without an aim, against everything that stands there.</summary>
    public void Blunder(int seconds)
    {
        visit.Hero.MaxHP = hearts;
        visit.Hero.HP = 1;
        var chance = new GameRandom(1);
        for (var end = visit.Seconds + seconds; visit.Seconds < end; )
        {
            var key = ways[chance.Between(0, ways.Length - 1)];
            visit.Game.Input.PostKey(key, isDown: true);
            for (var look = 0; look < LooksAWay; look++)
                Wait(StepsALook);
            visit.Game.Input.PostKey(key, isDown: false);
        }
    }

    public void BeginAnew()
    {
        lines.Add("Again:");
        hearts++;
        var last = visit.Stage;
        GameManager.Instance.TryAgain();
        visit.Game.WaitUntil(() => visit.Stage != last);
    }

    void Wait(int steps)
    {
        for (; steps > 0; steps--)
            visit.Game.Step();
        Look();
    }

    void Look()
    {
        var things = visit.Stage.Object.FindAllBelow<Resident>().FindAll(static thing => thing.Object.IsActive);
        foreach (var thing in things)
            if (Describe(thing) is var does && does != before.GetValueOrDefault(thing))
                // Pictures that only blink make no line of their own.
                Note($"{before[thing] = does}{(thing is Enemy ? $", {Pictures(thing)}" : "")}");
        foreach (var gone in before.Keys.Except(things).ToList())
        {
            Note($"{gone.Object.Name} is gone");
            before.Remove(gone);
        }
        var (player, xp) = (visit.Hero, LevelingSystem.Instance);
        if (
            $"{player.HP} hearts, {SaveManager.Instance.Coins} coins, {xp.currentXp + xp.accumulatedXp} XP{Signs(player.Object)}"
                is var now
            && now != hero
        )
            Note(hero = now);
    }

    void Note(string line) => lines.Add($"{visit.Seconds.ToString("0.0", CultureInfo.InvariantCulture), 5} {line}");

    static string Describe(Resident thing)
    {
        var words = new List<string> { thing.Object.Name };
        words.AddRange(
            thing
                .Object.FindAllBelow<Animator>()
                .Where(static one => one.Object.IsActive)
                .Select(static one => one.State)
        );
        if (thing is Enemy enemy)
        {
            words.Add($"{enemy.hp}/{enemy.maxHp}");
            words.Add(enemy.isHidden ? "hidden" : "");
            words.Add(enemy.invulnerable ? "safe" : "");
            words.Add(enemy.IsWarning ? "warns" : "");
            words.Add(Signs(enemy.Object));
        }
        else if (thing is GridThing { currentPosIndex: var cell })
            words.Add($"at {cell.x},{cell.y}, {Pictures(thing)}");
        return string.Join(' ', words.Where(static word => word != ""));
    }

    static string Pictures(Resident thing) =>
        $"{thing.Object.FindAllBelow<Sprite>().Count(static one => one is { Object.IsActive: true, Alpha: > 0.5f })} pictures";

    /// <summary>The hearts over somebody, and the balloon that shows who has struck him, while they are unfolded.</summary>
    static string Signs(SceneObject thing) =>
        string.Concat(
            thing
                .Children.Where(static child =>
                    child is { Name: "Hearts" or "Culprit", Children.Count: > 0 } && child.LocalScale.Y > 0.5f
                )
                .Select(static child => $" {child.Name}:{child.Children.Count(static part => part.IsActive)}")
        );

    public override string ToString() => string.Concat(lines.Select(static line => $"{line}\n"));

    public void Dispose() => visit.Dispose();
}
