/*
 * Checks the music of a mixer: how clips join, repeat, cross-fade and give way to the queue or a
 * playlist. Most tests play the tiny scores in Texts through a TestSpeaker, then look at the
 * samples and volumes of its streams or at the name in Music.Clip. A clip of one bar lasts two
 * seconds, from which the times of listening follow. The test for garbage differs: it plays the
 * real content into DeafSpeaker, which keeps nothing.
 */
using System.Numerics;
using Velmora.Engine.Sound;
using Velmora.Engine.Sound.Synth;
using Velmora.Engine.Tests.Core;

namespace Velmora.Engine.Tests.Sound;

public class MusicTests
{
    const int BarSamples = 2 * Band.Rate; // four beats at 120 a minute

    /// <summary>
    /// walk_intro and walk_loop have the same notes, yet only walk_loop repeats, so the name makes
    /// the difference. The note in hold_loop is held through both bars and across the point where
    /// the clip begins again.
    /// </summary>
    static readonly Dictionary<string, string> Texts = new()
    {
        ["scores/walk_intro.txt"] = Clip("w . . ."),
        ["scores/walk_loop.txt"] = Clip("w . . ."),
        ["scores/rest.txt"] = Clip(". . . ."),
        ["scores/hold_loop.txt"] = """
            key C major
            tempo 120
            form A
            part lead strings -10 0 0
            section A
            chords | I | I |
            lead   | 1 - - - | - - - - |
            """,
        ["sounds/playlists.txt"] = "Walks = walk_intro rest walk_loop",
    };

    readonly TestSpeaker speaker = new();
    readonly Mixer mixer;

    public MusicTests() => mixer = new Mixer(new SoundBook(Texts), speaker);

    static string Clip(string bar) =>
        $"""
            tempo 120
            form A
            part beat drums -10 0
            section A
            chords | I |
            beat   | {bar} |
            """;

    [Fact]
    public void Clips_follow_one_another_on_the_sample()
    {
        mixer.Music.Play("walk_intro");
        mixer.Music.Queue("walk_loop");
        speaker.Hear(mixer, 9);

        // Each bar begins with the same sound, so it must be heard again exactly one bar later, also where the loop
        // begins anew.
        var heard = Assert.Single(speaker.Streams).Left;
        var stroke = heard[..2000];
        // Without this, silence would pass as well, since silent bars are equal too.
        Assert.Contains(stroke, sample => sample > 0.02f);
        for (var bar = 1; bar < 4; bar++)
            Assert.Equal(stroke, heard[(bar * BarSamples)..][..2000]);
    }

    /// <summary>Two players take turns, so the third time is the first one's second.</summary>
    [Fact]
    public void What_has_rung_out_begins_again_and_is_heard_as_long()
    {
        for (var times = 0; times < 4; times++)
        {
            mixer.Music.Play("walk_intro");
            speaker.Hear(mixer, 9);
            Assert.Empty(speaker.Sounding);
        }
        Assert.Equal(4, speaker.Streams.Count);
        // Anything left over in a player from its first use would make its second stream longer or
        // shorter.
        Assert.Single(speaker.Streams.Select(static stream => stream.Left.Length).Distinct());
    }

    [Fact]
    public void A_held_note_crosses_the_join_without_a_click()
    {
        mixer.Music.Play("hold_loop");
        speaker.Hear(mixer, 9);

        var heard = speaker.Streams[0].Left;
        var steps = heard.Zip(heard.Skip(1), (one, next) => Math.Abs(next - one)).ToArray();
        // The clip has two bars, so it begins again at 2 * BarSamples. A click is a jump between
        // neighbouring samples, so none near the join may exceed the largest within the second
        // bar, where the note is only held and its attack is long over.
        var atJoin = steps[(2 * BarSamples - 20)..(2 * BarSamples + 200)].Max();
        var elsewhere = steps[BarSamples..(2 * BarSamples - 4000)].Max();
        Assert.True(atJoin <= elsewhere, $"a step of {atJoin} at the join, {elsewhere} elsewhere");
    }

    [Fact]
    public void A_new_clip_pushes_the_old_one_away_in_the_cross_fade()
    {
        mixer.Music.Play("walk_loop");
        speaker.Hear(mixer, 1);
        mixer.Music.CrossFadeSeconds = 1;
        mixer.Music.Play("hold_loop");
        speaker.Hear(mixer, 0.5f);

        // Halfway through, both are at about 0.71, not 0.5: the squares of the volumes add up to
        // 1, which keeps the loudness even.
        Assert.Equal([0.7f, 0.7f], speaker.Sounding.Select(stream => MathF.Round(stream.Volume, 1)));
        speaker.Hear(mixer, 0.6f);
        Assert.Equal(1, Assert.Single(speaker.Sounding).Volume, 0.001f);

        mixer.Music.CrossFadeSeconds = 0;
        mixer.Music.Play("walk_loop");
        speaker.Hear(mixer, 0.1f);
        Assert.Equal(1, Assert.Single(speaker.Sounding).Volume);
    }

    [Fact]
    public void Scenes_fade_the_music_and_leave_the_players_own_wish_alone()
    {
        mixer.Music.Master.Value = 0.8f;
        mixer.Music.Play("walk_loop");
        mixer.Music.Volume.FadeTo(0.5f, 0.5f);
        speaker.Hear(mixer, 1);
        // The two volumes multiply, 0.8 times 0.5, and the fade must not touch Master.
        Assert.Equal(0.4f, speaker.Streams[0].Volume, 0.001f);
        Assert.Equal(0.8f, mixer.Music.Master.Value);
    }

    /// <summary>
    /// Clips last two seconds and are read 0.9 seconds after each begins, well away from the joins.
    /// The second Select must not start walk_intro anew, or all later clips would shift. The queued
    /// "rest" goes before another round of walk_loop, while hold_loop is cleared before its turn.
    /// At the end, queue and playlist are empty and walk_intro does not repeat, so Clip is null.
    /// All this must hold without a speaker too.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_follows_is_the_queue_then_the_playlist_unless_a_loop_begins_again(bool isHeard)
    {
        mixer.Speaker = isHeard ? speaker : null;
        var music = mixer.Music;
        List<string?> played = [];
        void Listen(float seconds)
        {
            speaker.Hear(mixer, seconds);
            played.Add(music.Clip);
        }

        music.Select("Walks");
        Listen(0.9f);
        music.Select("Walks"); // is on already
        Listen(2);
        Listen(2);
        Listen(2);
        music.Queue("rest");
        Listen(2);
        music.Queue("hold_loop");
        music.ClearQueue();
        Listen(2);
        music.ClipsOf("Walks").Clear();
        music.Play("walk_intro");
        Listen(1);
        Listen(2);

        Assert.Equal(["walk_intro", "rest", "walk_loop", "walk_loop", "rest", "walk_loop", "walk_intro", null], played);
    }

    [Fact]
    public void The_old_clip_does_not_play_on_for_a_playlist_whose_first_clip_is_missing()
    {
        mixer.Log = static _ => { };
        mixer.Music.Play("walk_loop");
        // The misspelling is meant. ClipsOf hands out the playlist itself, so the change counts
        // for the Select that follows.
        mixer.Music.ClipsOf("Walks")[0] = "wlak_intro";
        mixer.Music.Select("Walks");
        Assert.Null(mixer.Music.Clip);
    }

    [Fact]
    public void A_minute_of_music_and_steps_makes_no_garbage()
    {
        var deaf = new DeafSpeaker();
        var game = new Mixer(SoundBook.Load(ContentFolder()), deaf);
        game.Music.Play("world_forest_level_loop_FROM_town");
        for (var i = 1; i <= 5; i++)
            game.Play("player_step", delay: i * 0.01f);
        Pass(130); // every round once, so that all voices exist
        Assert.Equal(0, Garbage.Of(() => Pass(65)));

        void Pass(int seconds)
        {
            for (var frame = 0; frame < seconds * 60; frame++)
            {
                // A step every 0.3 seconds, at 60 frames a second.
                if (frame % 18 == 0)
                    game.Play("player_step", at: Vector2.One, delay: 0.1f);
                game.Update(1 / 60f);
            }
        }
    }

    /// <summary>
    /// Climbs from the folder of the test program to the nearest one that holds "content". There
    /// must be one on the way up.
    /// </summary>
    static string ContentFolder()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(folder!.FullName, "content")))
            folder = folder.Parent;
        return Path.Combine(folder.FullName, "content");
    }

    /// <summary>A speaker that consumes samples in real time and throws them away.</summary>
    sealed class DeafSpeaker : ISpeaker, ISpeakerStream
    {
        /// <summary>
        /// Counts blocks, not samples: Add puts in one, whatever its length, and Update takes out
        /// what a sixtieth of a second plays, reckoned at 4096 samples a block. Waiting rounds up,
        /// so a block that is partly played still counts.
        /// </summary>
        double waiting;

        public int Waiting => (int)Math.Ceiling(waiting);
        public float Volume { get; set; }
        public bool IsPaused { get; set; }

        public ISpeakerVoice? Play(short[] samples, bool repeats, Loudspeaking how) => null;

        public ISpeakerStream OpenStream() => this;

        public void Update() => waiting = Math.Max(0, waiting - Band.Rate / 4096.0 / 60);

        public void Add(ReadOnlySpan<short> samples) => waiting++;

        public void Stop() { }
    }
}
