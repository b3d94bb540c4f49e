using Velmora.Engine;
using Velmora.UI;

namespace Velmora.Tests.Lessons;

public sealed class StuckStoneTests
{
    static bool IsHintShown => ScreenManager.Instance.IsScreenOpen<ScreenTutorialHighlight>();

    static TestGame Begin(string plan, string head = "") => new($"place stage\n{head}\n[plan]\n{plan}");

    [Theory]
    [InlineData("in a corner", true, "######\n#@o.##\n#...x#\n######")]
    [InlineData("in a corner, on its plate", false, "######\n#@ox##\n#....#\n######")]
    [InlineData("in a lane before its plate", false, "#######\n#@o..x#\n#######")]
    [InlineData("in a lane behind its plate", true, "########\n#@ox...#\n######x#\n########", "", 2)]
    [InlineData("at a wall without plates", true, "#######\n#@o...#\n#....x#\n#.....#\n#######")]
    [InlineData("between a wall and another stone", false, "#######\n#@o.ox#\n#.....#\n#######")]
    [InlineData("in the open", false, "######\n#....#\n#@o..#\n#...x#\n######")]
    [InlineData("beside a door", true, "########\n#.....##\n#@o...O:\n#....x##\n########", "out Right", 3)]
    public void The_restart_button_is_shown_for_a_stone_that_is_lost(
        string where,
        bool isLost,
        string plan,
        string head = "",
        int pushes = 1
    )
    {
        using var game = Begin(plan, head);
        game.Wait(4.1);
        for (var i = 0; i < pushes; i++)
        {
            game.Wait(i * 0.3);
            game.Hold(Key.Right, 0.1);
        }
        game.Wait(0.8);
        Assert.False(IsHintShown, where);
        game.Wait(0.5);
        Assert.True(isLost == IsHintShown, where);
    }

    /// <summary>Whoever has lost a second stone knows the button by now.</summary>
    [Fact]
    public void The_restart_button_is_shown_once_in_a_stage()
    {
        using var game = Begin("######\n#@o.##\n#...x#\n#.o.##\n######");
        game.Wait(4.1);
        game.Hold(Key.Right, 0.1);
        game.WaitUntil(static () => IsHintShown, atMost: 5);
        game.WaitUntil(static () => !IsHintShown, atMost: 10);
        foreach (var key in (Key[])[Key.Left, Key.Down, Key.Down, Key.Right])
        {
            game.Hold(key, 0.1);
            game.Wait(0.5);
        }
        Assert.Equal(new(3, 3), game.Stage.stones[1].currentPosIndex);
        game.Wait(3);
        Assert.False(IsHintShown);
    }

    /// <summary>One stone too many lies in the corner, and the plate has the other one a moment later.</summary>
    [Fact]
    public void The_restart_button_isnt_shown_for_a_puzzle_that_he_has_solved_meanwhile()
    {
        using var game = Begin("########\n#@o.####\n#..ox..#\n#......#\n########");
        game.Wait(4.1);
        foreach (var key in (Key[])[Key.Right, Key.Down, Key.Right])
        {
            game.Hold(key, 0.1);
            game.Wait(0.2);
        }
        Assert.True(game.Stage.IsSolved);
        for (var steps = 0; steps < 600; steps++)
        {
            game.Step();
            Assert.False(IsHintShown);
        }
    }

    [Theory]
    [InlineData("won", 0.1)]
    [InlineData("looked at", 5)]
    public void The_hint_leaves_him_free_and_goes_when_the_stage_is_won_or_after_a_while(string stage, double seconds)
    {
        using var game = Begin("######\n#@o.##\n#...x#\n#....#\n######");
        game.Wait(4.1);
        game.Hold(Key.Right, 0.1);
        game.Wait(2);
        Assert.True(IsHintShown);

        game.Hold(Key.Escape, 0.1);
        game.Wait(0.5);
        Assert.Equal((true, 1), (IsHintShown, ScreenManager.Instance.OpenScreens.Count));
        var cell = game.Hero.currentPosIndex;
        game.Hold(Key.Down, 0.1);
        game.Wait(0.3);
        Assert.NotEqual(cell, game.Hero.currentPosIndex);

        game.Stage.completed = stage == "won";
        game.Wait(seconds);
        Assert.False(IsHintShown);
    }
}
