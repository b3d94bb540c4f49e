using Velmora.Engine.Sound.Scores;

namespace Velmora.Engine.Sound.Synth;

/// <summary>
/// Plays clips one after the other into a stream of samples, joined on the sample: the next clip's first note starts
/// where the last clip ends, while old notes and their echo ring on. Makes no garbage while it plays.
/// </summary>
/// <param name="follow">Asked for what comes next whenever a clip ends; null lets the last notes die away.</param>
public sealed class Band(Func<Arrangement?> follow)
{
    /// <summary>Samples a second, of everything that sounds.</summary>
    public const int Rate = 44100;

    public const int Block = 256;

    readonly List<Voice> playing = [];
    readonly Stack<Voice> resting = [];
    readonly float[] one = new float[Block];
    readonly float[] chorusSend = new float[Block];
    readonly float[] echoSend = new float[Block];
    readonly float[] roomSend = new float[Block];
    readonly Chorus chorus = new();
    readonly Echo echo = new();
    readonly Room room = new();
    readonly Limiter limiter = new();
    Arrangement? clip;
    int next;

    /// <summary>Only this part sounds: so the balance is measured.</summary>
    public string? Solo { get; init; }

    /// <summary>How many samples of the clip have been played.</summary>
    public int Position { get; private set; }

    public Arrangement? Clip => clip;

    /// <summary>Ends everything, echo too, and begins anew with what follows.</summary>
    public void Restart()
    {
        foreach (var voice in playing)
            resting.Push(voice);
        playing.Clear();
        chorus.Clear();
        echo.Clear();
        room.Clear();
        limiter.Clear();
        Advance();
    }

    /// <summary>Plays on into both sides, a multiple of <see cref="Block"/> samples.</summary>
    public void Fill(Span<float> left, Span<float> right)
    {
        if (left.Length % Block != 0 || right.Length != left.Length)
            throw new ArgumentException($"The band plays {Block} samples at a time.");
        left.Clear();
        right.Clear();
        while (left.Length > 0)
        {
            Pass(Block, isHeard: true);
            Mix(left[..Block], right[..Block]);
            left = left[Block..];
            right = right[Block..];
        }
    }

    /// <summary>Lets time pass unheard: clips follow one another all the same.</summary>
    public void Skip(int count) => Pass(count, isHeard: false);

    void Pass(int count, bool isHeard)
    {
        var done = 0;
        while (clip is { } now)
        {
            var end = Position + count - done;
            for (; next < now.Notes.Length && now.Notes[next].Start < end; next++)
                if (isHeard && (Solo is null || now.Notes[next].Part.Name == Solo))
                    Strike(now.Notes[next], done + now.Notes[next].Start - Position);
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
        (next, Position) = (0, 0);
        clip = follow();
        if (clip is not null)
            echo.Seconds = 0.75 * 60 / clip.Score.Tempo;
    }

    void Strike(in Note note, int wait)
    {
        if (!resting.TryPop(out var voice))
            voice = new Voice();
        voice.Strike(note, wait);
        playing.Add(voice);
    }

    void Mix(Span<float> left, Span<float> right)
    {
        Span<float> mono = one;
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
            resting.Push(voice);
        }
        chorus.AddTo(left, right, toChorus);
        echo.AddTo(left, right, toEcho);
        room.AddTo(left, right, toRoom);
        limiter.Hold(left, right);
    }
}
