using System.Reflection;
using System.Runtime.InteropServices;

namespace Velmora.Engine.Drawing.Card;

/// <summary>
/// The window library that the graphics library has loaded, for events, the clipboard and all else that the graphics
/// library doesn't offer.
/// </summary>
static unsafe partial class Sdl
{
    const string Name = "SDL2";

    // The library's file has another name on each system, and only one copy may be in memory.
    static Sdl() =>
        NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, static (name, _, _) => name == Name ? Library : 0);

    public struct Area
    {
        public int X;
        public int Y;
        public int Width;
        public int Height;
    }

    struct DisplayMode
    {
        public uint Format;
        public int Width;
        public int Height;
        public int Rate;
        public nint Data;
    }

    /// <summary>
    /// Whether there is a real display. Without one the library silently draws into memory, which is right only if an
    /// environment variable asks for it.
    /// </summary>
    public static bool HasDisplay =>
        Marshal.PtrToStringUTF8(GetCurrentVideoDriver()) is { } driver
        && (driver is not ("offscreen" or "dummy") || driver == Environment.GetEnvironmentVariable("SDL_VIDEODRIVER"));

    public static void SetIcon(nint window, Shot icon)
    {
        fixed (byte* pixels = icon.Pixels)
        {
            const uint red = 0x000000ff;
            const uint opacity = 0xff000000;
            var surface = CreateSurface(
                pixels,
                icon.Width,
                icon.Height,
                depth: 32,
                pitch: icon.Width * 4,
                red,
                red << 8,
                red << 16,
                opacity
            );
            SetWindowIcon(window, surface);
            FreeSurface(surface);
        }
    }

    /// <summary>The area of a display that bars and docks leave free for windows.</summary>
    public static Area Desktop(int display) =>
        GetDisplayUsableBounds(display, out var area) == 0 ? area : new Area { Width = 1280, Height = 720 };

    /// <summary>The display's refresh rate in hertz; 60 when the display doesn't report it.</summary>
    public static int Rate(int display) =>
        GetCurrentDisplayMode(display, out var mode) == 0 && mode.Rate > 0 ? mode.Rate : 60;

    /// <summary>The display's dots per inch; 0 when the display doesn't report them.</summary>
    public static float Density(int display) =>
        GetDisplayDPI(display, out var diagonal, out _, out _) == 0 ? diagonal : 0;

    [LibraryImport(Name, EntryPoint = "SDL_Delay")]
    public static partial void Delay(uint milliseconds);

    [LibraryImport(Name, EntryPoint = "SDL_RaiseWindow")]
    public static partial void Raise(nint window);

    [LibraryImport(Name, EntryPoint = "SDL_SetHint", StringMarshalling = StringMarshalling.Utf8)]
    public static partial int SetHint(string name, string value);

    [LibraryImport(Name, EntryPoint = "SDL_GetWindowDisplayIndex")]
    public static partial int DisplayOf(nint window);

    [LibraryImport(Name, EntryPoint = "SDL_GetWindowBordersSize")]
    public static partial int Borders(nint window, out int top, out int left, out int bottom, out int right);

    [LibraryImport(Name, EntryPoint = "SDL_AddEventWatch")]
    public static partial void AddEventWatch(delegate* unmanaged<nint, byte*, int> watch, nint data);

    [LibraryImport(Name, EntryPoint = "SDL_DelEventWatch")]
    public static partial void RemoveEventWatch(delegate* unmanaged<nint, byte*, int> watch, nint data);

    [LibraryImport(Name, EntryPoint = "SDL_StartTextInput")]
    public static partial void StartTextInput();

    [LibraryImport(Name, EntryPoint = "SDL_StopTextInput")]
    public static partial void StopTextInput();

    [LibraryImport(Name, EntryPoint = "SDL_SetClipboardText", StringMarshalling = StringMarshalling.Utf8)]
    public static partial int SetClipboardText(string text);

    /// <summary>Returns the address of a function of OpenGL.</summary>
    [LibraryImport(Name, EntryPoint = "SDL_GL_GetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint GraphicsCall(string name);

    public static string GetClipboardText()
    {
        var text = GetClipboardBytes();
        var result = Marshal.PtrToStringUTF8(text) ?? "";
        Free(text);
        return result;
    }

    internal static nint Library =>
        (nint)(
            typeof(Microsoft.Xna.Framework.Game)
                .Assembly.GetType("Sdl")
                ?.GetField("NativeLibrary", BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
                ?.GetValue(null)
            ?? throw new NotSupportedException("The graphics library keeps its window library elsewhere now.")
        );

    [LibraryImport(Name, EntryPoint = "SDL_GetDisplayUsableBounds")]
    private static partial int GetDisplayUsableBounds(int display, out Area area);

    [LibraryImport(Name, EntryPoint = "SDL_GetCurrentDisplayMode")]
    private static partial int GetCurrentDisplayMode(int display, out DisplayMode mode);

    [LibraryImport(Name, EntryPoint = "SDL_GetDisplayDPI")]
    private static partial int GetDisplayDPI(int display, out float diagonal, out float across, out float down);

    [LibraryImport(Name, EntryPoint = "SDL_GetClipboardText")]
    private static partial nint GetClipboardBytes();

    [LibraryImport(Name, EntryPoint = "SDL_free")]
    private static partial void Free(nint memory);

    [LibraryImport(Name, EntryPoint = "SDL_GetCurrentVideoDriver")]
    private static partial nint GetCurrentVideoDriver();

    [LibraryImport(Name, EntryPoint = "SDL_CreateRGBSurfaceFrom")]
    private static partial nint CreateSurface(
        byte* pixels,
        int width,
        int height,
        int depth,
        int pitch,
        uint red,
        uint green,
        uint blue,
        uint opacity
    );

    [LibraryImport(Name, EntryPoint = "SDL_SetWindowIcon")]
    private static partial void SetWindowIcon(nint window, nint surface);

    [LibraryImport(Name, EntryPoint = "SDL_FreeSurface")]
    private static partial void FreeSurface(nint surface);
}
