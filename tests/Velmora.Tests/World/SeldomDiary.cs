using System.Globalization;
using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Minigames;
using Velmora.Presents;
using Velmora.Props;
using Velmora.Start;
using Velmora.Tools;
using Velmora.Tools.Strolls;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.Workshop;
using Velmora.World;

namespace Velmora.Tests.World;

/// <summary>
/// Somebody who gets into a moment that comes seldom: a first lesson, the last day of a fair, friends on a network that
/// doesn't answer. Each word is noted. Beside the words of strolls there are some of its own; <c>Name=value</c> sets a
/// saved value, and <c>enter*3</c> does something three times.
/// </summary>
sealed class SeldomDiary : IDisposable
{
    readonly NotedGame game;
    readonly Dictionary<string, Action<string>> own;

    public SeldomDiary(string day)
    {
        game = new(DateTime.Parse($"{day}T12:00", CultureInfo.InvariantCulture))
        {
            Around = Here,
            HearsOnlyScreens = false,
        };
        own = new()
        {
            // ---- Hands
            ["enter"] = _ => game.He.Press(Key.Enter),
            ["keys"] = Hurry,
            ["on"] = static picture => ControlWith(picture).Click(),
            ["carry"] = picture => Carry(ControlWith(picture)),
            ["drop"] = _ => Touch(Game.Current.Canvas.Size / 2, TouchPhase.Ended),
            ["cell"] = cell => Tap(WorkshopManager.Instance.Lookout.PointOf(CellAt(cell))),
            ["arrow"] = TapArrow,
            ["write"] = static text =>
                NotedGame.Top!.contentScreen.FindAll<TextEntry>().First(static entry => entry.IsActive).Text = text,

            // ---- The world outside
            ["later"] = hours => game.Sit(TimeSpan.FromHours(Number(hours))),
            ["line"] = answer => game.Line.Says = Enum.Parse<Answer>(answer),
            ["network"] = _ => game.OpenNetwork(),

            // ---- An older save
            ["load"] = static _ => SaveManager.Instance.LoadGame(),

            // ---- Luck
            ["orb"] = _ => FindOrb(),
            ["quests"] = static _ => EndQuests(),

            // ---- Places that are seldom seen
            ["temple"] = _ =>
            {
                Places.SetOut(world: 1, stage: 3, hard: false);
                game.He.WaitUntil(static () => Places is { currentLocation: Checkpoint, IsOnTheWay: false }, 10);
            },
            ["arena"] = static name =>
            {
                Places.Run = new SingleStage(Places.Campaign.FindStage(name));
                Places.LoadCurrentStage();
            },
            ["ride"] = seconds => Ride(Number(seconds)),
        };
    }

    static LocationManager Places => LocationManager.Instance;
    static Vector2Int Cell => GameManager.Instance.player.currentPosIndex;

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    public void Follow(string words)
    {
        foreach (var word in words.Split(' '))
            if (word.Contains('='))
                game.Set(word);
            else if (word.Split('*') is var parts)
                for (var times = parts is [_, var number] ? Number(number) : 1; times > 0; times--)
                    game.Note(parts[0], () => Do(parts[0]));
    }

    void Do(string word)
    {
        var parts = word.Split(':', 2);
        if (own.TryGetValue(parts[0], out var deed))
            deed(parts.ElementAtOrDefault(1) ?? "");
        else
            new Stroller(game.He).Follow(word);
    }

    /// <summary>Presses keys so quickly that the hero is still busy with the last one.</summary>
    void Hurry(string keys)
    {
        foreach (var key in keys.Split(','))
            game.He.Press(Enum.Parse<Key>(key), 0.05);
    }

    void FindOrb()
    {
        var place = Cell.Centre;
        ItemManager.Instance.DropItem("IT-DungeonOrb", place, place, Cell).Collect();
        game.He.Wait(1);
    }

    static Vector2Int CellAt(string cell) =>
        cell.Split(',').Select(static part => int.Parse(part, CultureInfo.InvariantCulture)).ToArray() is [var x, var y]
            ? new(x, y)
            : throw new FormatException($"\"{cell}\" is no cell.");

    void Tap(Vector2 point)
    {
        Touch(point, TouchPhase.Began);
        Touch(point, TouchPhase.Ended);
    }

    void Touch(Vector2 point, TouchPhase phase)
    {
        Game.Current.Input.PostTouch(0, Game.Current.Canvas.ToPixels(point), phase);
        game.He.Wait(0.1);
    }

    /// <summary>Pulls a card into the middle of the window, and holds it there.</summary>
    void Carry(Widget card)
    {
        var (start, end) = (card.ToScene(card.Corner + card.Size / 2), Game.Current.Canvas.Size / 2);
        Touch(start, TouchPhase.Began);
        Touch(Vector2.Lerp(start, end, 0.5f), TouchPhase.Held);
        Touch(end, TouchPhase.Held);
    }

    /// <summary>Taps an arrow of the cross that draws a creature's way.</summary>
    void TapArrow(string way)
    {
        var cross = NotedGame
            .Top!.contentScreen.FindAll<Image>()
            .First(static one => one.Picture?.Name == "controls/cross");
        var side = Direction.Sides.First(side => $"{side}" == way).ToVector2();
        Tap(cross.ToScene(cross.Corner + cross.Size / 2 + side * cross.Size / 3));
    }

    /// <summary>
    /// Finds the control that shows this picture; of several, the one with the number after the comma.
    /// </summary>
    static Pressable ControlWith(string picture)
    {
        var parts = picture.Split(',');
        var controls = NotedGame
            .Top!.contentScreen.FindAll<Pressable>()
            .Where(one =>
                one.IsActive
                && one.FindAll<Image>().Any(image => image.IsActive && image.Picture?.Name.Split('/')[^1] == parts[0])
            )
            .ToList();
        var place = parts is [_, var number] ? (int)Number(number) : 0;
        if (place >= controls.Count)
            throw new FormatException($"{controls.Count} controls show \"{parts[0]}\".");
        return controls[place];
    }

    /// <summary>Does all that today's quests ask for.</summary>
    static void EndQuests()
    {
        foreach (var quest in DailyQuestManager.Instance.currentQuests)
            while (!quest.completed)
                DailyQuestManager.Instance.LogQuestProgress(quest.type, quest.enemyName, quest.stageOrEnemyWorld);
    }

    /// <summary>Steers the ore cart round and round.</summary>
    void Ride(double seconds)
    {
        var way = Direction.None;
        for (var end = Game.Current.Time.Real.Now + seconds; Game.Current.Time.Real.Now < end; game.He.Step())
        {
            var next = (Cell.x, Cell.y) switch
            {
                (10, 9) => Direction.Up,
                (10, 3) => Direction.Left,
                (2, 3) => Direction.Down,
                (2, 9) => Direction.Right,
                _ => way,
            };
            if (next == way)
                continue;
            if (way != Direction.None)
                Game.Current.Input.PostKey(ArrowKeys.Of(way), isDown: false);
            Game.Current.Input.PostKey(ArrowKeys.Of(way = next), isDown: true);
        }
        Game.Current.Input.PostRelease();
    }

    static IEnumerable<string> Here()
    {
        if (Places.currentLocation is Minigame1 { currentMatchInfo: var duel })
            yield return $"against {duel.opponentUsername}, hero {duel.opponentAvatarId} in {duel.opponentEquipments}";
        if (Places.currentLocation is not MinigameMinecart arena)
            yield break;
        yield return $"cart {Cell}";
        yield return $"{arena.timeRemaining} s";
        yield return $"delivered {arena.Collector.Children.Count}";
        yield return $"loaded {arena.Object.FindAllBelow<ItemDropOre>().Count(static ore => ore.Object.Parent!.Name == "Body")}";
    }

    public override string ToString() => game.ToString();

    public void Dispose() => game.Dispose();
}
