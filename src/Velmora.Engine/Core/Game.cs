using System.Runtime.CompilerServices;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;
using Velmora.Engine.Interface;
using Velmora.Engine.Sound;
using Velmora.Engine.Text;
using Velmora.Engine.Time;
using Velmora.Engine.Tweens;

namespace Velmora.Engine;

/// <summary>
/// The running game: its scene, its clocks, its chance, and everything that other programs would keep in static fields.
/// Two games in one process never see each other. It is stepped from outside, so it runs as well without a window.
/// </summary>
public sealed class Game : IDisposable
{
    /// <summary>After a stall no more than this is caught up; the rest of the lost time never happened.</summary>
    public const double MaxCatchUpSeconds = 0.25;

    [ThreadStatic]
    static Game? current;

    readonly Updates updates = new();
    Component?[] singles = [];
    double unspentSeconds;

    public Game(Outside outside)
    {
        Outside = outside;
        Pictures = outside.Pictures;
        Random = new GameRandom(outside.Seed);
        Whims = new GameRandom(~outside.Seed);
        Time = new GameTime();
        ServerClock = new ServerClock(outside.Clock);
        Calls = new DelayedCalls(Time);
        Routines = new Routines(Time);
        Tweens = new Tweening(Time);
        Areas = new Areas();
        Managers = new Managers(this);
        Templates = new Templates();
        Pools = new Pools(Templates);
        Mixer = new Mixer(outside.Sounds) { Log = outside.Log };
        Texts = new Texts(this);
        current = this;
        Root = new SceneObject("Game");
        Canvas = new Canvas(outside.Screen);
        Canvas.SetParent(Root);
    }

    /// <summary>The game whose code is running on this thread.</summary>
    public static Game Current =>
        current ?? throw new InvalidOperationException("No game runs on this thread: create one, or Enter() it.");

    internal static Game? CurrentOrNull => current;

    /// <summary>What comes in from outside: wall clock, storage, web, screen, sound.</summary>
    public Outside Outside { get; }

    public SceneObject Root { get; }

    /// <summary>The root of the interface, which lies over everything.</summary>
    public Canvas Canvas { get; }

    public GameTime Time { get; }
    public ServerClock ServerClock { get; }

    /// <summary>Chance for whatever changes the game.</summary>
    public GameRandom Random { get; }

    /// <summary>Chance for what only looks nice: one more leaf changes nothing else.</summary>
    public GameRandom Whims { get; }
    public DelayedCalls Calls { get; }
    public Routines Routines { get; }
    public Tweening Tweens { get; }
    public Managers Managers { get; }
    public Templates Templates { get; }
    public Pools Pools { get; }
    public Areas Areas { get; }

    /// <summary>The colours that pictures can be given instead of their own.</summary>
    public Palettes Palettes { get; } = new();

    /// <summary>All that is heard. Silent until somebody gives it a speaker.</summary>
    public Mixer Mixer { get; }

    /// <summary>All that is read, in the language of the moment.</summary>
    public Texts Texts { get; }

    public InputState Input => Outside.Input;

    /// <summary>A new package brings more of them.</summary>
    public PictureBook Pictures { get; set; }

    /// <summary>What can be drawn at the moment, in the order in which it appeared.</summary>
    public IReadOnlyList<Drawable> Drawables => drawables;

    internal readonly List<Drawable> drawables = [];

    /// <summary>What stands still at the moment, and who holds it.</summary>
    public IReadOnlyCollection<Holds> Held => held;

    internal readonly HashSet<Holds> held = [];

    /// <summary>
    /// Makes another game that is to follow this one, in the same outside. Whoever runs this one ends it after the step.
    /// </summary>
    public Func<Game>? Successor { get; set; }

    /// <summary>Makes this the game that <see cref="Current"/> answers with, for whoever plays several on one thread.</summary>
    public Game Enter()
    {
        current = this;
        return this;
    }

    /// <summary>So many seconds pass here in one: what nobody needs to watch can go by faster, step by step as ever.</summary>
    public double Pace { get; set; } = 1;

    /// <summary>Lets real time pass: as many whole steps as fit, the rest is kept for the next call.</summary>
    /// <returns>The number of steps made.</returns>
    public int Advance(double realSeconds)
    {
        unspentSeconds = Math.Min(unspentSeconds + realSeconds * Pace, MaxCatchUpSeconds);
        var steps = 0;
        while (unspentSeconds >= GameTime.StepSeconds - 1e-9)
        {
            unspentSeconds -= GameTime.StepSeconds;
            Step();
            steps++;
        }
        return steps;
    }

    /// <summary>One step of 1/120 s. Everything happens in this order, whatever the display does.</summary>
    public void Step()
    {
        Enter();
        Time.Advance();
        Input.Advance();
        Outside.Web.Advance(Time.Real.Delta);
        Canvas.Run(Input);
        Calls.Run();
        updates.Run();
        Areas.Run();
        Routines.Run();
        Tweens.Run();
        Routines.RunEndOfFrame();
        Mixer.Update((float)GameTime.StepSeconds);
    }

    /// <summary>Draws what its camera sees, and the interface over it.</summary>
    public void Draw(Frame frame)
    {
        Enter();
        frame.Palettes = Palettes;
        if (Find<Camera>() is { } camera)
        {
            frame.Background = camera.Background;
            frame.Ambient = camera.Ambient;
            frame.Haze = camera.Haze;
            frame.LookAt(camera.Object.Position + camera.Offset, camera.HalfHeight);
        }
        foreach (var drawable in drawables)
            drawable.Draw(frame.World);
        frame.SetCanvas(Canvas.Factor);
        Canvas.Draw(frame.Interface);
    }

    /// <summary>The one component of its type, which is looked up in the scene the first time.</summary>
    public T The<T>()
        where T : Component =>
        Find<T>()
        ?? Managers.Make(typeof(T)) as T
        ?? throw new InvalidOperationException($"There is no {typeof(T).Name} in the running game.");

    /// <summary>Like <see cref="The{T}"/>, for a neighbour that may be missing.</summary>
    public T? Find<T>()
        where T : Component
    {
        var place = Place<T>.Index;
        if (place >= singles.Length)
            Array.Resize(ref singles, 2 * place + 1);
        // Asked thousands of times in each step, and only its own type ever comes to a place: no need to look again.
        if (singles[place] is { IsDestroyed: false } known)
            return Unsafe.As<T>(known);

        var found = Root.FindBelow<T>();
        singles[place] = found;
        return found;
    }

    public void Dispose()
    {
        Enter();
        // What they hold they give back, and whoever gets it must still be there.
        Routines.StopAll();
        foreach (var holds in held.ToArray())
            holds.ReleaseAll();
        Root.Destroy();
        current = null;
    }

    internal void Register(Component component) => updates.Add(component);

    /// <summary>Each type's place in every game's list of single components.</summary>
    static class Place<T>
    {
        public static readonly int Index = Places.Next();
    }

    static class Places
    {
        static int count;

        public static int Next() => Interlocked.Increment(ref count) - 1;
    }
}
