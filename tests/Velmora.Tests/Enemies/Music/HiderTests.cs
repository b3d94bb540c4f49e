using Velmora.Engine;

namespace Velmora.Tests.Enemies.Music;

public sealed class HiderTests
{
    const string Room = """
        [legend]
        h  E-Hider
        [plan]
        ################
        #h...@.........#
        #..............#
        ################
        """;

    /// <summary>Two cells away it pops up; half a second later it hunts. Shaken off, it is a wig again, at home.</summary>
    [Fact]
    public void It_hides_until_he_is_close_and_again_when_he_has_got_away()
    {
        using var game = new TestGame(Room);
        game.Wake();
        var crab = game.Stage.enemies[0];
        game.Hold(Key.Left, 0.05);
        game.Wait(2);
        Assert.True(crab.isHidden);

        game.Hold(Key.Left, 0.05);
        game.Wait(0.4);
        Assert.True(crab.isHidden);
        game.Wait(0.1);
        Assert.False(crab.isHidden);

        game.Hold(Key.Right, 3);
        game.Wait(8);
        Assert.Equal((true, 1), (crab.isHidden, crab.currentPosIndex.x));
        game.Wait(3);
        Assert.True(crab.isHidden);
    }

    /// <summary>While it creeps into its wig, a blow keeps it out, and it answers in the open.</summary>
    [Fact]
    public void Nobody_fights_on_unseen()
    {
        using var game = new TestGame(Room);
        game.Wake();
        var crab = game.Stage.enemies[0];
        var heard = new List<string>();
        game.Hold(Key.Left, 0.3);
        game.Wait(0.5);
        game.Hold(Key.Right, 3);
        Game.Current.Mixer.Asked += heard.Add;
        for (var i = 0; i < 1200 && !heard.Contains("enemy_musicCabelim_hide"); i++)
            game.Step();
        game.Wait(0.05);
        Assert.True(crab.ReceiveAttack(new(-1, 0), damage: 1, isCritical: false));
        heard.Clear();
        game.Wait(5);
        Assert.Single(heard, "enemy_musicCabelim_attack");
        Assert.False(crab.isHidden);
    }
}
