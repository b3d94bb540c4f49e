using Velmora.Engine.Sound.Scores;

namespace Velmora.Engine.Sound;

/// <summary>
/// Plays clips of music, one running into the next on the sample. What follows a clip is the queue's next; else a loop
/// begins again, and any other clip is followed by its neighbour in the selected playlist.
/// </summary>
public sealed class Music
{
    const float CutSeconds = 0.03f; // the old clip's end is softened even when nothing is faded

    readonly SoundBook book;
    readonly Action<string> log;
    readonly Dictionary<string, List<string>> playlists = [];
    readonly Queue<Score> queue = [];
    readonly HashSet<string> told = [];
    MusicPlayer current;
    MusicPlayer other;
    Score? clip;
    int round;
    int placeInList = -1;
    bool isPaused;
    bool isHeld;

    internal Music(SoundBook book, Action<string> log)
    {
        (this.book, this.log) = (book, log);
        current = new MusicPlayer(player => player == current ? Next() : null);
        other = new MusicPlayer(player => player == current ? Next() : null);
    }

    /// <summary>What scenes fade, such as softer music under a speech.</summary>
    public Fader Volume { get; } = new();

    /// <summary>The player's own wish; scenes leave it alone.</summary>
    public Fader Master { get; } = new();

    /// <summary>How long a new clip takes to push an old one away. 0 switches hard.</summary>
    public float CrossFadeSeconds { get; set; }

    /// <summary>The clip that plays. It's known up to a second before it is heard.</summary>
    public string? Clip => clip?.Name;

    /// <summary>The selected playlist.</summary>
    public string? Playlist { get; private set; }

    /// <summary>A playlist's clips in their order. The running game may change its copy.</summary>
    public List<string> ClipsOf(string playlist)
    {
        if (playlists.TryGetValue(playlist, out var clips))
            return clips;
        var written = book.Playlist(playlist);
        if (written is null && book.Playlists.Count > 0)
            Tell($"No playlist is called \"{playlist}\".{Likely.Name(playlist, book.Playlists)}");
        return playlists[playlist] = [.. written ?? []];
    }

    /// <summary>Begins a playlist. The one that is already on is left alone, paused or not.</summary>
    public void Select([ContentName(ContentKind.Playlist)] string playlist)
    {
        if (playlist == Playlist && clip is not null)
            return;
        Playlist = playlist;
        if (ClipsOf(playlist) is [var first, ..])
            Play(first);
        else
            Stop();
    }

    /// <summary>Switches to a clip at once. What was queued is forgotten, a pause ends.</summary>
    public void Play([ContentName(ContentKind.Music)] string name)
    {
        queue.Clear();
        if (Find(name) is not { } score)
            return;

        placeInList = Playlist is null ? -1 : ClipsOf(Playlist).IndexOf(name);
        (clip, round) = (score, 0);
        IsPaused = false;
        var fadeSeconds = current.IsOn ? CrossFadeSeconds : 0;
        current.Leave(Math.Max(CutSeconds, fadeSeconds));
        (current, other) = (other, current);
        current.Begin(fadeSeconds);
    }

    /// <summary>The clip to follow when the present one, or a loop's present round, has ended. Begins at once in silence.</summary>
    public void Queue([ContentName(ContentKind.Music)] string name)
    {
        if (clip is null)
            Play(name);
        else if (Find(name) is { } score)
            queue.Enqueue(score);
    }

    public void ClearQueue() => queue.Clear();

    /// <summary>Ends the music. The playlist stays selected and can begin again.</summary>
    public void Stop()
    {
        queue.Clear();
        clip = null;
        current.Leave(CutSeconds);
    }

    public bool IsPaused
    {
        get => isPaused;
        set
        {
            isPaused = value;
            Still();
        }
    }

    /// <summary>The whole mixer stands still or goes on.</summary>
    internal void Hold(bool still)
    {
        isHeld = still;
        Still();
    }

    /// <summary>Gives the speaker back.</summary>
    internal void Hush()
    {
        current.Hush();
        other.Hush();
    }

    internal void Update(float seconds, ISpeaker? speaker, float volume)
    {
        Volume.Advance(seconds);
        Master.Advance(seconds);
        if (isPaused)
            return;
        volume *= Volume.Value * Master.Value;
        current.Update(seconds, speaker, volume);
        other.Update(seconds, speaker, volume);
    }

    void Still()
    {
        current.Hold(isPaused || isHeld);
        other.Hold(isPaused || isHeld);
    }

    Arrangement? Next()
    {
        if (round == 0)
            return clip?.Round(round++);
        if (queue.TryDequeue(out var queued))
            (clip, round) = (queued, 0);
        else if (clip is { Repeats: false })
            (clip, round) = (Neighbour(), 0);
        return clip?.Round(round++);
    }

    /// <summary>The clip after the present one; the list may have changed meanwhile.</summary>
    Score? Neighbour()
    {
        if (Playlist is null || placeInList < 0 || ClipsOf(Playlist) is not { Count: > 0 } clips)
            return null;
        if (placeInList < clips.Count && clips[placeInList] == clip?.Name)
            placeInList++;
        if (placeInList >= clips.Count)
            placeInList = 0;
        return Find(clips[placeInList]);
    }

    Score? Find(string name)
    {
        try
        {
            if (book.PrepareClip(name) is { } score)
                return score;
            if (book.Clips.Count > 0)
                Tell($"No clip is called \"{name}\".{Likely.Name(name, book.Clips)}");
        }
        catch (FormatException mistake)
        {
            Tell(mistake.Message);
        }
        return null;
    }

    void Tell(string message)
    {
        if (told.Add(message))
            log(message);
    }
}
