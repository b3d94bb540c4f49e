using System.Globalization;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sound;
using Velmora.Engine.Storage;

namespace Velmora.Engine;

/// <summary>
/// All connections of a running game to the outside world. A test sets those that it needs and leaves the rest.
/// </summary>
public sealed record Outside
{
    public ulong Seed { get; init; } = 1;
    public IWallClock Clock { get; init; } = new SetClock();
    public InputState Input { get; init; } = new();
    public ScreenState Screen { get; init; } = new();
    public SoundBook Sounds { get; init; } = SoundBook.Empty;

    /// <summary>The language and region of the device.</summary>
    public CultureInfo Culture { get; init; } = CultureInfo.InvariantCulture;

    /// <summary>
    /// Opens an address in the player's browser or mail program. The result is false if there is no such program, which
    /// may be known late.
    /// </summary>
    public Func<string, Task<bool>> OpenLink { get; init; } = static _ => Task.FromResult(false);

    /// <summary>The folder in which the player keeps pictures; "" if there is none.</summary>
    public string PictureFolder { get; init; } = "";

    /// <summary>
    /// Packs a picture into a file. With a window this runs on another thread, because it takes longer than a frame.
    /// </summary>
    public Func<Shot, Task<byte[]>> PackPicture { get; init; } = static picture => Task.FromResult(picture.Pack());

    /// <summary>
    /// Shows a message on the desktop, given the program, title and text. The result is the message's number.
    /// </summary>
    public Func<string, string, string, Task<uint>> ShowMessage { get; init; } =
        static (_, _, _) => Task.FromResult(0u);

    /// <summary>Removes a message from the desktop, given its number.</summary>
    public Func<uint, Task> TakeMessageAway { get; init; } = static _ => Task.CompletedTask;

    /// <summary>The folder with the text files, one for each language.</summary>
    public string TextFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "content", "texts");

    /// <summary>The memory of the whole machine, for all its programs.</summary>
    public long MemoryMegabytes { get; init; } = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / (1024 * 1024);

    /// <summary>The settings and saved values that outlast this run.</summary>
    public Preferences Preferences { get; init; } = new();

    /// <summary>The connection to web servers. By default no server answers.</summary>
    public Web Web { get; init; } = Web.Answering(static _ => null);

    /// <summary>Whether this computer has a network at all.</summary>
    public Func<bool> IsOnline { get; init; } = static () => false;

    /// <summary>Writes a line for developers who look into a fault; players never see it.</summary>
    public Action<string> Log { get; init; } = static _ => { };
    public PictureBook Pictures { get; init; } = PictureBook.Installed;

    /// <summary>The packages whose pictures and scores are available from the start.</summary>
    public IReadOnlyList<Package> Packages { get; init; } = Package.Installed;
}
