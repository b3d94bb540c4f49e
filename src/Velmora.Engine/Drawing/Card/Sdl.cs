using System.Reflection;
using System.Runtime.InteropServices;

namespace Velmora.Engine.Drawing.Card;

/// <summary>What the graphics library's own window library can do, and the graphics library doesn't offer.</summary>
static unsafe class Sdl
{
    static readonly nint Library = (nint)(
        typeof(Microsoft.Xna.Framework.Game)
            .Assembly.GetType("Sdl")
            ?.GetField("NativeLibrary", BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            ?.GetValue(null)
        ?? throw new NotSupportedException("The graphics library keeps its window library elsewhere now.")
    );

    static readonly delegate* unmanaged<uint, void> DelayCall = (delegate* unmanaged<uint, void>)Find("SDL_Delay");
    static readonly delegate* unmanaged<byte*, byte*, int> SetHintCall = (delegate* unmanaged<byte*, byte*, int>)Find(
        "SDL_SetHint"
    );

    public static void Delay(uint milliseconds) => DelayCall(milliseconds);

    public static void SetHint(string name, string value)
    {
        fixed (
            byte* nameBytes = Text(name),
                valueBytes = Text(value)
        )
            SetHintCall(nameBytes, valueBytes);
    }

    static byte[] Text(string text) => [.. System.Text.Encoding.UTF8.GetBytes(text), 0];

    static nint Find(string name) => NativeLibrary.GetExport(Library, name);
}
