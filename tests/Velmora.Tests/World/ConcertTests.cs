using Velmora.Engine.Sprites;

namespace Velmora.Tests.World;

public sealed class ConcertTests
{
    /// <summary>
    /// The new try begins in the middle of a ride, during sleep, while an enemy holds up a record, or on marked cells.
    /// </summary>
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
