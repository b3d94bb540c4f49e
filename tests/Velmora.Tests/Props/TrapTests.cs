using Velmora.Engine;
using Velmora.Props;
using Velmora.World;

namespace Velmora.Tests.Props;

public class TrapTests
{
    /// <summary>The spikes come out after 0.56 s and hurt for 0.9 s. A hero who stays there is hurt once.</summary>
    [Theory]
    [InlineData(0.2, 1)]
    [InlineData(0.5, 1)]
    [InlineData(1.4, 1)]
    [InlineData(1.5, 0)]
    [InlineData(3.7, 0)]
    public void Spikes_hurt_who_stands_there_or_steps_on_them_while_they_are_out(double entersAfter, int wounds)
    {
        using var game = new TestGame("[legend]\n^  FT-FloorSpike\n[plan]\n###\n#@#\n#^#\n#.#\n###");
        game.Stage.WakeEnemies();
        game.Wait(entersAfter);
        game.Hold(Key.Down, 0.05);
        game.Wait(entersAfter < 2 ? 1 : 0.3);
        Assert.Equal(game.Hero.MaxHP - wounds, game.Hero.HP);
    }

    [Fact]
    public void Spikes_that_are_out_when_the_stage_is_won_hurt_nobody_any_more()
    {
        using var game = new TestGame("[legend]\n^  FT-FloorSpike\n[plan]\n###\n#@#\n#^#\n#.#\n###");
        game.Stage.WakeEnemies();
        game.Wait(0.7);
        LocationManager.Instance.EndStage(dontReceivePuzzleXp: true);
        game.Hold(Key.Down, 0.05);
        game.Wait(0.3);
        Assert.Equal((new(1, 2), game.Hero.MaxHP), (game.Hero.currentPosIndex, game.Hero.HP));
    }

    [Fact]
    public void Spikes_break_pots()
    {
        using var game = new TestGame("[legend]\n^  FT-FloorSpike + DP-Pot\n[plan]\n#####\n#@.^#\n#####");
        game.Stage.WakeEnemies();
        game.Wait(0.5);
        Assert.Equal("DP", LocationManager.Instance.Grid.GetAboveFloorId(new(3, 1)));
        game.Wait(0.1);
        Assert.Equal("F", LocationManager.Instance.Grid.GetAboveFloorId(new(3, 1)));
    }

    [Fact]
    public void An_arrow_trap_shoots_on_its_beat_until_the_stage_is_won()
    {
        using var game = new TestGame(
            "[legend]\n>  T-TrapArrowShooter face=Right every=2\n^  FT-FloorSpike\n[plan]\n#######\n>.....#\n#@^.O##\n#######"
        );
        var shots = 0;
        game.Stage.Object.Game.Mixer.Asked += name => shots += name == "enemy_trapArrow_attack" ? 1 : 0;
        game.Stage.WakeEnemies();
        game.Wait(0.46 + 2.45);
        Assert.Equal(2, shots);

        // The last arrow disappears with the stage, and waking the enemies again doesn't bring the traps back.
        var arrow = game.Stage.Object.FindAllBelow<Projectile>().Single(arrow => !arrow.destroyed);
        LocationManager.Instance.EndStage(dontReceivePuzzleXp: false);
        Assert.True(arrow.destroyed);
        game.Stage.WakeEnemies();
        game.Wait(5);
        Assert.Equal(2, shots);
        Assert.False(game.Stage.Object.FindBelow<FloorSpike>()!.dealingDamage);
    }
}
