/*
 * Checks which effects a mixer hands to its speaker, and how loud, where and when. Each test asks
 * for sounds by name, lets time pass with speaker.Hear and then looks at what the speaker has
 * recorded. Effects keeps the sounds in the order they began, stopped ones included, so an index
 * means the same sound throughout a test. Changes to an owner, a volume or the listener show only
 * after the next Hear.
 */
using System.Numerics;
using Velmora.Engine.Sound;

namespace Velmora.Engine.Tests.Sound;

public class MixerTests
{
    const string Effects = """
        blip  -20 sine G4 0.1
        ring  -20 bell G4 1
        hum   -30 loop 1 sine 100 1 flat
        other -30 loop 1 sine 150 1 flat
        wrong -20 sien G4 0.1
        """;

    readonly SoundBook book = new(new Dictionary<string, string> { ["sounds/effects.txt"] = Effects });
    readonly TestSpeaker speaker = new();
    readonly Mixer mixer;

    public MixerTests() => mixer = new Mixer(book, speaker) { Log = _ => { } };

    [Fact]
    public void An_effect_sounds_after_its_delay_where_it_is()
    {
        mixer.Listener = new Vector2(10, 0);
        // The sound is 7 units to the left of the listener, hence a negative pan and less than
        // full volume. It is due at 0.5, between the two times of listening, 0.4 and 0.6.
        mixer.Play("blip", at: new Vector2(3, 0), pitch: 1.5f, delay: 0.5f);

        speaker.Hear(mixer, 0.4f);
        Assert.Empty(speaker.Effects);
        speaker.Hear(mixer, 0.2f);

        var heard = Assert.Single(speaker.Effects).How;
        Assert.True(heard.Pan < -0.3f, $"heard at {heard.Pan}");
        Assert.True(heard.Volume is > 0.5f and < 1, $"heard as loud as {heard.Volume}");
        Assert.Equal(1.5f, heard.Pitch);
    }

    [Fact]
    public void A_loop_follows_its_owner_and_ends_with_him()
    {
        var cart = new Cart();
        mixer.Listener = Vector2.Zero;
        mixer.Play("hum", owner: cart);
        speaker.Hear(mixer, 5);
        var near = speaker.Effects[0].How.Volume;

        cart.Position = new Vector2(12, 0);
        speaker.Hear(mixer, 0.1f);
        Assert.True(speaker.Effects[0].How.Volume < near);

        cart.IsDestroyed = true;
        speaker.Hear(mixer, 0.1f);
        Assert.True(speaker.Effects[0].IsStopped);
        Assert.False(mixer.IsPlayingFor(cart));
    }

    /// <summary>
    /// A fade belongs to the sound that is on, not to its name. The new "hum" starts at full volume
    /// while the old one is still fading, and after 1.1 seconds only the old one has stopped.
    /// </summary>
    [Fact]
    public void Sounds_fade_by_name_or_by_owner_and_the_next_one_is_as_loud_as_ever()
    {
        var owner = new object();
        mixer.Play("hum");
        mixer.Play("other", owner: owner);
        speaker.Hear(mixer, 0.1f);

        mixer.FadeOut("hum", 1);
        speaker.Hear(mixer, 0.5f);
        Assert.Equal(0.5f, speaker.Effects[0].How.Volume, 0.05f);
        Assert.Equal(1, speaker.Effects[1].How.Volume);

        mixer.StopAllOf(owner);
        mixer.Play("hum");
        speaker.Hear(mixer, 0.6f);
        Assert.Equal([true, true, false], speaker.Effects.Select(effect => effect.IsStopped));
        Assert.Equal(1, speaker.Effects[2].How.Volume);
    }

    [Fact]
    public void Volumes_of_a_sound_of_all_effects_and_of_everything_work_together()
    {
        mixer.Play("hum");
        mixer.VolumeOf("hum").Value = 0.5f;
        mixer.Effects.Value = 0.5f;
        mixer.Master.FadeTo(0, 1);
        speaker.Hear(mixer, 0.5f);

        // Half for the sound, half for the effects and half for the master, midway in its fade
        // from 1 to 0: 0.125.
        Assert.Equal(0.125f, speaker.Effects[0].How.Volume, 0.01f);
        Assert.Equal(0.5f, mixer.Master.Value, 0.02f);
    }

    /// <summary>
    /// 32 effects fill the mixer, and a "ring" lasts long enough for them to overlap throughout. A
    /// request at 0.05 is quieter than the quietest, 0.1, and is dropped. One at full volume takes
    /// the place of number 7.
    /// </summary>
    [Fact]
    public void When_too_much_sounds_at_once_the_quietest_gives_way()
    {
        for (var i = 0; i < 32; i++)
            mixer.Play("ring", volume: i == 7 ? 0.1f : 0.5f, owner: i);
        speaker.Hear(mixer, 0.1f);

        mixer.Play("ring", volume: 0.05f, owner: "too quiet");
        speaker.Hear(mixer, 0.1f);
        Assert.DoesNotContain(speaker.Effects, effect => effect.IsStopped);

        mixer.Play("ring", owner: "loud");
        speaker.Hear(mixer, 0.1f);
        Assert.Equal(0.1f, Assert.Single(speaker.Effects, effect => effect.IsStopped).How.Volume);
    }

    /// <summary>
    /// Only one of the three may play. The outer two ask for more volume but are 14 and 15 units
    /// away, so the middle one wins at 0.9, slightly to the right. It is neither the first nor the
    /// last asked for.
    /// </summary>
    [Fact]
    public void Of_equal_sounds_at_the_same_moment_the_one_that_is_heard_louder_plays()
    {
        mixer.Listener = Vector2.Zero;
        foreach (var (x, volume) in ((int, float)[])[(-14, 1), (1, 0.9f), (15, 1)])
            mixer.Play("blip", at: new Vector2(x, 0), volume);
        speaker.Hear(mixer, 0.05f);

        var heard = Assert.Single(speaker.Effects).How;
        Assert.Equal(0.9f, heard.Volume);
        Assert.InRange(heard.Pan, 0.01f, 0.2f);
    }

    /// <summary>
    /// From 100 units away the loop is fainter than the 32 others at 0.5 and gets no voice, but the
    /// mixer must keep it in mind: beside the listener its 0.6 beats them.
    /// </summary>
    [Fact]
    public void A_loop_that_was_the_quietest_of_too_many_is_heard_when_it_comes_near()
    {
        for (var i = 0; i < 32; i++)
            mixer.Play("ring", volume: 0.5f, owner: i);
        var portal = new Cart { Position = new Vector2(100, 0) };
        mixer.Listener = Vector2.Zero;
        mixer.Play("hum", volume: 0.6f, owner: portal);
        speaker.Hear(mixer, 0.1f);
        Assert.DoesNotContain(speaker.Effects, effect => effect.Repeats);

        portal.Position = Vector2.Zero;
        speaker.Hear(mixer, 0.1f);
        Assert.Equal(0.6f, Assert.Single(speaker.Effects, effect => effect.Repeats).How.Volume);
    }

    [Fact]
    public void A_name_that_nobody_wrote_is_silent_and_told_once()
    {
        var told = new List<string>();
        mixer.Log = told.Add;
        for (var i = 0; i < 2; i++)
        {
            mixer.Play("blib");
            mixer.Play("wrong");
        }
        speaker.Hear(mixer, 0.1f);

        Assert.Empty(speaker.Effects);
        Assert.Equal(
            [
                "No sound is called \"blib\". Did you mean \"blip\"?",
                "sounds/effects.txt, line 5: no wave is called \"sien\". Did you mean \"sine\"?",
            ],
            told
        );
    }

    /// <summary>
    /// Without a speaker the mixer still has to count time: "ring" begins at 0.5, lasts a second
    /// and is over by 1.6. The late speaker gets the running loop first, then the new "blip". The
    /// last line shows that mixers with the same book share no sounds.
    /// </summary>
    [Fact]
    public void Without_a_speaker_time_goes_on_and_a_late_one_hears_what_goes_on_and_what_comes_next()
    {
        var other = new Mixer(book) { Log = _ => { } };
        other.Play("ring", delay: 0.5f);
        other.Play("hum");
        speaker.Hear(other, 1);
        Assert.True(other.IsPlaying("ring"));
        speaker.Hear(other, 0.6f);
        Assert.False(other.IsPlaying("ring"));
        Assert.True(other.IsPlaying("hum"));

        other.Speaker = speaker;
        other.Play("blip");
        speaker.Hear(other, 0.1f);
        Assert.Equal([true, false], speaker.Effects.Select(effect => effect.Repeats));
        Assert.False(mixer.IsPlaying("hum"));
    }

    /// <summary>
    /// The delay of "blip" stands still too: 0.1 seconds pass before the pause and 0.2 after it, so
    /// it begins only then, although 5 seconds went by in between.
    /// </summary>
    [Fact]
    public void In_a_pause_everything_stands_still()
    {
        mixer.Play("ring");
        mixer.Play("blip", delay: 0.2f);
        speaker.Hear(mixer, 0.1f);
        using (mixer.Pauses.Take())
        {
            speaker.Hear(mixer, 5);
            Assert.True(Assert.Single(speaker.Effects).IsPaused);
        }
        speaker.Hear(mixer, 0.2f);
        Assert.Equal([false, false], speaker.Effects.Select(effect => effect.IsPaused));
    }

    sealed class Cart : ISoundOwner
    {
        public Vector2 Position { get; set; }
        public bool IsDestroyed { get; set; }
    }
}
