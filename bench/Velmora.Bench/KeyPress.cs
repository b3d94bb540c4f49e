using System.Diagnostics;
using System.Runtime.InteropServices;
using Velmora.Engine;
using Velmora.Engine.Drawing.Card;

namespace Velmora.Bench;

/// <summary>
/// Measures the time between a key press in a real window and the game's reaction. A virtual gamepad presses the key.
/// </summary>
sealed unsafe class KeyPress : IMeasurement
{
    const int Presses = 200;

    /// <summary>Frames between two presses. The fraction moves each press to another moment within a frame.</summary>
    const double FramesBetween = 3.618;

    readonly List<double> delays = [];
    nint pad;
    long pressed;

    public IEnumerable<Figure> Measure()
    {
        // A hidden window has no focus, so it must accept gamepad input in the background.
        Sdl.SetHint("SDL_JOYSTICK_ALLOW_BACKGROUND_EVENTS", "1");

        using var game = new Game(new Outside());
        game.Root.Add(new Listener(this));
        HiddenWindow.Run(game, "Key press", _ => { });
        // The ideal value is half a frame. The median is used because a busy machine delays some presses.
        yield return new Figure("key press to update", delays.Middle(), "ms", Most: 9);
    }

    void Press()
    {
        var watch = Stopwatch.StartNew();
        for (var i = 0; ; i++)
        {
            var next = TimeSpan.FromSeconds((i + 1) * FramesBetween / Viewer.FramesPerSecond);
            if (next > watch.Elapsed)
                Thread.Sleep(next - watch.Elapsed);
            Volatile.Write(ref pressed, Stopwatch.GetTimestamp());
            ((delegate* unmanaged<nint, int, byte, int>)Find("SDL_JoystickSetVirtualButton"))(
                pad,
                0,
                (byte)(1 - i % 2)
            );
        }
    }

    void Plug()
    {
        const int gamepad = 1;
        const int axes = 6;
        const int buttons = 15;
        var place = ((delegate* unmanaged<int, int, int, int, int>)Find("SDL_JoystickAttachVirtual"))(
            gamepad,
            axes,
            buttons,
            0
        );
        pad = ((delegate* unmanaged<int, nint>)Find("SDL_JoystickOpen"))(place);
        new Thread(Press) { IsBackground = true }.Start();
    }

    static nint Find(string name) => NativeLibrary.GetExport(Sdl.Library, name);

    sealed class Listener(KeyPress owner) : Component, IUpdated
    {
        protected override void Start() => owner.Plug();

        public void Update()
        {
            if (Game.Input.WasPressed(Key.PadSouth))
                owner.delays.Add(Stopwatch.GetElapsedTime(Volatile.Read(ref owner.pressed)).TotalMilliseconds);
            if (owner.delays.Count == Presses)
                Game.Outside.Screen.Close();
        }
    }
}
