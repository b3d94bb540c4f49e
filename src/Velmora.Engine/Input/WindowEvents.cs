using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using Velmora.Engine.Drawing.Card;

namespace Velmora.Engine;

/// <summary>
/// Listens to every event of the window as it arrives. Reading the state once per frame would miss anything that is
/// pressed and released between two frames.
/// </summary>
sealed unsafe class WindowEvents : IDisposable
{
    // The window library's numbers for the kinds of events.
    const uint WindowChanged = 0x200;
    const uint KeyDown = 0x300;
    const uint KeyUp = 0x301;
    const uint TextComposed = 0x302;
    const uint TextTyped = 0x303;
    const uint MouseMoved = 0x400;
    const uint MouseDown = 0x401;
    const uint MouseUp = 0x402;
    const uint WheelTurned = 0x403;
    const uint StickTilted = 0x650;
    const uint PadButtonDown = 0x651;
    const uint PadButtonUp = 0x652;
    const uint PadUnplugged = 0x654;
    const uint FingerDown = 0x700;
    const uint FingerUp = 0x701;
    const uint FingerMoved = 0x702;

    // The library's numbers for what can happen to the window.
    const byte Minimised = 7;
    const byte Restored = 9;
    const byte FocusGained = 12;
    const byte FocusLost = 13;

    const byte LeftButton = 1;
    const byte RightButton = 3;

    /// <summary>The id of the virtual mouse that only repeats touches; its events are ignored.</summary>
    const uint MouseOfFinger = uint.MaxValue;

    readonly InputState input;
    readonly KeyCodes codes = new();
    readonly Gamepads gamepads;
    GCHandle self;

    public WindowEvents(InputState input)
    {
        this.input = input;
        gamepads = new Gamepads(input);
        self = GCHandle.Alloc(this);
        Sdl.AddEventWatch(&Hear, GCHandle.ToIntPtr(self));
    }

    /// <summary>The window's size in pixels, because touches are reported as fractions of it.</summary>
    public Vector2 WindowSize { get; set; }

    public bool HasFocus { get; private set; } = true;
    public bool IsMinimised { get; private set; }

    public void Dispose()
    {
        Sdl.RemoveEventWatch(&Hear, GCHandle.ToIntPtr(self));
        self.Free();
    }

    [UnmanagedCallersOnly]
    static int Hear(nint listener, byte* happened)
    {
        ((WindowEvents)GCHandle.FromIntPtr(listener).Target!).Hear(happened);
        return 1;
    }

    void Hear(byte* happened)
    {
        var kind = At<uint>(0);
        if (kind is MouseMoved or MouseDown or MouseUp && At<uint>(12) == MouseOfFinger)
            return;
        switch (kind)
        {
            case WindowChanged:
                HearWindow(happened[12]);
                break;
            case KeyDown:
                var key = codes.Pressed(At<int>(16), At<int>(20), At<ushort>(24));
                if (key == Key.None)
                    break;
                if (happened[13] == 0)
                    input.PostKey(key, isDown: true);
                else
                    input.PostRepeat(key);
                break;
            case KeyUp:
                if (codes.Released(At<int>(16)) is not Key.None and var released)
                    input.PostKey(released, isDown: false);
                break;
            case TextComposed:
                input.PostComposition(Text());
                break;
            case TextTyped:
                input.PostText(Text());
                break;
            case MouseMoved:
                input.PostTouch(InputState.MouseFinger, Point(20), TouchPhase.Held);
                break;
            case MouseDown when happened[16] == LeftButton:
                input.PostTouch(InputState.MouseFinger, Point(20), TouchPhase.Began);
                break;
            case MouseUp when happened[16] == LeftButton:
                input.PostTouch(InputState.MouseFinger, Point(20), TouchPhase.Ended);
                break;
            case MouseDown or MouseUp when happened[16] == RightButton:
                input.PostKey(Key.MouseRight, isDown: happened[17] == 1);
                break;
            case WheelTurned:
                input.PostScroll(Point(16));
                break;
            case StickTilted:
                gamepads.Tilt(At<int>(8), happened[12], At<short>(16));
                break;
            case PadButtonDown or PadButtonUp:
                gamepads.Press(At<int>(8), happened[12], happened[13] != 0);
                break;
            case PadUnplugged:
                gamepads.Unplug(At<int>(8));
                break;
            case FingerDown:
                input.PostTouch(Finger(), Place(), TouchPhase.Began);
                break;
            case FingerUp:
                input.PostTouch(Finger(), Place(), TouchPhase.Ended);
                break;
            case FingerMoved:
                input.PostTouch(Finger(), Place(), TouchPhase.Held);
                break;
        }

        // The library documents the place of each value in its events.
        T At<T>(int offset)
            where T : unmanaged => Unsafe.ReadUnaligned<T>(happened + offset);

        Vector2 Point(int offset) => new(At<int>(offset), At<int>(offset + 4));

        Vector2 Place() => new Vector2(At<float>(24), At<float>(28)) * WindowSize;

        int Finger() => (int)(At<long>(16) & int.MaxValue);

        string Text() => Encoding.UTF8.GetString(MemoryMarshal.CreateReadOnlySpanFromNullTerminated(happened + 12));
    }

    void HearWindow(byte what)
    {
        switch (what)
        {
            case Minimised:
                IsMinimised = true;
                break;
            case Restored:
                IsMinimised = false;
                break;
            case FocusGained:
                HasFocus = true;
                break;
            case FocusLost:
                HasFocus = false;
                gamepads.ReleaseAll();
                input.PostRelease();
                break;
        }
    }
}
