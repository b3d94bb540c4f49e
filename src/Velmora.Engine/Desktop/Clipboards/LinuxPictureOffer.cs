using System.Runtime.InteropServices;
using System.Text;

namespace Velmora.Engine.Desktop;

/// <summary>
/// Offers pictures to other programs on Linux. The X11 desktop stores no copied data: the program that pastes asks the
/// program that copied. A hidden window answers for the game, over a connection of its own.
/// </summary>
sealed unsafe partial class LinuxPictureOffer : IDisposable
{
    const string X11 = "libX11.so.6";
    const int SelectionCleared = 29;
    const int SelectionRequested = 30;
    const int SelectionNotified = 31;
    const int Replace = 0;
    const nuint AtomKind = 4;

    static readonly string[] textKinds = ["UTF8_STRING", "text/plain;charset=utf-8"];

    readonly nint display;
    readonly nuint window;
    readonly nuint clipboard;
    readonly nuint targets;

    /// <summary>The copied data, by the name of its format.</summary>
    readonly Dictionary<nuint, byte[]> offered = [];

    LinuxPictureOffer(nint display)
    {
        this.display = display;
        window = CreateSimpleWindow(display, DefaultRootWindow(display), 0, 0, 1, 1, 0, 0, 0);
        clipboard = Atom("CLIPBOARD");
        targets = Atom("TARGETS");
    }

    /// <summary>Connects to the desktop; null if it isn't an X11 desktop.</summary>
    public static LinuxPictureOffer? Open()
    {
        try
        {
            // The asking program may have closed before it gets its answer. By default, X11 ends the whole game on that
            // error.
            SetErrorHandler(&Ignore);
            return OpenDisplay(0) is not 0 and var display ? new LinuxPictureOffer(display) : null;
        }
        catch (DllNotFoundException)
        {
            return null;
        }
    }

    /// <summary>
    /// Offers a picture, and a text for programs that take no picture, in place of what was copied before.
    /// </summary>
    /// <returns>False if the desktop hasn't accepted the offer.</returns>
    public bool TryOffer(byte[] png, string text)
    {
        offered.Clear();
        offered[Atom("image/png")] = png;
        foreach (var kind in textKinds)
            offered[Atom(kind)] = Encoding.UTF8.GetBytes(text);
        SetSelectionOwner(display, clipboard, window, 0);
        return GetSelectionOwner(display, clipboard) == window;
    }

    /// <summary>Answers all programs that have asked for the offer since the last call.</summary>
    public void Answer()
    {
        while (Pending(display) > 0)
        {
            Event received = default;
            NextEvent(display, &received);
            if (received.Kind == SelectionCleared)
                offered.Clear();
            else if (received.Kind == SelectionRequested)
                Answer(received.Request);
        }
    }

    public void Dispose() => CloseDisplay(display);

    void Answer(in Request request)
    {
        // Old programs name no property for the answer; it then goes into the one named like the target.
        var place = request.Property == 0 ? request.Target : request.Property;
        if (request.Target == targets)
        {
            nuint[] kinds = [targets, .. offered.Keys];
            fixed (nuint* first = kinds)
                ChangeProperty(display, request.Requestor, place, AtomKind, bits: 32, Replace, first, kinds.Length);
        }
        else if (offered.TryGetValue(request.Target, out var bytes))
            fixed (byte* first = bytes)
                ChangeProperty(
                    display,
                    request.Requestor,
                    place,
                    request.Target,
                    bits: 8,
                    Replace,
                    first,
                    bytes.Length
                );
        else
            place = 0;

        var answer = new Event { Notice = new Notice(request, place) };
        SendEvent(display, request.Requestor, 0, 0, &answer);
        Flush(display);
    }

    nuint Atom(string name) => InternAtom(display, name, 0);

    [UnmanagedCallersOnly]
    static int Ignore(nint display, nint error) => 0;

    // ---- Structures of the X11 library

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Event
    {
        [FieldOffset(0)]
        public int Kind;

        [FieldOffset(0)]
        public Request Request;

        [FieldOffset(0)]
        public Notice Notice;
    }

    [StructLayout(LayoutKind.Sequential)]
    readonly struct Request
    {
        readonly int kind;
        readonly nuint serial;
        readonly int isSent;
        readonly nint display;
        readonly nuint owner;
        public readonly nuint Requestor;
        public readonly nuint Selection;
        public readonly nuint Target;
        public readonly nuint Property;
        public readonly nuint Time;
    }

    [StructLayout(LayoutKind.Sequential)]
    readonly struct Notice(in Request request, nuint place)
    {
        readonly int kind = SelectionNotified;
        readonly nuint serial;
        readonly int isSent;
        readonly nint display;
        readonly nuint requestor = request.Requestor;
        readonly nuint selection = request.Selection;
        readonly nuint target = request.Target;
        readonly nuint property = place;
        readonly nuint time = request.Time;
    }

    [LibraryImport(X11, EntryPoint = "XOpenDisplay")]
    private static partial nint OpenDisplay(nint name);

    [LibraryImport(X11, EntryPoint = "XCloseDisplay")]
    private static partial int CloseDisplay(nint display);

    [LibraryImport(X11, EntryPoint = "XDefaultRootWindow")]
    private static partial nuint DefaultRootWindow(nint display);

    [LibraryImport(X11, EntryPoint = "XCreateSimpleWindow")]
    private static partial nuint CreateSimpleWindow(
        nint display,
        nuint parent,
        int x,
        int y,
        uint width,
        uint height,
        uint border,
        nuint borderColor,
        nuint background
    );

    [LibraryImport(X11, EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nuint InternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport(X11, EntryPoint = "XSetSelectionOwner")]
    private static partial int SetSelectionOwner(nint display, nuint selection, nuint owner, nuint time);

    [LibraryImport(X11, EntryPoint = "XGetSelectionOwner")]
    private static partial nuint GetSelectionOwner(nint display, nuint selection);

    [LibraryImport(X11, EntryPoint = "XPending")]
    private static partial int Pending(nint display);

    [LibraryImport(X11, EntryPoint = "XNextEvent")]
    private static partial int NextEvent(nint display, Event* received);

    [LibraryImport(X11, EntryPoint = "XChangeProperty")]
    private static partial int ChangeProperty(
        nint display,
        nuint window,
        nuint property,
        nuint kind,
        int bits,
        int mode,
        void* data,
        int count
    );

    [LibraryImport(X11, EntryPoint = "XSendEvent")]
    private static partial int SendEvent(nint display, nuint window, int propagate, nint mask, Event* sent);

    [LibraryImport(X11, EntryPoint = "XFlush")]
    private static partial int Flush(nint display);

    [LibraryImport(X11, EntryPoint = "XSetErrorHandler")]
    private static partial nint SetErrorHandler(delegate* unmanaged<nint, nint, int> handler);
}
