using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Interface;

/// <summary>
/// The root of the interface, as large as the window. Its units are art pixels, all enlarged by one factor, so that
/// every panel that fits the smallest canvas fits every window. (0, 0) is the middle.
/// </summary>
public sealed class Canvas : Widget
{
    /// <summary>The smallest canvas in portrait, into which every panel must fit.</summary>
    public static readonly Vector2 SmallestSize = new(320, 480);

    /// <summary>
    /// The smallest canvas for panels with two columns. It is lower, so that more windows can show whole pixels.
    /// </summary>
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
        // The same text has another length in another language.
        Game.Texts.Changed += ArrangeAnew;
        FitScreen();
    }

    /// <summary>The focus of keys and gamepads.</summary>
    public Focus Focus { get; }

    /// <summary>Window pixels per canvas unit.</summary>
    public float Factor { get; private set; }

    /// <summary>The size of one world unit in canvas units, as the camera shows it.</summary>
    public float WorldUnit => screen.Height / (Game.The<Camera>().HalfHeight * 2) / Factor;

    /// <summary>The text field in which the player is typing; null if there is none.</summary>
    public TextField? Typing
    {
        get;
        internal set
        {
            field = value;
            Game.Input.IsTyping = value is not null;
        }
    }

    /// <summary>The on-screen keyboard of the text field. Touching it doesn't end the typing.</summary>
    public Widget? Keyboard { get; set; }

    /// <summary>Touches that no widget has taken. They belong to the world.</summary>
    public IReadOnlyList<Touch> FreeTouches => fingers.Free;

    /// <summary>
    /// Raised when a finger's click doesn't count, because the player can't have meant this widget yet.
    /// </summary>
    public event Action<Widget>? Refused;

    /// <summary>Raised when a click on a widget has played no sound.</summary>
    public event Action? PressedInSilence;

    /// <summary>
    /// Reports that a widget has appeared unasked. Fingers can't press it until the player must have seen it;
    /// everything that was there before reacts as usual.
    /// </summary>
    /// <param name="seconds">How long the player needs to see it.</param>
    public void Surprise(Widget newcomer, float seconds) => fingers.Haste.Surprise(newcomer, seconds);

    /// <summary>Whether a widget holds this finger until it goes up.</summary>
    public bool HasTaken(int finger) => fingers.Has(finger);

    /// <summary>
    /// Returns the largest of the factors 1, 1.5, 2, 3, 4 … at which the smallest canvas still fits the window.
    /// </summary>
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

    /// <summary>Converts window pixels, counted from the upper left corner, to a point of the interface.</summary>
    public Vector2 FromPixels(Vector2 pixel) => Flipped(pixel - screen.Size / 2) / Factor;

    public Vector2 ToPixels(Vector2 place) => Flipped(place * Factor) + screen.Size / 2;

    /// <summary>Returns the point of the interface at which the camera shows a point of the world.</summary>
    public Vector2 FromWorld(Vector2 scenePoint)
    {
        var camera = Game.The<Camera>();
        return (scenePoint - camera.Object.Position - camera.Offset) * WorldUnit;
    }

    /// <summary>Returns the point of the world that the camera shows at a point of the interface.</summary>
    public Vector2 ToWorld(Vector2 place)
    {
        var camera = Game.The<Camera>();
        return place / WorldUnit + camera.Object.Position + camera.Offset;
    }

    /// <summary>Returns the topmost widget that a finger would touch at this place.</summary>
    public Widget? Under(Vector2 place)
    {
        ArrangeNow();
        return fingers.Under(place);
    }

    /// <summary>Scrolls all lists around a widget until it is visible.</summary>
    public static void BringIntoView(Widget? widget)
    {
        for (var place = widget?.Parent as Widget; place is not null; place = place.Parent as Widget)
            place.Reveal(widget!);
    }

    public void Draw(DrawList list)
    {
        ArrangeNow();
        brush.DrawTree(this, list);
    }

    /// <summary>Draws one widget and everything below it, even if it isn't visible on the screen.</summary>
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

    internal void Refuse(Widget widget) => Refused?.Invoke(widget);

    /// <summary>Clicks a widget for a finger or a key.</summary>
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

    protected override void OnDestroyed() => screen.Resized -= FitScreen;

    /// <summary>Pixels count downwards, units upwards, so the conversion flips y.</summary>
    static Vector2 Flipped(Vector2 point) => point with { Y = -point.Y };

    static float FactorOfSmall(float fitting) =>
        fitting switch
        {
            // A window slightly too small for 1.5 uses its exact factor, because 1 would make everything a third
            // smaller.
            >= 1.25f => fitting,
            >= 1 => 1,
            >= 0.6f and < 0.7f => 0.6f,
            // In small windows, large letters matter more than even pixels.
            _ => fitting,
        };

    void FitScreen()
    {
        Factor = FactorFor(screen.Width, screen.Height);
        Size = screen.Size / Factor;
    }
}
