using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Interface;

/// <summary>
/// The root of the interface, as large as the window. Its units are art pixels, drawn larger by one factor, so that every
/// panel that fits the smallest canvas fits every window. (0, 0) is the middle.
/// </summary>
public sealed class Canvas : Widget
{
    /// <summary>Panels may count on this much.</summary>
    public static readonly Vector2 SmallestSize = new(320, 480);

    /// <summary>Or on this, where they have two columns: so even pixels fit more windows.</summary>
    public static readonly Vector2 SmallestWideSize = new(720, 432);

    readonly ScreenState screen;
    readonly Fingers fingers;
    readonly Brush brush = new();

    internal Canvas(ScreenState screen)
        : base("Canvas")
    {
        this.screen = screen;
        fingers = new Fingers(this);
        Focus = new Focus(this);
        Focus.Moved += BringIntoView;
        screen.Resized += FitScreen;
        // Words have other lengths in other languages.
        Game.Texts.Changed += ArrangeAnew;
        FitScreen();
    }

    /// <summary>Where keys and gamepads are.</summary>
    public Focus Focus { get; }

    /// <summary>The line that somebody writes on, if there is one.</summary>
    public TextField? Typing
    {
        get;
        internal set
        {
            field = value;
            Game.Input.IsTyping = value is not null;
        }
    }

    /// <summary>Drawn keys that write on it: who touches them goes on typing.</summary>
    public Widget? Keyboard { get; set; }

    /// <summary>This has come unasked: until he has seen it, no finger presses it. Whatever was there before is heard.</summary>
    public void Surprise(Widget newcomer) => fingers.Haste.Surprise(newcomer);

    /// <summary>Pixels of the window for one unit.</summary>
    public float Factor { get; private set; }

    /// <summary>Touches that no widget has taken. They belong to the world.</summary>
    public IReadOnlyList<Touch> FreeTouches => fingers.Free;

    /// <summary>Whether a widget holds this finger until it goes up.</summary>
    public bool HasTaken(int finger) => fingers.Has(finger);

    /// <summary>Something was pressed, and nothing else is heard of it.</summary>
    public event Action? PressedInSilence;

    /// <summary>A finger has pressed and released it, or a key has chosen it.</summary>
    internal void Click(Widget widget, bool isByKey)
    {
        var heard = Game.Mixer.Asks;
        if (isByKey)
            widget.OnSubmitted();
        else
            widget.OnClicked();
        var answers = widget is { IsPressable: true, SoundsWhenPressed: false } and not Pressable { IsEnabled: false };
        if (answers && Game.Mixer.Asks == heard)
            PressedInSilence?.Invoke();
    }

    /// <summary>The largest of 1, 1.5, 2, 3, 4 … that leaves the smallest canvas.</summary>
    public static float FactorFor(int width, int height)
    {
        var fitting = Math.Min(width / SmallestSize.X, height / SmallestSize.Y);
        var fittingWide = Math.Min(width / SmallestWideSize.X, height / SmallestWideSize.Y);
        return Math.Max(fitting, fittingWide) switch
        {
            >= 2 and var most => MathF.Floor(most),
            >= 1.5f => 1.5f,
            _ when fitting < 1 && fittingWide >= 1 => 1,
            _ => FactorOfSmall(fitting),
        };
    }

    static float FactorOfSmall(float fitting) =>
        fitting switch
        {
            // A little narrower than that, all would be a third smaller.
            >= 1.25f => fitting,
            >= 1 => 1,
            >= 0.6f and < 0.7f => 0.6f,
            // In small windows letters are as large as they can be, even if their pixels aren't even.
            _ => fitting,
        };

    /// <summary>From the window's pixels, counted from its upper left corner, to scene points of the interface.</summary>
    public Vector2 FromPixels(Vector2 pixel) => Flipped(pixel - screen.Size / 2) / Factor;

    public Vector2 ToPixels(Vector2 place) => Flipped(place * Factor) + screen.Size / 2;

    /// <summary>Where the camera shows a point of the world.</summary>
    public Vector2 FromWorld(Vector2 scenePoint)
    {
        var camera = Game.The<Camera>();
        return (scenePoint - camera.Object.Position - camera.Offset) * WorldUnit;
    }

    /// <summary>What the camera shows there.</summary>
    public Vector2 ToWorld(Vector2 place)
    {
        var camera = Game.The<Camera>();
        return place / WorldUnit + camera.Object.Position + camera.Offset;
    }

    /// <summary>How large the camera shows one unit of the world.</summary>
    public float WorldUnit => screen.Height / (Game.The<Camera>().HalfHeight * 2) / Factor;

    /// <summary>The topmost widget that a finger would meet there.</summary>
    public Widget? Under(Vector2 place)
    {
        ArrangeNow();
        return fingers.Under(place);
    }

    public void Draw(DrawList list)
    {
        ArrangeNow();
        brush.DrawTree(this, list);
    }

    /// <summary>Draws one widget and all that stands on it, also while nobody sees it.</summary>
    public void Draw(Widget widget, DrawList list)
    {
        ArrangeNow();
        brush.DrawTree(widget, list);
    }

    internal void Run(InputState input)
    {
        ArrangeNow();
        Focus.Run();
        fingers.Run(input.Touches, input.WasInterrupted);
        if (input.Scroll != Vector2.Zero)
            for (var place = Under(FromPixels(input.Pointer)); place is not null; place = place.Parent as Widget)
                if (place.UseWheel(input.Scroll))
                    break;
    }

    protected override void OnDestroyed() => screen.Resized -= FitScreen;

    /// <summary>Pixels count downwards, units upwards.</summary>
    static Vector2 Flipped(Vector2 point) => point with { Y = -point.Y };

    /// <summary>All lists around it move until it is seen.</summary>
    public static void BringIntoView(Widget? widget)
    {
        for (var place = widget?.Parent as Widget; place is not null; place = place.Parent as Widget)
            place.Reveal(widget!);
    }

    void FitScreen()
    {
        Factor = FactorFor(screen.Width, screen.Height);
        Size = screen.Size / Factor;
    }
}
