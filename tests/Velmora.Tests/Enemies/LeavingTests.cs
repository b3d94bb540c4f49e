using Velmora.Tests.World;
using Velmora.World;

namespace Velmora.Tests.Enemies;

public class LeavingTests
{
    const string Slimes = "abcdefghijklmnpqrtuvwxyz";

    /// <summary>
    /// The slimes set out one after the other, so that one of them is moving at any moment. An enemy that lived on
    /// would enter the next place's grid.
    /// </summary>
    [Fact]
    public void Enemies_and_shots_stay_behind_in_the_place_that_he_leaves()
    {
        var kinds = Slimes.Select((letter, i) => $"{letter}  E-BlueSlime path=R1L1 delay={i * 0.05f}");
        var yard = $"""
            world  Forest
            out  Right
            [legend]
            s  E-SeedShooter face=Left delay=0.8
            {string.Join('\n', kinds)}
            [plan]
            ###########
            #@.......O:
            #.....s..##
            {string.Join('\n', Slimes.Select(letter => $"#..{letter}.....##"))}
            ###########
            """;
        var meadow = $"""
            world  Forest
            in  Left
            out  Right
            [plan]
            ###########
            :I.......O:
            #........##
            {string.Join('\n', Slimes.Select(_ => "#........##"))}
            ###########
            """;
        using var game = new TestCampaign(maps: new() { ["forest-00"] = yard, ["forest-01"] = meadow });
        game.Stage.OpenExitDoor();
        game.Wait(1);
        game.WalkThrough(game.Stage.GetExitDoor()!);
        game.Wait(2);
        Assert.Equal("forest-01", game.Place);
        Assert.Empty(game.Game.Root.FindAllBelow<Enemy>());
        Assert.DoesNotContain(game.Game.Root.FindAllBelow<Projectile>(), shot => shot.Object.IsActive);
        foreach (var tile in game.Stage.Grid.tilesInfo)
            Assert.False(tile.projectiles.Count > 0 || tile.aboveFloorTile.id == TileCodes.ENEMY);
    }
}
