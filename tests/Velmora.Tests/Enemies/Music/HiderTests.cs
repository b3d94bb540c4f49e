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

    /// <summary>
    /// The crab pops up when the hero is two cells away, and hunts him half a second later. When he escapes, it goes
    /// home and hides in its wig again.
    /// </summary>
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

    /// <summary>A blow while the crab creeps into its wig keeps it outside, and it strikes back in the open.</summary>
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
