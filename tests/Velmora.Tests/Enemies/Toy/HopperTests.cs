using Velmora.Engine;
using Velmora.Engine.Sprites;
using Velmora.World;

namespace Velmora.Tests.Enemies.Toy;

public class HopperTests
{
    const string Legend = """
        [legend]
        h  E-ToyHopper
        C  TC-TreasureChestBasic
        V  IP-OwlStatue
        W  IP-ShipsWheel
        z  SP2-SlidingStonePuzzle
        t  T-TrapArrowShooter
        """;

    /// <summary>
    /// The hopper begins to hunt when the hero is three cells away, and goes home when it no longer sees him.
    /// </summary>
    [Fact]
    public void It_follows_while_he_is_near_and_then_trots_home()
    {
        using var game = new TestGame(
            $"""
            {Legend}
            [plan]
            ###########
            #h...@....#
            ###########
            """
        );
        var hopper = game.Wake();
        game.Wait(1);
        Assert.Equal(1, hopper.currentPosIndex.x);
        game.Hold(Key.Left, 0.02);
        game.Wait(0.4);
        Assert.Equal(2, hopper.currentPosIndex.x);

        game.Hold(Key.Right, 1);
        game.Wait(3);
        Assert.Equal(1, hopper.currentPosIndex.x);
    }

    /// <summary>These two see the hero wherever he is. Once they hopped onto him while he lay there.</summary>
    [Theory]
    [InlineData("E-ToyHopperBoss")]
    [InlineData("E-ToyMatryoshkaSmall")]
    public void Whoever_hunts_him_leaves_a_fallen_hero_alone(string hunter)
    {
        using var game = new TestGame(
            $"""
            [legend]
            h  {hunter}
            [plan]
            ########
            #@....h#
            ########
            """
        );
        var enemy = game.Wake();
        game.Hero.HP = 1;
        game.Hero.ReceiveAttack(default, "Test");
        game.Wait(8);
        Assert.Equal(6, enemy.currentPosIndex.x);
    }

    /// <summary>A dizzy hopper once looked harmless, but still bit.</summary>
    [Fact]
    public void A_blow_too_late_to_stop_its_bite_makes_it_no_dizzier()
    {
        using var game = new TestGame(
            $"""
            {Legend}
            [plan]
            #####
            #h@.#
            #####
            """
        );
        var hopper = game.Wake();
        game.WaitUntil(() => hopper.Threatened.Any());
        game.Wait(0.1);
        hopper.ReceiveAttack(new(-1, 0), damage: 1, isCritical: false);
        game.Wait(0.4);
        var animator = hopper.Object.FindBelow<Animator>()!;
        Assert.Equal((true, false), (hopper.Threatened.Any(), animator.State == "Dizzy"));
    }

    /// <summary>
    /// The hopper takes no way on which something would stop it, and breaks through blocks only where no way leads
    /// round them.
    /// </summary>
    [Theory]
    [InlineData('C')]
    [InlineData('V')]
    [InlineData('W')]
    [InlineData('z')]
    [InlineData('t')]
    [InlineData('"')]
    public void It_walks_round_what_stands_between(char thing)
    {
        using var game = new TestGame(
            $"""
            {Legend}
            [plan]
            ######
            #h{thing}@.#
            #.##.#
            #....#
            ######
            """
        );
        game.Hero.InvulnerableHolds.Take();
        var hopper = game.Wake();
        game.Wait(9);
        Assert.Equal(new Vector2Int(4, 1), hopper.currentPosIndex);
    }

    /// <summary>An enemy in a doorway couldn't be beaten.</summary>
    [Fact]
    public void It_never_enters_a_doorway()
    {
        using var game = new TestGame(
            $"""
            world  Toy
            in  Left
            out  Right
            {Legend}
            [plan]
            ########
            :I...hO:
            ########
            ##....##
            ########
            """
        );
        var hero = game.Hero;
        LocationManager.Instance.Grid.RemoveObjectFromPosition(hero.currentPosIndex, "");
        hero.SetPosition(new Vector2Int(5, 3).Centre, new(5, 3));
        LocationManager.Instance.Grid.PutObjectOnPosition(new(5, 3), TileCodes.PLAYER, hero.Object);
        var hopper = game.Wake();
        for (var i = 0; i < 50; i++)
        {
            game.Wait(0.2);
            Assert.NotEqual(TileCodes.DOOR, LocationManager.Instance.Grid.GetFloorId(hopper.currentPosIndex));
        }
    }
}
