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
/// The running game: its scene, clocks and random numbers, and everything else that other programs keep in static
/// fields. Two games in one process never see each other. The caller advances the game step by step, so it also runs
/// without a window.
/// </summary>
public sealed class Game : IDisposable
{
    /// <summary>After a stall the game catches up at most this much; the rest of the lost time is dropped.</summary>
    public const double MaxCatchUpSeconds = 0.25;

    /// <summary>The error of adding up times. It must not put off a step that is due.</summary>
    const double RoundingSeconds = 1e-9;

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

    /// <summary>The connections to the outside world: wall clock, storage, web, screen and sound.</summary>
    public Outside Outside { get; }

    public SceneObject Root { get; }

    /// <summary>The root of the interface, which is drawn over the world.</summary>
    public Canvas Canvas { get; }

    public GameTime Time { get; }
    public ServerClock ServerClock { get; }

    /// <summary>Random numbers for everything that affects play.</summary>
    public GameRandom Random { get; }

    /// <summary>Random numbers for decoration alone, so that one more leaf doesn't change how the game plays.</summary>
    public GameRandom Whims { get; }
    public DelayedCalls Calls { get; }
    public Routines Routines { get; }
    public Tweening Tweens { get; }
    public Managers Managers { get; }
    public Templates Templates { get; }
    public Pools Pools { get; }
    public Areas Areas { get; }

    /// <summary>The palettes that can replace a picture's own colours.</summary>
    public Palettes Palettes { get; } = new();

    /// <summary>The sounds and music of the game. It is silent until it gets a speaker.</summary>
    public Mixer Mixer { get; }

    /// <summary>The game's texts in the current language.</summary>
    public Texts Texts { get; }

    public InputState Input => Outside.Input;

    /// <summary>The game's pictures. An installed package adds to them.</summary>
    public PictureBook Pictures { get; set; }

    /// <summary>All enabled drawables, in the order in which they appeared.</summary>
    public IReadOnlyList<Drawable> Drawables => drawables;

    internal readonly List<Drawable> drawables = [];

    /// <summary>Game seconds per real second. A higher value fast-forwards, with the same steps as ever.</summary>
    public double Pace { get; set; } = 1;

    /// <summary>
    /// All parts of the game that are being held at the moment, for finding out why something stands still.
    /// </summary>
    public IReadOnlyCollection<Holds> Held => held;

    internal readonly HashSet<Holds> held = [];

    /// <summary>
    /// Creates the game that is to replace this one with the same <see cref="Outside"/>. The window ends this game
    /// after the current step.
    /// </summary>
    public Func<Game>? Successor { get; set; }

    /// <summary>
    /// Makes this game the <see cref="Current"/> one, for callers that run several games on one thread.
    /// </summary>
    public Game Enter()
    {
        current = this;
        return this;
    }

    /// <summary>
    /// Lets real time pass: runs as many whole steps as fit, and keeps the rest for the next call. A game that another
    /// one replaces makes no more steps: it still knows whoever has just left.
    /// </summary>
    /// <returns>The number of steps made.</returns>
    public int Advance(double realSeconds)
    {
        unspentSeconds = Math.Min(unspentSeconds + realSeconds, MaxCatchUpSeconds / Pace);
        var steps = 0;
        // A step may change the pace: what is left counts by the new one, or a race's clock would begin with a jump.
        while (unspentSeconds * Pace >= GameTime.StepSeconds - RoundingSeconds && Successor is null)
        {
            unspentSeconds -= GameTime.StepSeconds / Pace;
            Step();
            steps++;
        }
        return steps;
    }

    /// <summary>Runs one step of 1/120 s. The order of its parts never depends on the display.</summary>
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

    /// <summary>Draws the world as the camera sees it, and the interface over it.</summary>
    public void Draw(Frame frame)
    {
        Enter();
        frame.Palettes = Palettes;
        if (Find<Camera>() is { } camera)
        {
            frame.Background = camera.Background;
            frame.Ambient = camera.Ambient;
            frame.OnThings = camera.OnThings;
            frame.LookAt(camera.Object.Position + camera.Offset, camera.HalfHeight);
        }
        foreach (var drawable in drawables)
            drawable.Draw(frame.World);
        frame.SetCanvas(Canvas.Factor);
        Canvas.Draw(frame.Interface);
    }

    /// <summary>Returns the only component of a type. The first call looks it up in the scene.</summary>
    public T The<T>()
        where T : Component =>
        Find<T>()
        ?? Managers.Make(typeof(T)) as T
        ?? throw new InvalidOperationException($"There is no {typeof(T).Name} in the running game.");

    /// <summary>Like <see cref="The{T}"/>, but returns null if the component doesn't exist.</summary>
    public T? Find<T>()
        where T : Component
    {
        var place = IndexOf<T>.Index;
        if (place >= singles.Length)
            Array.Resize(ref singles, 2 * place + 1);
        // This runs thousands of times in each step. Only a component of type T is ever stored at its index, so the
        // cast is safe.
        if (singles[place] is { IsDestroyed: false } known)
            return Unsafe.As<T>(known);

        var found = Root.FindBelow<T>();
        singles[place] = found;
        return found;
    }

    public void Dispose()
    {
        Enter();
        // Ending routines and holds calls back into other components, so they must still exist here.
        Routines.StopAll();
        foreach (var holds in held.ToArray())
            holds.ReleaseAll();
        Root.Destroy();
        current = null;
    }

    internal void Register(Component component) => updates.Add(component);

    /// <summary>The index of each type in every game's list of single components.</summary>
    static class IndexOf<T>
    {
        public static readonly int Index = Indexes.Next();
    }

    static class Indexes
    {
        static int count;

        public static int Next() => Interlocked.Increment(ref count) - 1;
    }
}
