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
        switch (At<uint>(0))
        {
            case 0x200:
                HearWindow(happened[12]);
                break;
            case 0x300:
                var key = codes.Pressed(At<int>(16), At<int>(20), At<ushort>(24));
                if (key == Key.None)
                    break;
                if (happened[13] == 0)
                    input.PostKey(key, isDown: true);
                else
                    input.PostRepeat(key);
                break;
            case 0x301:
                if (codes.Released(At<int>(16)) is not Key.None and var released)
                    input.PostKey(released, isDown: false);
                break;
            case 0x302:
                input.PostComposition(Text());
                break;
            case 0x303:
                input.PostText(Text());
                break;
            case 0x400 when At<uint>(12) != MouseOfFinger:
                input.PostTouch(InputState.MouseFinger, Point(20), TouchPhase.Held);
                break;
            case 0x401 when At<uint>(12) != MouseOfFinger && happened[16] == 1:
                input.PostTouch(InputState.MouseFinger, Point(20), TouchPhase.Began);
                break;
            case 0x402 when At<uint>(12) != MouseOfFinger && happened[16] == 1:
                input.PostTouch(InputState.MouseFinger, Point(20), TouchPhase.Ended);
                break;
            case 0x401 or 0x402 when At<uint>(12) != MouseOfFinger && happened[16] == 3:
                input.PostKey(Key.MouseRight, isDown: happened[17] == 1);
                break;
            case 0x403:
                input.PostScroll(Point(16));
                break;
            case 0x650:
                gamepads.Tilt(At<int>(8), happened[12], At<short>(16));
                break;
            case 0x651 or 0x652:
                gamepads.Press(At<int>(8), happened[12], happened[13] != 0);
                break;
            case 0x654:
                gamepads.Unplug(At<int>(8));
                break;
            case 0x700:
                input.PostTouch(Finger(), Place(), TouchPhase.Began);
                break;
            case 0x701:
                input.PostTouch(Finger(), Place(), TouchPhase.Ended);
                break;
            case 0x702:
                input.PostTouch(Finger(), Place(), TouchPhase.Held);
                break;
        }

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
            case 7:
                IsMinimised = true;
                break;
            case 9:
                IsMinimised = false;
                break;
            case 12:
                HasFocus = true;
                break;
            case 13:
                HasFocus = false;
                gamepads.ReleaseAll();
                input.PostRelease();
                break;
        }
    }
}
