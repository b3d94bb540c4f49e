using Velmora.Engine;
using Velmora.Engine.Sound;
using Velmora.Start;
using Velmora.UI;

namespace Velmora.Tests.UI;

public sealed class AudioManagerTests : IDisposable
{
    const string Effects = """
        ui_click -24 sine G4 1
        ui_other -24 sine A4 1
        """;

    readonly Game game;
    readonly List<string> log = [];
    readonly List<string> asked = [];

    public AudioManagerTests()
    {
        game = GameScene.Create(
            new Outside
            {
                Sounds = new SoundBook(new Dictionary<string, string> { ["sounds/effects.txt"] = Effects }),
                Log = log.Add,
            }
        );
        game.Mixer.Asked += asked.Add;
        game.Step();
    }

    static AudioManager Audio => AudioManager.Instance;

    void Wait(double seconds) => game.Wait(seconds);

    [Fact]
    public void The_same_click_sounds_once_in_a_tenth_of_a_second_even_after_an_unheard_one()
    {
        Audio.PlaySound("ui_click", 1, 1);
        Wait(0.05);
        Audio.PlaySound("ui_click", 1, 1);
        Audio.PlaySound("ui_other", 1, 1);
        Assert.Equal(["ui_click", "ui_other"], asked);

        Wait(0.15);
        Audio.PlaySound("ui_other", 0.005f, 1);
        Audio.PlaySound("ui_other", 1, 1);
        Assert.Equal(2, asked.Count);
        Wait(0.15);
        Audio.PlaySound("ui_other", 1, 1);
        Assert.Equal(3, asked.Count);
    }

    [Fact]
    public void A_fourth_sound_lies_over_the_first_sources_own()
    {
        var clips = Audio.soundEffects;
        var sources = Enumerable.Range(0, 4).Select(i => Audio.PlaySoundEffect(clips[i % 2])).ToArray();
        Assert.Equal([.. Audio.audioSources, Audio.audioSources[0]], sources);
    }

    [Theory]
    [InlineData(0.01f, 0)]
    [InlineData(0.02f, 1)]
    public void What_is_hardly_louder_than_nothing_is_not_played(float volume, int heard)
    {
        Audio.Volume = volume;
        Audio.PlaySound("ui_click", 1, 1);
        Assert.Equal(heard, asked.Count);
    }

    [Fact]
    public void A_delayed_sound_waits_for_the_games_own_time_and_an_unknown_one_is_logged()
    {
        Audio.PlaySound("ui_click", 1, 1, delay: 0.5f);
        Audio.PlaySound("ui_clack", 1, 1);
        using (game.Time.Pauses.Take())
            Wait(1);
        Wait(0.4);
        Assert.Empty(asked);
        Assert.Equal(["Sound effect ui_clack not found"], log);
        Wait(0.2);
        Assert.Single(asked);
    }

    public void Dispose() => game.Dispose();
}
