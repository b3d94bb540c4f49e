using Velmora.Characters;
using Velmora.Engine;
using Velmora.Rides;

namespace Velmora.Tests.Rides;

public class MountTests
{
    const string Meadow = """
        ###################
        #@................#
        #.................#
        ###################
        """;

    static PlayerEquipment Animal(int id, float speed) =>
        new()
        {
            id = id,
            category = PlayerEquipment.Category.Mount,
            animatorController = "mount_dragonfly_sky",
            speed = speed,
        };

    static int CountMounts(TestGame game) => game.Hero.Object.FindAllBelow<Mount>().Count;

    [Fact]
    public void A_dragonfly_flies_ten_cells_in_1_2_seconds_and_takes_all_turns()
    {
        using var game = new TestGame(Meadow);
        game.Hero.EnterMount(Animal(20, 1.7f));
        game.Wait(0.4);
        game.Press(Key.Right);
        game.Wait(10 * 0.2 / 1.7);
        Assert.Equal(11.5f, game.Hero.PositionTransform.X, 0.1f);
        game.Wait(0.05);
        game.Release(Key.Right);
        game.Hold(Key.Down, 0.05);
        game.Wait(0.3);
        Assert.Equal(game.Hero.currentPosIndex.Centre, game.Hero.PositionTransform);
        Assert.Equal(2, game.Hero.currentPosIndex.y);
    }

    /// <summary>On the ground the hero walks as usual, and a key that is still held counts.</summary>
    [Fact]
    public void Wishes_follow_one_another_and_the_last_one_counts()
    {
        using var game = new TestGame(Meadow);
        game.Hero.EnterMount(Animal(1, 1.2f));
        game.Hero.EnterMount(Animal(13, 1));
        game.Hero.EnterMount(Animal(20, 1.7f));
        game.Wait(0.5);
        Assert.Equal((1, 20), (CountMounts(game), game.Hero.currentMount?.playerEquipment.id));

        game.Press(Key.Right);
        game.Wait(0.3);
        game.Hero.EnterMount(Animal(1, 1.2f));
        game.Wait(0.3);
        var cell = game.Hero.currentPosIndex;
        game.Wait(0.3);
        Assert.Equal(cell, game.Hero.currentPosIndex);
        game.Wait(0.3);
        Assert.NotEqual(cell, game.Hero.currentPosIndex);
        Assert.Equal((1, 1), (CountMounts(game), game.Hero.currentMount?.playerEquipment.id));

        game.Hero.LeaveMount();
        game.Wait(1);
        Assert.Equal((0, 0.2f), (CountMounts(game), game.Hero.currentMoveTime));
    }
}
