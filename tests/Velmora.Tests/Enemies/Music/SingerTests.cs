using Velmora.Engine;

namespace Velmora.Tests.Enemies.Music;

public sealed class SingerTests
{
    const string Hall = """
        [legend]
        s  E-Singer
        [plan]
        ###########
        #.s......@#
        #.........#
        ###########
        """;

    /// <summary>
    /// The singer sees the hero in her row or column within four cells. She sings 0.7 s after his step and then every
    /// 1.95 s. Her song puts him to sleep, but costs no hearts.
    /// </summary>
    [Fact]
    public void Her_song_puts_to_sleep_who_stands_in_line_and_near()
    {
        using var game = new TestGame(Hall);
        game.Wake();
        var songs = Listen();
        game.Hold(Key.Left, 0.45);
        game.Wait(2);
        Assert.Equal((7, 0), (game.Hero.currentPosIndex.x, songs.Count));

        var step = Game.Current.Time.Game.Now;
        game.Hold(Key.Left, 0.05);
        game.Wait(1.4);
        Assert.True(game.Hero.sleeping);
        game.Wait(3);
        Assert.Equal(0.7, songs[0] - step, 0.03);
        Assert.Equal(1.95, songs[1] - songs[0], 0.03);
        Assert.Equal(2, game.Hero.HP);
    }

    /// <summary>A blow just after the singer's shot changes nothing: she rests, and sings again.</summary>
    [Fact]
    public void A_blow_after_her_song_doesnt_silence_her()
    {
        using var game = new TestGame(Hall);
        game.Wake();
        game.Hold(Key.Left, 0.75);
        var songs = Listen();
        game.Wait(3);
        var first = songs.Count;
        game.WaitUntil(() => songs.Count != first);
        game.Wait(0.1);
        game.Stage.enemies[0].ReceiveAttack(new(-1, 0), damage: 1, isCritical: false);
        game.Wait(2);
        Assert.Equal(first + 2, songs.Count);
    }

    static List<double> Listen()
    {
        var songs = new List<double>();
        Game.Current.Mixer.Asked += sound =>
        {
            if (sound == "enemy_musicSinger_attack")
                songs.Add(Game.Current.Time.Game.Now);
        };
        return songs;
    }
}
