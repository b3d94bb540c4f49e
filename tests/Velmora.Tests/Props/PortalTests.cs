using Velmora.Engine;
using Velmora.Props;

namespace Velmora.Tests.Props;

public class PortalTests
{
    [Fact]
    public void The_red_portal_throws_back_whoever_enters_it_until_it_is_destroyed()
    {
        using var game = new TestGame(
            """
            [legend]
            Q  RP-RedPortal
            [plan]
            #########
            ###&&&..#
            #@.&Q&..#
            ###&&&..#
            #########
            """
        );
        game.Press(Key.Right);
        game.Wait(0.4);
        Assert.Equal(new(3, 2), game.Hero.currentPosIndex);
        game.Wait(0.1);
        Assert.Equal(new(2, 2), game.Hero.currentPosIndex);

        game.Stage.Object.FindBelow<RedPortal>()!.SetDestroyed();
        game.Wait(2);
        Assert.Equal(new(7, 2), game.Hero.currentPosIndex);
    }

    /// <summary>An enemy once stood behind the hero, who then stayed inside the portal.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    public void Whoever_begins_within_it_comes_out(int column)
    {
        using var game = new TestGame(
            "[legend]\nQ  RP-RedPortal\n[plan]\n#########\n###&&&..#\n#@.&Q&..#\n###&&&..#\n#########"
        );
        game.Hero.SetPosition(new Vector2Int(column, 2).Centre, new(column, 2));
        game.Hold(Key.Right, 0.05);
        game.Wait(3);
        Assert.True(game.Hero.canMove);
        Assert.NotInRange(game.Hero.currentPosIndex.x, 3, 5);
    }

    [Theory]
    [InlineData(Key.Left, true)]
    [InlineData(Key.Right, false)]
    [InlineData(Key.Up, false)]
    [InlineData(Key.Down, false)]
    public void The_dead_tree_falls_only_to_the_left_and_once_else_it_shows_from_where(Key key, bool falls)
    {
        using var game = new TestGame("[legend]\nD  AB-DeadTree\n[plan]\n#####\n#.D.#\n#D@D#\n#.D.#\n#####");
        var fallen = 0;
        var trees = game.Stage.Object.FindAllBelow<DeadTree>();
        foreach (var tree in trees)
            tree.Felled += () => fallen++;
        game.Hold(key, 1);
        game.Wait(1);
        game.Hold(key, 1);
        Assert.Equal(falls ? 1 : 0, fallen);
        Assert.Equal(falls ? 0 : 1, trees.Count(tree => tree.Object.Child("Arrow")!.IsActive));
    }
}
