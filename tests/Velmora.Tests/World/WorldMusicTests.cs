using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Sound;
using Velmora.World;

namespace Velmora.Tests.World;

public class WorldMusicTests
{
    [Fact]
    public void Whoever_sets_out_hears_the_theme_then_eight_tunes_take_turns()
    {
        using var game = GameScene.Create(new Outside { Sounds = SoundBook.LoadInstalled() });
        var places = LocationManager.Instance;
        places.LoadSpecificLevel(0, world: 1);

        places.comingFromTown = true;
        Assert.Equal("world_toy_level_intro", Begin());

        places.comingFromTown = false;
        var heard = Enumerable.Range(0, 100).Select(_ => Begin()).ToList();
        Assert.Equal(8, heard.Distinct().Count());
        Assert.DoesNotContain(heard.Zip(heard.Skip(1)), pair => pair.First == pair.Second);

        string? Begin()
        {
            places.Music.BeginRun();
            return game.Mixer.Music.Clip;
        }
    }
}
