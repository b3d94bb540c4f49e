using System.Globalization;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sound;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;

namespace Velmora.Engine;

/// <summary>Everything that comes in from outside a running game. A test sets what it needs and leaves the rest.</summary>
public sealed record Outside
{
    public ulong Seed { get; init; } = 1;
    public IWallClock Clock { get; init; } = new SetClock();
    public InputState Input { get; init; } = new();
    public ScreenState Screen { get; init; } = new();
    public SoundBook Sounds { get; init; } = SoundBook.Empty;

    /// <summary>What the device speaks.</summary>
    public CultureInfo Culture { get; init; } = CultureInfo.InvariantCulture;

    /// <summary>Opens an address in the player's browser or mail program; false, soon or late, when there is none.</summary>
    public Func<string, Task<bool>> OpenLink { get; init; } = static _ => Task.FromResult(false);

    /// <summary>Where the player keeps pictures; "" where he has no such place.</summary>
    public string PictureFolder { get; init; } = "";

    /// <summary>Makes a file of a picture. Where somebody looks on, that is done aside: it takes longer than a frame lasts.</summary>
    public Func<Shot, Task<byte[]>> PackPicture { get; init; } = static picture => Task.FromResult(picture.Pack());

    /// <summary>Puts a message on the desktop: program, title, text. The result names it.</summary>
    public Func<string, string, string, Task<uint>> ShowMessage { get; init; } =
        static (_, _, _) => Task.FromResult(0u);

    /// <summary>Takes it off the desktop again, by its name.</summary>
    public Func<uint, Task> TakeMessageAway { get; init; } = static _ => Task.CompletedTask;

    /// <summary>Files of texts, one a language. They lie beside the program.</summary>
    public string TextFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "content", "texts");

    /// <summary>What the machine has for all its programs.</summary>
    public long MemoryMegabytes { get; init; } = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / (1024 * 1024);

    /// <summary>What lasts beyond this run.</summary>
    public Preferences Preferences { get; init; } = new();

    /// <summary>Without a wish, nobody answers.</summary>
    public Web Web { get; init; } = Web.Answering(static _ => null);

    /// <summary>Whether this computer has a network at all.</summary>
    public Func<bool> IsOnline { get; init; } = static () => false;

    /// <summary>Lines for whoever looks into a fault; no player sees them.</summary>
    public Action<string> Log { get; init; } = static _ => { };
    public PictureBook Pictures { get; init; } = PictureBook.Installed;

    /// <summary>Whose pictures and scores are there from the beginning.</summary>
    public IReadOnlyList<Package> Packages { get; init; } = Package.Installed;
}

/// <summary>The device's date and time.</summary>
public interface IWallClock
{
    DateTime Now { get; }

    /// <summary>The same, everywhere on earth; no summer time makes it jump.</summary>
    DateTime UtcNow { get; }

    /// <summary>Grows with the time that passes while the computer is awake; nobody can turn it.</summary>
    TimeSpan Running { get; }
}

/// <summary>A clock that shows what it is told.</summary>
public sealed class SetClock : IWallClock
{
    public DateTime Now { get; set; } = new(2027, 1, 1, 12, 0, 0);
    public DateTime UtcNow => Now.Shifted(-Zone);

    /// <summary>How far local time is ahead.</summary>
    public TimeSpan Zone { get; set; }

    /// <summary>Who sets the clock lets time pass, unless he says how much of it was slept or turned.</summary>
    public TimeSpan Running => UtcNow - DateTime.MinValue - Skipped;
    public TimeSpan Skipped { get; set; }
}
