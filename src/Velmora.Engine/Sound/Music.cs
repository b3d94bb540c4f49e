using Velmora.Engine.Sound.Scores;

namespace Velmora.Engine.Sound;

/// <summary>
/// Plays clips of music without a gap between them. When a clip ends, the next one in the queue follows. If the queue
/// is empty, a loop begins again, and any other clip is followed by the next one in the selected playlist.
/// </summary>
public sealed class Music
{
    /// <summary>The least time in which a new clip fades out the old one. A sudden cut would click.</summary>
    const float CutSeconds = 0.03f;

    readonly SoundBook book;
    readonly Action<string> log;
    readonly Dictionary<string, List<string>> playlists = [];
    readonly Queue<Score> queue = [];
    readonly HashSet<string> loggedMessages = [];
    MusicPlayer current;
    MusicPlayer other;
    Score? clip;
    int round;

    /// <summary>
    /// Where the selected playlist goes on; null if the last clip that was played at once isn't in it. A queued clip
    /// doesn't change it.
    /// </summary>
    int? placeInList;
    bool isPaused;
    bool isMixerPaused;

    internal Music(SoundBook book, Action<string> log)
    {
        this.book = book;
        this.log = log;
        current = new MusicPlayer(player => player == current ? Next() : null);
        other = new MusicPlayer(player => player == current ? Next() : null);
    }

    /// <summary>The volume that scenes change, such as softer music during a speech.</summary>
    public Fader Volume { get; } = new();

    /// <summary>The volume that the player has chosen; scenes don't change it.</summary>
    public Fader Master { get; } = new();

    /// <summary>The seconds in which a new clip replaces an old one; 0 switches at once.</summary>
    public float CrossFadeSeconds { get; set; }

    /// <summary>The current clip. It changes up to a second before the new clip is heard.</summary>
    public string? Clip => clip?.Name;

    /// <summary>The selected playlist.</summary>
    public string? Playlist { get; private set; }

    public bool IsPaused
    {
        get => isPaused;
        set
        {
            isPaused = value;
            UpdatePause();
        }
    }

    /// <summary>
    /// Returns a playlist's clips in their order. The list belongs to the running game, which may change it.
    /// </summary>
    public List<string> ClipsOf(string playlist)
    {
        if (playlists.TryGetValue(playlist, out var clips))
            return clips;
        var written = book.Playlist(playlist);
        if (written is null && book.Playlists.Count > 0)
            LogOnce($"No playlist is called \"{playlist}\".{Likely.Name(playlist, book.Playlists)}");
        return playlists[playlist] = [.. written ?? []];
    }

    /// <summary>Starts a playlist. If it is already selected and playing or paused, nothing changes.</summary>
    public void Select([ContentName(ContentKind.Playlist)] string playlist)
    {
        if (playlist == Playlist && clip is not null)
            return;
        Playlist = playlist;
        if (ClipsOf(playlist) is not [var first, ..] || !Play(first))
            Stop();
    }

    /// <summary>Switches to a clip at once. This clears the queue and ends a pause.</summary>
    /// <returns>False if there is no such clip; the old one then plays on.</returns>
    public bool Play([ContentName(ContentKind.Music)] string name)
    {
        queue.Clear();
        if (Find(name) is not { } score)
            return false;

        placeInList = Playlist is not null && ClipsOf(Playlist).IndexOf(name) is >= 0 and var place ? place : null;
        clip = score;
        round = 0;
        IsPaused = false;
        var fadeSeconds = current.IsOn ? CrossFadeSeconds : 0;
        current.FadeOut(Math.Max(CutSeconds, fadeSeconds));
        (current, other) = (other, current);
        current.Begin(fadeSeconds);
        return true;
    }

    /// <summary>
    /// Queues a clip to follow the current one, or the current round of a loop. If no music plays, it starts at once.
    /// </summary>
    public void Queue([ContentName(ContentKind.Music)] string name)
    {
        if (clip is null)
            Play(name);
        else if (Find(name) is { } score)
            queue.Enqueue(score);
    }

    public void ClearQueue() => queue.Clear();

    /// <summary>Stops the music. The playlist stays selected and can be started again.</summary>
    public void Stop()
    {
        queue.Clear();
        clip = null;
        current.FadeOut(CutSeconds);
    }

    /// <summary>Pauses or resumes the music together with the whole mixer.</summary>
    internal void SetPaused(bool paused)
    {
        isMixerPaused = paused;
        UpdatePause();
    }

    /// <summary>Closes the streams on the speaker.</summary>
    internal void Silence()
    {
        current.Silence();
        other.Silence();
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

    void UpdatePause()
    {
        current.SetPaused(isPaused || isMixerPaused);
        other.SetPaused(isPaused || isMixerPaused);
    }

    Arrangement? Next()
    {
        if (round == 0)
            return clip?.Round(round++);
        if (queue.TryDequeue(out var queued))
        {
            clip = queued;
            round = 0;
        }
        else if (clip is { Repeats: false })
        {
            clip = NextInPlaylist();
            round = 0;
        }
        return clip?.Round(round++);
    }

    /// <summary>Returns the clip after the current one in the playlist, which may have changed meanwhile.</summary>
    Score? NextInPlaylist()
    {
        if (Playlist is null || placeInList is not { } place || ClipsOf(Playlist) is not { Count: > 0 } clips)
            return null;
        if (place < clips.Count && clips[place] == clip?.Name)
            place++;
        if (place >= clips.Count)
            place = 0;
        placeInList = place;
        return Find(clips[place]);
    }

    Score? Find(string name)
    {
        try
        {
            if (book.PrepareClip(name) is { } score)
                return score;
            if (book.Clips.Count > 0)
                LogOnce($"No clip is called \"{name}\".{Likely.Name(name, book.Clips)}");
        }
        catch (FormatException mistake)
        {
            LogOnce(mistake.Message);
        }
        return null;
    }

    void LogOnce(string message)
    {
        if (loggedMessages.Add(message))
            log(message);
    }
}
