using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.World;

namespace Velmora.Tests.Hero;

public class GuestTests
{
    [Fact]
    public void He_does_what_he_is_told_and_the_game_is_still_the_players()
    {
        using var game = new TestGame(
            """
            [legend]
            s  E-WigSlime hp=9
            [plan]
            ##########
            #@.......#
            #.......s#
            #........#
            ##########
            """
        );
        game.Wake();
        var steps = 0;
        EventManager.StartListening(EventManager.PlayerChangePosition, () => steps++);
        var guest = Guest.Enter(game.Stage, new(4, 3), new Guest());
        var wardrobe = PlayerEquipmentManager.Instance;
        guest.Dress(
            PlayerAvatarManager.Instance.GetAvatarById(2),
            wardrobe.GetEquipmentById(PlayerEquipment.Category.Shirt, 1)!,
            wardrobe.GetEquipmentById(PlayerEquipment.Category.Mount, 1)!
        );

        Assert.True(guest.Step(Direction.Left));
        Assert.False(guest.Step(Direction.Left));
        game.Wait(0.3);
        Assert.Equal((new Vector2Int(3, 3), false), (guest.currentPosIndex, guest.IsMoving));
        Assert.Equal((TileCodes.EMPTY_FLOOR, TileCodes.PLAYER_FRIEND), (At(4, 3), At(3, 3)));
        Assert.False(guest.Step(Direction.Down));
        guest.Strike(Direction.Right);
        guest.Sleep(1);
        game.Wait(0.6);
        guest.Sleep(1);
        game.Wait(0.6);
        Assert.False(guest.Step(Direction.Left));
        game.Wait(0.5);
        Assert.False(guest.IsAsleep);

        Assert.Equal((0, game.Hero.MaxHP), (steps, game.Hero.HP));
        Assert.Same(game.Hero, GameManager.Instance.player);
        game.Hold(Key.Down, 0.9);
        game.Hold(Key.Right, 0.9);
        Assert.Equal((new Vector2Int(2, 3), new Vector2Int(3, 3)), (game.Hero.currentPosIndex, guest.currentPosIndex));

        string At(int x, int row) => game.Stage.Grid.GetAboveFloorId(new(x, row));
    }
}
