using Velmora.Engine.Sound.Scores;

namespace Velmora.Engine.Sound.Synth;

/// <summary>
/// Plays clips as one stream of samples. The next clip starts on the very sample where the last one ends, while old
/// notes and their echo ring on. Playing allocates no memory.
/// </summary>
/// <param name="follow">Returns the next clip whenever one ends; null lets the last notes die away.</param>
public sealed class Band(Func<Arrangement?> follow)
{
    /// <summary>Samples per second, for all sounds.</summary>
    public const int Rate = 44100;

    /// <summary>The number of samples that are played at a time.</summary>
    public const int Block = 256;

    /// <summary>The beats after which the echo of a note comes.</summary>
    const double EchoBeats = 0.75;

    readonly List<Voice> playing = [];
    readonly Stack<Voice> unused = [];
    readonly float[] voiceSamples = new float[Block];
    readonly float[] chorusSend = new float[Block];
    readonly float[] echoSend = new float[Block];
    readonly float[] roomSend = new float[Block];
    readonly Chorus chorus = new();
    readonly Echo echo = new();
    readonly Room room = new();
    readonly Limiter limiter = new();
    Arrangement? clip;
    int nextNote;

    /// <summary>Plays only this part, to measure the balance of the band.</summary>
    public string? Solo { get; init; }

    /// <summary>The number of samples of the clip that were played.</summary>
    public int Position { get; private set; }

    public Arrangement? Clip => clip;

    /// <summary>Ends all sounds, including the echo, and starts the next clip.</summary>
    public void Restart()
    {
        foreach (var voice in playing)
            unused.Push(voice);
        playing.Clear();
        chorus.Clear();
        echo.Clear();
        room.Clear();
        limiter.Clear();
        Advance();
    }

    /// <summary>
    /// Plays the next samples into both sides; their number must be a multiple of <see cref="Block"/>.
    /// </summary>
    public void Fill(Span<float> left, Span<float> right)
    {
        if (left.Length % Block != 0 || right.Length != left.Length)
            throw new ArgumentException($"The band plays {Block} samples at a time.");
        left.Clear();
        right.Clear();
        while (left.Length > 0)
        {
            PassTime(Block, isHeard: true);
            Mix(left[..Block], right[..Block]);
            left = left[Block..];
            right = right[Block..];
        }
    }

    /// <summary>Lets time pass without sound; clips follow one another as usual.</summary>
    public void Skip(int count) => PassTime(count, isHeard: false);

    void PassTime(int count, bool isHeard)
    {
        var done = 0;
        while (clip is { } now)
        {
            var end = Position + count - done;
            for (; nextNote < now.Notes.Length && now.Notes[nextNote].Start < end; nextNote++)
                if (isHeard && (Solo is null || now.Notes[nextNote].Part.Name == Solo))
                    Strike(now.Notes[nextNote], done + now.Notes[nextNote].Start - Position);
            if (end < now.Length)
            {
                Position = end;
                return;
            }
            done += now.Length - Position;
            Advance();
        }
    }

    void Advance()
    {
        nextNote = 0;
        Position = 0;
        clip = follow();
        if (clip is not null)
            echo.Seconds = EchoBeats * 60 / clip.Score.Tempo;
    }

    void Strike(in Note note, int wait)
    {
        if (!unused.TryPop(out var voice))
            voice = new Voice();
        voice.Strike(note, wait);
        playing.Add(voice);
    }

    void Mix(Span<float> left, Span<float> right)
    {
        Span<float> mono = voiceSamples;
        Span<float> toChorus = chorusSend;
        Span<float> toEcho = echoSend;
        Span<float> toRoom = roomSend;
        toChorus.Clear();
        toEcho.Clear();
        toRoom.Clear();
        for (var at = playing.Count - 1; at >= 0; at--)
        {
            var voice = playing[at];
            mono.Clear();
            voice.AddTo(mono);
            var (toLeft, toRight, wide, echoed, roomy) = voice.Part!.Gains;
            for (var i = 0; i < Block; i++)
            {
                left[i] += mono[i] * toLeft;
                right[i] += mono[i] * toRight;
                toChorus[i] += mono[i] * wide;
                toEcho[i] += mono[i] * echoed;
                toRoom[i] += mono[i] * roomy;
            }
            if (!voice.IsDone)
                continue;
            playing[at] = playing[^1];
            playing.RemoveAt(playing.Count - 1);
            unused.Push(voice);
        }
        chorus.AddTo(left, right, toChorus);
        echo.AddTo(left, right, toEcho);
        room.AddTo(left, right, toRoom);
        limiter.Limit(left, right);
    }
}
