using System.Buffers.Binary;
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Desktop;

/// <summary>Copies a picture on Windows in the two formats that programs ask for, together with a text.</summary>
static unsafe partial class WindowsPictures
{
    const uint BitmapFormat = 8;
    const uint TextFormat = 13;
    const uint MovableMemory = 2;
    const int HeaderSize = 40;

    public static bool TryCopy(Shot picture, byte[] png, string text)
    {
        // Windows wants an owner window for copied data.
        if (!OpenClipboard(Process.GetCurrentProcess().MainWindowHandle))
            return false;
        try
        {
            EmptyClipboard();
            var hasText = TryPut(TextFormat, Encoding.Unicode.GetBytes(text + '\0'));
            var hasBitmap = TryPut(BitmapFormat, BitmapOf(picture));
            var hasPng = TryPut(RegisterClipboardFormat("PNG"), png);
            // Each program takes the format that it knows.
            return hasText && (hasBitmap || hasPng);
        }
        finally
        {
            CloseClipboard();
        }
    }

    /// <summary>Hands bytes over to the clipboard. If that accepts them, their memory belongs to the system.</summary>
    static bool TryPut(uint format, byte[] bytes)
    {
        var memory = GlobalAlloc(MovableMemory, (nuint)bytes.Length);
        if (memory == 0)
            return false;
        var start = GlobalLock(memory);
        if (start != 0)
        {
            Marshal.Copy(bytes, 0, start, bytes.Length);
            GlobalUnlock(memory);
            if (SetClipboardData(format, memory) != 0)
                return true;
        }
        GlobalFree(memory);
        return false;
    }

    /// <summary>
    /// Converts a picture to a Windows bitmap, whose rows start at the bottom and whose colours start with blue.
    /// </summary>
    static byte[] BitmapOf(Shot picture)
    {
        var bytes = new byte[HeaderSize + picture.Pixels.Length];
        // The header: its size, the picture's width and height, the number of layers, and the bits of a pixel.
        BinaryPrimitives.WriteInt32LittleEndian(bytes, HeaderSize);
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(4), picture.Width);
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(8), picture.Height);
        BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(12), 1);
        BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(14), 32);
        for (var row = 0; row < picture.Height; row++)
        for (var x = 0; x < picture.Width; x++)
        {
            var from = picture.Pixels.AsSpan((row * picture.Width + x) * 4, 4);
            var to = bytes.AsSpan(HeaderSize + ((picture.Height - 1 - row) * picture.Width + x) * 4, 4);
            to[0] = from[2];
            to[1] = from[1];
            to[2] = from[0];
            to[3] = from[3];
        }
        return bytes;
    }

    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool OpenClipboard(nint window);

    [LibraryImport("user32")]
    private static partial int EmptyClipboard();

    [LibraryImport("user32")]
    private static partial int CloseClipboard();

    [LibraryImport("user32")]
    private static partial nint SetClipboardData(uint format, nint memory);

    [LibraryImport("user32", EntryPoint = "RegisterClipboardFormatW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial uint RegisterClipboardFormat(string name);

    [LibraryImport("kernel32")]
    private static partial nint GlobalAlloc(uint flags, nuint bytes);

    [LibraryImport("kernel32")]
    private static partial nint GlobalFree(nint memory);

    [LibraryImport("kernel32")]
    private static partial nint GlobalLock(nint memory);

    [LibraryImport("kernel32")]
    private static partial int GlobalUnlock(nint memory);
}
