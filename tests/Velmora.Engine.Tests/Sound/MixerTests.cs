using System.Numerics;
using Velmora.Engine.Sound;

namespace Velmora.Engine.Tests.Sound;

public class MixerTests
{
    const string Effects = """
        blip -20 sine G4 0.1
        hum  -30 loop 1 sine 100 1 flat
        """;

    readonly TestSpeaker speaker = new();
    readonly Mixer mixer;

    public MixerTests() =>
        mixer = new Mixer(new SoundBook(new Dictionary<string, string> { ["sounds/effects.txt"] = Effects }), speaker);

    [Fact]
    public void An_effect_sounds_after_its_delay_where_it_is()
    {
        mixer.Listener = new Vector2(10, 0);
        mixer.Play("blip", at: new Vector2(3, 0), delay: 0.5f);

        speaker.Hear(mixer, 0.4f);
        Assert.Empty(speaker.Effects);
        speaker.Hear(mixer, 0.2f);

        var heard = Assert.Single(speaker.Effects).How;
        Assert.True(heard.Pan < -0.3f, $"heard at {heard.Pan}");
        Assert.True(heard.Volume is > 0.5f and < 1, $"heard as loud as {heard.Volume}");
    }
}
