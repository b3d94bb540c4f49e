using System.Globalization;
using System.Numerics;
using Velmora.Bosses;
using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sound;
using Velmora.Engine.Sprites;
using Velmora.Engine.Time;
using Velmora.Menus;
using Velmora.Progression;
using Velmora.Props;
using Velmora.Tools.Maps;
using Velmora.Tools.Maps.Players;
using Velmora.UI;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tests.World;

/// <summary>
/// Writes down what all things of a room do while a simulated player is there: what appears, changes and goes, when,
/// how it looks, what it costs and brings the hero, and what comes onto the screen.
/// </summary>
sealed class RoomDiary : IDisposable
{
    const int StepsALook = GameTime.StepsPerSecond / Sight.LooksPerSecond;
    const int LooksAway = 8;
    const int LooksBeforeFall = 3 * Sight.LooksPerSecond;
    const int LooksAfterFall = 5 * Sight.LooksPerSecond;

    /// <summary>
    /// The numbers of the accessories that raise his chances most: of critical blows, evasion and luck.
    /// </summary>
    static readonly int[] luckyPieces = [7, 10, 13];

    /// <summary>
    /// How often somebody in a hurry does something else, and how often he taps for it, or else pulls the stick.
    /// </summary>
    const int HurryPercent = 15;
    const int FingerPercent = 40;
    const int HeartsInHurry = 9;

    /// <summary>The farthest column and row that he taps.</summary>
    const int TapReach = 3;

    /// <summary>How far a finger pulls the stick, in pixels of the window.</summary>
    const int PullReach = 60;

    /// <summary>The number of the animal on which somebody rides.</summary>
    const int Horse = 1;

    static readonly Key[] hastyKeys = [Key.Left, Key.Right, Key.Up, Key.Down, Key.Enter];

    static readonly Key[] ways = [Key.Left, Key.Right, Key.Up, Key.Down];

    readonly Visit visit;
    readonly List<string> lines = [];
    readonly HashSet<string> looks = [];
    Looks all = new();
    readonly SortedDictionary<string, int> sounds = new(StringComparer.Ordinal);
    readonly OrderedDictionary<string, bool> music = [];
    readonly SortedDictionary<string, int> heroLooks = new(StringComparer.Ordinal);
    readonly SortedDictionary<string, int> threats = new(StringComparer.Ordinal);
    readonly Dictionary<Component, string> before = [];
    List<string> atFirst = [];
    List<string> screen = [];
    List<string> glimpse = [];
    string hero = "";
    readonly OrderedDictionary<string, int> news = [];
    readonly List<string> newLooks = [];
    double newsAt;
    int trembles;

    /// <summary>The hero's hearts. With each new try he has more, and all that shows his hearts must follow.</summary>
    int hearts = 4;

    public RoomDiary(MapFile map)
    {
        visit = new Visit(
            map,
            seed: 1,
            static _ => ScreenManager.Instance.Show(ScreenIngame.Instance),
            InstalledSounds.Book
        );
        visit.Game.Mixer.Heard += Hear;
    }

    /// <summary>Leaves out the steps of enemies, their shots and the traps, for a place with many of them.</summary>
    public bool IsBrief { get; init; }

    /// <summary>Fights until the room is won, the hero has fallen, or the time is over.</summary>
    /// <param name="absence">
    /// Percentage of the time in which the player is inattentive, so that a few blows hit him.
    /// </param>
    /// <param name="pushes">The pushes that solve the stone puzzle.</param>
    public void Fight(int seconds, int absence = 30, params IReadOnlyList<Push> pushes)
    {
        visit.Hero.MaxHP = hearts;
        visit.Hero.HP = hearts;
        Arrive();
        var sight = new Sight(visit.Stage.Object, absence, new GameRandom(1));
        var person = new Person(visit.Game, sight, pushes);
        for (
            var end = visit.Seconds + seconds;
            visit.Seconds < end && visit.Stage is { completed: false } && !visit.Hero.dead;

        )
        {
            person.Play();
            Wait(StepsALook);
        }
        person.LetGo();
        // What follows the last blow belongs to the room, too.
        for (var look = 0; look < Sight.LooksPerSecond; look++)
            Wait(StepsALook);
        SumUp();
    }

    /// <summary>
    /// Fights with care, and can't be hurt: so a boss goes through all that it knows, until it falls.
    /// </summary>
    public void Win(int seconds, IReadOnlyList<Push> pushes)
    {
        using var tough = visit.Hero.InvulnerableHolds.Take();
        Fight(seconds, absence: 0, pushes);
    }

    /// <summary>
    /// Plays in a hurry: in the middle of everything the player presses something else, or taps somewhere, and sees
    /// only then what comes of it.
    /// </summary>
    public void Hurry(int seconds, bool rides)
    {
        visit.Hero.MaxHP = HeartsInHurry;
        visit.Hero.HP = HeartsInHurry;
        if (rides)
            visit.Hero.EnterMount(
                PlayerEquipmentManager.Instance.GetEquipmentById(PlayerEquipment.Category.Mount, Horse)!
            );
        Arrive();
        var chance = new GameRandom(1);
        var person = new Person(visit.Game, new Sight(visit.Stage.Object, absence: 0, chance), []);
        for (
            var end = visit.Seconds + seconds;
            visit.Seconds < end && visit.Stage is { completed: false } && !visit.Hero.dead;

        )
        {
            person.Play();
            Wait(StepsALook);
            if (!chance.Percent(HurryPercent))
                continue;
            person.LetGo();
            if (chance.Percent(FingerPercent))
                TapAround(chance);
            else if (chance.Percent(FingerPercent))
                Pull(chance);
            else
                for (var presses = chance.Between(1, 3); presses > 0; presses--)
                    PressShortly(chance.Pick(hastyKeys));
        }
        person.LetGo();
        SumUp();
    }

    void PressShortly(Key key)
    {
        visit.Game.Input.PostKey(key, isDown: true);
        Wait(StepsALook / 2);
        visit.Game.Input.PostKey(key, isDown: false);
        Wait(StepsALook / 2);
    }

    /// <summary>Sends the hero to a cell near him, and lets him go there for a moment.</summary>
    void TapAround(GameRandom chance)
    {
        var aside = new Vector2(chance.Between(-TapReach, TapReach), chance.Between(-TapReach, TapReach));
        visit.Game.Tap(visit.Hero.Object.Position + aside);
        for (var looks = chance.Between(1, LooksAway); looks > 0; looks--)
            Wait(StepsALook);
    }

    /// <summary>Flicks the stick under a finger for one step, or rests there, so that the hero walks on.</summary>
    void Pull(GameRandom chance)
    {
        var (input, screen) = (visit.Game.Input, visit.Game.Outside.Screen);
        var start = new Vector2(screen.Width, screen.Height) / 2;
        var end = start + chance.Pick(Direction.Sides).ToVector2() * PullReach;
        input.PostTouch(1, start, TouchPhase.Began);
        visit.Game.Step();
        input.PostTouch(1, end, TouchPhase.Held);
        for (var looks = chance.Between(1, LooksAway); looks > 0; looks--)
            Wait(StepsALook);
        input.PostTouch(1, end, TouchPhase.Ended);
        Wait(StepsALook);
    }

    /// <summary>
    /// Lets the hero fall. Whoever lives there may rest, but must do nothing to somebody who lies on the ground.
    /// </summary>
    public void Fall(int seconds)
    {
        BeginAnew();
        Arrive();
        for (var look = 0; look < LooksBeforeFall; look++)
            Wait(StepsALook);
        WriteNews();
        // What they do while he stands, the fights tell.
        lines.RemoveRange(lines.LastIndexOf("Again:"), lines.Count - lines.LastIndexOf("Again:"));
        sounds.Clear();
        threats.Clear();
        heroLooks.Clear();
        lines.Add("He falls:");
        visit.Game.WaitUntil(() =>
        {
            visit.Hero.HP = 1;
            visit.Hero.ReceiveAttack(default, "a diary");
            return visit.Hero.dead;
        });
        for (var end = visit.Seconds + seconds; visit.Seconds < end; )
            Wait(StepsALook);
        SumUp(tellsLooks: false);
    }

    /// <summary>Walks about without an aim, against everything that stands there.</summary>
    public void Blunder(int seconds)
    {
        visit.Hero.MaxHP = hearts;
        visit.Hero.HP = 1;
        Arrive();
        WalkAbout(seconds, static () => { });
        SumUp();
    }

    void WalkAbout(int seconds, Action look)
    {
        var chance = new GameRandom(1);
        for (var end = visit.Seconds + seconds; visit.Seconds < end; )
        {
            var key = ways[chance.Between(0, ways.Length - 1)];
            visit.Game.Input.PostKey(key, isDown: true);
            for (var looks = 0; looks < LooksAway; looks++)
            {
                Wait(StepsALook);
                look();
            }
            visit.Game.Input.PostKey(key, isDown: false);
        }
    }

    /// <summary>
    /// Beats enemies in the middle of something else: as soon as one does what none did when it fell.
    /// </summary>
    public void FellInTheMiddle(int seconds)
    {
        using var tough = visit.Hero.InvulnerableHolds.Take();
        Arrive();
        var moments = new HashSet<string>();
        WalkAbout(seconds, Fell);
        SumUp();

        void Fell()
        {
            foreach (var enemy in visit.Stage.Object.FindAllBelow<Enemy>())
                if (
                    enemy is { Object.IsActive: true, dead: false, isHidden: false, invulnerable: false }
                    && moments.Add($"{StateOf(enemy)} {string.Join(' ', OnTheWay())}")
                )
                    enemy.Kill();
        }
    }

    /// <summary>Beats a boss as soon as something is on its way that wasn't when the boss fell before.</summary>
    /// <returns>Whether there was such a moment.</returns>
    public bool FellBoss(int seconds, HashSet<string> known)
    {
        using var tough = visit.Hero.InvulnerableHolds.Take();
        Arrive();
        var person = new Person(visit.Game, new Sight(visit.Stage.Object, absence: 0, new GameRandom(1)), []);
        List<string> news = [];
        for (
            var end = visit.Seconds + seconds;
            news.Count == 0 && visit.Seconds < end;
            news = [.. OnTheWay().Where(known.Add)]
        )
        {
            person.Play();
            Wait(StepsALook);
        }
        person.LetGo();
        if (news.Count == 0 || visit.Stage.GetBoss() is not { dead: false } boss)
            return false;
        // What the fight was like before, another diary tells.
        WriteNews();
        lines.Clear();
        boss.Kill();
        for (var look = 0; look < LooksAfterFall; look++)
            Wait(StepsALook);
        SumUp();
        lines.Insert(0, $"The boss falls before {string.Join(" and ", news)}:");
        return true;
    }

    /// <summary>
    /// Lets the hero fall while a boss lies open, rise again before it, and strike it from where he stands.
    /// </summary>
    public void FallBeforeOpenBoss(int seconds)
    {
        using (visit.Hero.InvulnerableHolds.Take())
        {
            Arrive();
            var person = new Person(visit.Game, new Sight(visit.Stage.Object, absence: 0, new GameRandom(1)), []);
            for (
                var end = visit.Seconds + seconds;
                visit.Seconds < end && visit.Stage.GetBoss() is Boss { IsOpen: false };
                Wait(StepsALook)
            )
                person.Play();
            person.LetGo();
        }
        // What the fight was like before, another diary tells.
        WriteNews();
        lines.Clear();
        sounds.Clear();
        heroLooks.Clear();
        threats.Clear();
        trembles = 0;
        all = new();
        visit.Game.WaitUntil(() =>
        {
            visit.Hero.HP = 1;
            visit.Hero.ReceiveAttack(default, "a diary");
            return visit.Hero.dead;
        });
        Rest("He lies before it:");
        SaveManager.Instance.Gems = 100;
        ScreenRevive.Instance.ButtonReviveWithDiamond();
        Rest("He has risen:");
        visit.Game.WaitUntil(() => !visit.Hero.invulnerable);
        visit.Hero.Attack(Direction.Up, visit.Stage.GetBoss()!);
        Rest("He has struck:");

        void Rest(string what)
        {
            lines.Add(what);
            for (var look = 0; look < LooksBeforeFall; look++)
                Wait(StepsALook);
            SumUp();
            all = new();
        }
    }

    /// <summary>Walks step by step, and tells after each what has come of it.</summary>
    /// <param name="way">The first letters of the directions.</param>
    public void Walk(string way)
    {
        Arrive();
        foreach (var letter in way)
        {
            PressShortly(ways.First(key => $"{key}"[0] == letter));
            for (var looks = 0; looks < LooksAway; looks++)
                Wait(StepsALook);
            WriteNews();
            lines.Add($"{letter} > {visit.Hero.currentPosIndex}");
        }
        SumUp();
    }

    /// <summary>The kinds of all that somebody has thrown, shot or announced.</summary>
    IEnumerable<string> OnTheWay() =>
        visit
            .Stage.Object.FindAllBelow<IDanger>()
            .OfType<Resident>()
            .Where(static one => one.Object.IsActive && one is not (Enemy or Trap))
            .Select(static one => one.GetType().Name)
            .Distinct()
            .Order(StringComparer.Ordinal);

    public void BeginAnew()
    {
        lines.Add("Again:");
        hearts++;
        var last = visit.Stage;
        if (visit.Hero.dead)
        {
            visit.Game.WaitUntil(static () => ScreenRevive.Instance.IsShown && !ScreenManager.Instance.Animating);
            ScreenRevive.Instance.ButtonSkip();
        }
        else if (last is null)
            // The hero has already left the stage.
            LocationManager.Instance.LoadCurrentStage();
        else
            GameManager.Instance.TryAgain();
        visit.Game.WaitUntil(() => visit.Stage != last);
        TakeSword();
    }

    /// <summary>With luck and a good sword he sees what most fights bring only now and then.</summary>
    void TakeSword()
    {
        var wardrobe = PlayerEquipmentManager.Instance;
        foreach (var (slot, number) in luckyPieces.Index())
            wardrobe.EquipEquipment(wardrobe.GetEquipmentById(PlayerEquipment.Category.Accessory, number)!, slot);
        visit.Hero.Boosts.LendCritical(true);
    }

    /// <summary>
    /// The map tells what stands here at first. When the hero comes again, whatever differs is noted.
    /// </summary>
    void Arrive()
    {
        visit.Game.Step();
        before.Clear();
        foreach (var thing in Things())
        {
            before[thing] = Describe(thing);
            TellLook(thing);
        }
        var now = before.Values.Order(StringComparer.Ordinal).ToList();
        if (atFirst.Count > 0)
            lines.AddRange([.. Only(atFirst, now).Select(static gone => $"no {gone}"), .. Only(now, atFirst)]);
        atFirst = now;
    }

    void Wait(int steps)
    {
        for (; steps > 0; steps--)
            visit.Game.Step();
        Look();
    }

    void Look()
    {
        if (CameraController.Instance._camera.Offset != default)
            trembles++;
        foreach (var look in LooksOf(visit.Hero))
            heroLooks[look] = heroLooks.GetValueOrDefault(look) + 1;
        LookForSounds();
        LookAtScreen();
        LookForThreats();
        all.LookAtWorld(visit.Game);
        all.LookAt(visit.Game.Canvas);
        var things = Things();
        foreach (var thing in things)
        {
            if (Describe(thing) is var does && does != before.GetValueOrDefault(thing))
                Note(before[thing] = does);
            TellLook(thing);
        }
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

    /// <summary>
    /// Sums up which cells each kind of danger has threatened, and for how long: by that others see where it is safe.
    /// </summary>
    void LookForThreats()
    {
        foreach (var danger in LocationManager.Instance.currentLocation!.Object.FindAllBelow<IDanger>())
            if (danger is Resident { Object.IsActive: true } and not Enemy { dead: true })
                foreach (var cell in danger.Threatened)
                {
                    var kind = danger.GetType().Name;
                    threats[kind] = threats.GetValueOrDefault(kind) + 1 + cell.x + 100 * cell.y;
                }
    }

    List<Resident> Things() =>
        LocationManager
            .Instance.currentLocation!.Object.FindAllBelow<Resident>()
            .FindAll(thing =>
                thing.Object.IsActive
                && (thing.Object.Get<Enemy>() ?? thing) == thing
                && (!IsBrief || thing is Enemy or GridThing and not IDanger)
            );

    void Hear(string sound, Loudspeaking how)
    {
        if (how.Volume > 0)
            sounds[sound] = sounds.GetValueOrDefault(sound) + 1;
        all.Hear(sound, how, visit.Game.Time.Steps);
    }

    /// <summary>
    /// Tells which music plays, and remembers how long each sound goes on: some must end with whoever makes them.
    /// </summary>
    void LookForSounds()
    {
        var mixer = visit.Game.Mixer;
        if (mixer.Music.Clip is { } clip)
            music.TryAdd(clip, true);
        foreach (var sound in sounds.Keys)
            if (mixer.IsPlaying(sound))
                all.Hear(sound, default, visit.Game.Time.Steps);
    }

    /// <summary>Notes what has come onto the screen or left it, as soon as it stands still.</summary>
    void LookAtScreen()
    {
        var now = Seen.On(visit.Game.Canvas);
        var standsStill = now.SequenceEqual(glimpse);
        glimpse = now;
        if (!standsStill || now.SequenceEqual(screen))
            return;
        var changes = Only(screen, now)
            .Select(static gone => $"-{gone}")
            .Concat(Only(now, screen).Select(static one => $"+{one}"));
        Note($"screen: {string.Join(' ', changes)}");
        screen = now;
    }

    /// <summary>The entries that a list has more often than the other one.</summary>
    static List<string> Only(List<string> these, List<string> others)
    {
        var left = new List<string>(these);
        others.ForEach(other => left.Remove(other));
        return left;
    }

    /// <summary>Things that do the same at the same moment share a line.</summary>
    void Note(string line)
    {
        if (newsAt != visit.Seconds)
            WriteNews();
        newsAt = visit.Seconds;
        if (!news.TryAdd(line, 1))
            news[line]++;
    }

    void WriteNews()
    {
        foreach (var (line, count) in news)
            lines.Add(
                $"{newsAt.ToString("0.0", CultureInfo.InvariantCulture), 5} {(count > 1 ? $"{count} " : "")}{line}"
            );
        lines.AddRange(newLooks);
        news.Clear();
        newLooks.Clear();
    }

    /// <summary>Notes how a kind of thing looks in this state, when it is seen for the first time.</summary>
    void TellLook(Resident thing)
    {
        var state = $"{thing.GetType().Name} {StateOf(thing)}".TrimEnd();
        if (looks.Add(state))
            newLooks.Add(
                $"      {state}: {Seen.Pictures(thing.Object, thing is GridThing { currentPosIndex.y: var row } ? row : 0)}"
            );
    }

    /// <summary>
    /// Tells how the hero looks: what his head does, and whether somebody has tinted, squeezed or hidden him, or speaks
    /// to him. It also tells what protects him.
    /// </summary>
    static IEnumerable<string> LooksOf(Player hero)
    {
        var head = hero.animators[^2];
        yield return head.Object.IsActive && hero.sprites[0].Enabled ? head.State : "unseen";
        if (hero.sprites[0].Tint != Color.White)
            yield return "tinted";
        if (hero.sprites[0].Flash > 0)
            yield return "white";
        if (hero.body.LocalScale != Vector2.One)
            yield return hero.body.LocalScale.Y < 1 ? "low" : "high";
        if (Voices.Instance.IsSpeaking)
            yield return "spoken to";
        if (hero.invulnerable)
            yield return "untouchable";
        if (hero.invencible)
            yield return "tough";
        if (!hero.OverlookedHolds.AreFree)
            yield return "overlooked";
    }

    /// <summary>
    /// Notes how often the hero had each look and the player has heard each sound, and how long the picture trembled.
    /// </summary>
    void SumUp(bool tellsLooks = true)
    {
        WriteNews();
        lines.Add($"Hero: {Counted(heroLooks)}");
        lines.Add($"Heard: {Counted(sounds)}");
        if (music.Count > 0)
            lines.Add($"Music: {string.Join(", ", music.Keys)}");
        lines.Add($"Threatened: {Counted(threats)}");
        lines.Add($"Trembled: {trembles}");
        if (tellsLooks)
            lines.AddRange(all.Told.Prepend("Looked:"));
        heroLooks.Clear();
        sounds.Clear();
        music.Clear();
        threats.Clear();
        trembles = 0;
    }

    static string Counted(SortedDictionary<string, int> all) =>
        string.Join(", ", all.Select(static one => $"{one.Value} {one.Key}"));

    string Describe(Resident thing)
    {
        var words = new List<string> { thing.Object.Name };
        if (thing is Enemy enemy)
        {
            words.Add($"{enemy.hp}/{enemy.maxHp}");
            words.Add(enemy.isHidden ? "hidden" : "");
            words.Add(enemy.invulnerable ? "safe" : "");
            if (IsBrief && thing is not Boss)
                return string.Join(' ', words.Where(static word => word != ""));
            words.Insert(1, StateOf(thing));
            words.Add(enemy.IsWarning ? "warns" : "");
            words.Add(Signs(enemy.Object).TrimStart());
        }
        else
            words.Add(StateOf(thing));
        if (thing is not Enemy && thing is GridThing { currentPosIndex: var cell })
            words.Add($"at {cell.x},{cell.y}");
        return string.Join(' ', words.Where(static word => word != ""));
    }

    static string StateOf(Resident thing) =>
        string.Join(
            ' ',
            thing
                .Object.FindAllBelow<Animator>()
                .Where(static one => one is { Object.IsActive: true, State: not "" })
                .Select(static one => one.State)
        );

    /// <summary>
    /// The hearts over somebody, and the balloon that shows who has struck him, while they are unfolded.
    /// </summary>
    static string Signs(SceneObject thing) =>
        string.Concat(
            (thing.Child("Above Ground") ?? thing)
                .Children.Where(static child =>
                    child is { Name: "Hearts" or "Culprit", Children.Count: > 0 } && child.LocalScale.Y > 0.5f
                )
                .Select(static child => $" {child.Name}:{child.Children.Count(static part => part.IsActive)}")
        );

    public override string ToString() => string.Concat(lines.Select(static line => $"{line}\n"));

    public void Dispose() => visit.Dispose();
}
