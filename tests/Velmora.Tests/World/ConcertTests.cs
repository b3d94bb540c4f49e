using Velmora.Core;
using Velmora.Enemies;
using Velmora.Engine;
using Velmora.Engine.Sound;
using Velmora.Engine.Sprites;
using Velmora.World;

namespace Velmora.Tests.World;

public sealed class ConcertTests
{
    /// <summary>Out of the town the world's own theme begins; later five dances take turns, and none follows itself.</summary>
    [Fact]
    public void No_dance_follows_itself()
    {
        using var game = GameScene.Create(new Outside { Sounds = SoundBook.LoadInstalled() });
        var places = LocationManager.Instance;
        places.stageToTest = places.Campaign.FindStage("music-02");
        places.LoadTestStage();
        places.currentPlayingWorldId = 2;
        places.comingFromTown = true;
        places.Music.BeginRun();
        Assert.Equal("world_music_level_intro", game.Mixer.Music.Clip);

        places.comingFromTown = false;
        var dances = new List<string?>();
        for (var i = 0; i < 60; i++)
        {
            places.Music.BeginRun();
            dances.Add(game.Mixer.Music.Clip);
        }
        Assert.DoesNotContain(dances.Zip(dances.Skip(1)), pair => pair.First == pair.Second);
        Assert.Equal(5, dances.Distinct().Count());
    }

    /// <summary>In mid-ride, asleep, while a record is held up, on marked cells.</summary>
    [Theory]
    [InlineData("ride", "#@>>>>>>>>>.O#")]
    [InlineData("sleep", "#@...s......O#")]
    [InlineData("warning", "#@...V......O#")]
    [InlineData("warning", "#@.n........O#")]
    public void A_new_try_frees_him_from_whatever_held_him(string what, string row)
    {
        var hall = $"""
            world  Music
            out  Right
            [legend]
            >  FTR-DirectionalFloor face=Right
            s  E-Singer
            V  E-VinylShooter face=Left
            n  E-BombNote
            [plan]
            ##############
            {row}
            ##############
            """;
        using var game = new TestCampaign(maps: new() { ["music-00"] = hall }, stage: "music-00");
        game.Wait(1.2);
        game.Press(Direction.Right);
        game.Wait(0.05);
        game.Release(Direction.Right);
        game.WaitUntil(() =>
            what switch
            {
                "ride" => game.Hero.currentPosIndex.x == 6,
                "sleep" => game.Hero.sleeping,
                _ => game.Stage.enemies[0].IsWarning,
            }
        );

        var old = game.Stage;
        game.Places.RestartStage();
        game.WaitUntil(() => game.Stage != old);
        game.Wait(0.3);
        Assert.Equal((true, false, 1), (game.Hero.canMove, game.Hero.sleeping, game.Hero.currentPosIndex.x));
        Assert.DoesNotContain(game.Game.Root.FindAllBelow<Projectile>(), shot => shot.Object.IsActive);
        Assert.DoesNotContain(game.Game.Root.FindAllBelow<MarkedCells>(), marks => marks.Get<Sprite>()!.Alpha > 0);
    }
}
