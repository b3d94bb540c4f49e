using Velmora.Core;
using Velmora.Engine;
using Velmora.Tests.UI;
using Velmora.UI;
using Velmora.Workshop;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tests.Workshop;

/// <summary>Tests what happens to the stage. Its hero stands on the first of 5 x 5 cells.</summary>
public sealed class WorkbenchTests
{
    const string Hero = "_4,1,3,0,";
    const string Slime = "_0,11,3,0,";

    static void Put(TestBench bench, string template, Vector2Int cell)
    {
        var piece = WorkshopCatalogue.Written.Objects.First(piece => piece.Thing.Template == template);
        bench.Manager.Bench.Drop(bench.Manager.Bench.Make(piece), cell);
    }

    static string Who(MapFile map) => string.Join(' ', map.Things.Select(thing => $"{thing.Code}{thing.X}{thing.Row}"));

    public static readonly TheoryData<string, Action<TestBench>> ways = new()
    {
        { "test", static bench => bench.Manager.Test.TestStage() },
        { "resize", static bench => bench.Manager.Resize(1, 0) },
        { "exit", static bench => bench.Manager.ConfirmExit() },
        { "brush", static bench => bench.Manager.Bench.Brush = WorkshopObject.Type.FloorDecorative },
        { "a click beside it", static bench => bench.Click(bench.Cell(5, 5)) },
        { "another piece", static bench => bench.Manager.Bench.Make(WorkshopCatalogue.Written.Objects[2]) },
    };

    /// <summary>A step into a wall isn't added to the path, and a cart with a path of one step goes nowhere.</summary>
    [Theory]
    [MemberData(nameof(ways))]
    public void Whatever_he_does_next_ends_the_edit(string way, Action<TestBench> go)
    {
        using var bench = new TestBench($"{Hero}//{Slime}");
        bench.Click(bench.Cell(3, 1));
        foreach (var step in (Direction[])[Direction.Down, Direction.Right, Direction.Right, Direction.Right])
            bench.Manager.Bench.Selected!.AddPath(step);
        Put(bench, "MI-Minecart", new(3, 4));
        bench.Manager.Bench.Selected!.AddPath(Direction.Right);
        Assert.Equal("P11 E31 RPL24 MI34 RA34 RPL44", Who(bench.Manager.Map));

        go(bench);
        bench.Wait(0.2);
        Assert.True(bench.Manager.Bench.Selected is null, way);
        Assert.Equal("P11 E31", Who(bench.Manager.Map));
        Assert.Equal("DR2", bench.Manager.Map.Things[1].Parameters.Text("path"));
    }

    /// <summary>Onto a free cell, and onto the hero's, from where it returns.</summary>
    [Theory]
    [InlineData(2, 3, "P11 MI23")]
    [InlineData(1, 1, "P11 MI34")]
    public void A_cart_that_he_moves_can_still_get_its_track(int x, int row, string there)
    {
        using var bench = new TestBench(Hero);
        Put(bench, "MI-Minecart", new(3, 4));
        bench.Wait(0.5);
        bench.Pull(bench.Cell(3, 4), bench.Cell(x, row));
        Assert.Equal(there, Who(bench.Manager.Map));
        Assert.True(bench.Manager.Bench.Selected is { CanWalk: true, path: [] });

        bench.Click(bench.Cell(5, 1));
        Assert.Equal("P11", Who(bench.Manager.Map));
    }

    /// <summary>Its path leads two cells to the right, where there is only one left.</summary>
    [Fact]
    public void A_creature_that_he_moves_to_a_wall_turns_back_there()
    {
        using var bench = new TestBench($"{Hero}////////////_0,11,3,0,11");
        bench.Pull(bench.Cell(3, 3), bench.Cell(4, 3));
        bench.Manager.Test.TestStage();
        var slime = LocationManager.Instance.currentStage!.Object.FindBelow<Enemy>()!;
        var columns = new List<int> { slime.currentPosIndex.x };
        for (var half = 0; half < 40 && columns.Count < 4; half++)
        {
            bench.Wait(0.5);
            if (slime.currentPosIndex.x != columns[^1])
                columns.Add(slime.currentPosIndex.x);
        }
        Assert.Equal([4, 5, 4, 5], columns);
    }

    /// <summary>The beaver waits for a click on the first creature. Whoever does something else hears so.</summary>
    [Fact]
    public void A_lesson_that_waits_says_for_what()
    {
        using var bench = new TestBench(Hero);
        SaveManager.Instance.AlreadyDidWorkshopTutorial2 = false;
        bench.Pull(bench.Piece("E-BlueSlime"), bench.Cell(2, 2));
        bench.Wait(1);
        var answer = ScreenNotifications.Instance.transformNotificationBalloon;
        Assert.False(answer.IsActive);
        bench.Click(bench.Cell(0, 4));
        bench.Wait(0.2);
        Assert.True(answer.IsActive);
        bench.Click(bench.Cell(2, 2));
        Assert.NotNull(bench.Manager.Bench.Selected);
    }

    [Fact]
    public void Nobody_loses_a_piece_without_being_asked_nor_the_start_at_all()
    {
        using var bench = new TestBench($"{Hero}////{Slime}");
        var manager = bench.Manager;
        manager.Resize(-1, 0);
        Assert.Equal((5, 5), (manager.Size.x, manager.Size.y));

        manager.Resize(1, 0);
        bench.Pull(bench.Cell(5, 1), bench.Cell(6, 1));
        manager.Resize(-1, 0);
        ScreenPopup.Instance.ButtonNo();
        bench.Wait(1);
        Assert.Equal("P11 E61", Who(manager.Map));
        // A smaller stage would lose a slime and the start.
        bench.Pull(bench.Cell(1, 1), bench.Cell(6, 2));
        manager.Resize(-1, 0);
        ScreenPopup.Instance.ButtonOk();
        bench.Wait(1);
        Assert.Equal((6, "E61 P62"), (manager.Size.x, Who(manager.Map)));
        bench.Pull(bench.Cell(6, 2), bench.Cell(2, 2));
        manager.Resize(-1, 0);
        ScreenPopup.Instance.ButtonYes();
        Assert.Equal((5, "P22"), (manager.Size.x, Who(manager.Map)));
    }

    /// <summary>
    /// Small stages have large cells, and in a wide window even the largest stage is seen as a whole.
    /// </summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(480, 800)]
    public void The_smaller_a_stage_the_nearer_it_is_seen(int width, int height)
    {
        using var bench = new TestBench($"{Hero}////{Slime}", width: width, height: height);
        var manager = bench.Manager;
        var cells = new List<float>();
        do cells.Add(MathF.Round(bench.Cell(2, 1).X - bench.Cell(1, 1).X, 2));
        while (Grow());
        Assert.Equal(cells.OrderDescending(), cells);
        Assert.True(cells[^1] < cells[0]);
        if (width > height)
            Assert.All(
                [(1, 1), (12, 12)],
                corner => Assert.True(manager.Lookout.Sees(bench.Cell(corner.Item1, corner.Item2)))
            );

        bool Grow()
        {
            var size = manager.Size;
            manager.Resize(1, 1);
            return manager.Size != size;
        }
    }

    /// <summary>The player has decided against his draft, but may change his mind the next time.</summary>
    [Fact]
    public void A_draft_waits_until_another_stage_has_its_first_change()
    {
        using var bench = new TestBench($"{Hero}//{Slime}");
        var (save, manager) = (SaveManager.Instance, bench.Manager);
        var draft = save.WorkshopStageDraft;
        manager.ResetCreateMode();
        bench.Wait(1);
        // The keys choose the last world while its page is still sliding in.
        foreach (var key in (Key[])[Key.Enter, Key.Enter, Key.Up, Key.Enter, Key.Enter, Key.Down, Key.Enter])
        {
            bench.Hold(key);
            bench.Wait(0.3);
        }
        bench.Wait(1);
        Assert.Equal(("Music", "P11", draft), (manager.Map.World, Who(manager.Map), save.WorkshopStageDraft));
        bench.Pull(bench.Cell(1, 1), bench.Cell(2, 2));
        Assert.Equal("P22", Who(StageText.Read(save.WorkshopStageDraft)!));
    }

    /// <summary>
    /// The frame takes the place of the finger, and Submit that of its touch. A slime is taken from the list and gets a
    /// path.
    /// </summary>
    [Theory]
    [InlineData(Key.Enter, Key.Tab, Key.Right, Key.Down)]
    [InlineData(Key.PadSouth, Key.PadSelect, Key.PadRight, Key.PadDown)]
    public void A_stage_can_be_built_and_tried_out_without_a_pointer(Key submit, Key tools, Key right, Key down)
    {
        using var bench = new TestBench(Hero);
        foreach (var key in (Key[])[tools, down])
            bench.Hold(key);
        // The key stays down all the way.
        bench.Game.Input.PostKey(submit, isDown: true);
        bench.Wait(0.1);
        foreach (var key in (Key[])[right, right])
            bench.Hold(key);
        bench.Game.Input.PostKey(submit, isDown: false);
        bench.Wait(0.2);
        Assert.Equal($"{Hero}//{Slime}", bench.Cells);

        foreach (var key in (Key[])[submit, down, right])
            bench.Hold(key);
        Assert.Equal("DR", bench.Manager.Map.Things[1].Parameters.Text("path"));
        // The same key leads from the slime's panel to the test.
        foreach (var key in (Key[])[tools, tools, submit])
            bench.Hold(key);
        Assert.True(bench.Manager.Test.IsRunning);
    }

    [Theory]
    [InlineData(360, 480, false)]
    [InlineData(360, 480, true)]
    [InlineData(1280, 720, false)]
    [InlineData(1280, 720, true)]
    public void Keys_reach_every_tool(int width, int height, bool isEditing)
    {
        using var bench = new TestBench($"{Hero}//{Slime}", width: width, height: height);
        if (isEditing)
            bench.Click(bench.Cell(3, 1));
        Key[] ways = [Key.Left, Key.Right, Key.Up, Key.Down];
        Assert.Empty(KeysReachEverythingTests.FindMissed(bench.Game, ScreenWorkshopCreateMode.Instance, Key.Tab, ways));
    }

    /// <summary>The last step, size and moment that are allowed still count.</summary>
    [Fact]
    public void Whatever_he_sets_goes_to_its_limit_and_no_further()
    {
        using var bench = new TestBench($"{Hero}//{Slime}");
        var manager = bench.Manager;
        bench.Click(bench.Cell(3, 1));
        var slime = manager.Bench.Selected!;
        var moments = new List<int>();
        foreach (var set in (Action[])[slime.IncreaseStartTime, slime.DecreaseStartTime])
        {
            for (var press = 0; press < 12; press++)
                set();
            moments.Add(slime.startTimeMs);
        }
        for (var step = 0; step < 105; step++)
            slime.AddPath(Direction.Right);
        Assert.Equal([1000, 0], moments);
        Assert.Equal(100, slime.path.Count);

        for (var wider = 0; wider < 10; wider++)
        {
            manager.Resize(1, 0);
            manager.Resize(0, 1);
        }
        Assert.Equal(new(12, 12), manager.Size);
        // What stands on the last cells that stay is no reason to ask.
        Put(bench, "MI-Minecart", new(3, 4));
        manager.Bench.Selected!.AddPath(Direction.Right);
        manager.Bench.Selected!.AddPath(Direction.Right);
        Put(bench, "DP-Pot", new(11, 11));
        manager.Resize(-1, -1);
        Assert.Equal(new(11, 11), manager.Size);
        // Two steps are the shortest track.
        Assert.Contains("MI34", Who(manager.Map));
    }
}
