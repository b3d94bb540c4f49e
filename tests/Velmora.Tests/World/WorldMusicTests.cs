using Velmora.Engine;
using Velmora.Engine.Sound;
using Velmora.Start;
using Velmora.World;

namespace Velmora.Tests.World;

public class WorldMusicTests
{
    [Theory]
    [InlineData(1, "world_toy_level_intro", 8)]
    [InlineData(2, "world_music_level_intro", 5)]
    public void Whoever_sets_out_hears_the_theme_then_the_worlds_tunes_take_turns(int world, string theme, int tunes)
    {
        using var game = GameScene.Create(new Outside { Sounds = SoundBook.LoadInstalled() });
        var places = LocationManager.Instance;
        places.LoadSpecificLevel(0, world);

        places.comingFromTown = true;
        Assert.Equal(theme, Begin());

        places.comingFromTown = false;
        var heard = Enumerable.Range(0, 100).Select(_ => Begin()).ToList();
        Assert.Equal(tunes, heard.Distinct().Count());
        Assert.DoesNotContain(heard.Zip(heard.Skip(1)), pair => pair.First == pair.Second);

        string? Begin()
        {
            places.Music.BeginRun();
            return game.Mixer.Music.Clip;
        }
    }
}
