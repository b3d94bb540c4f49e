using Velmora.Engine;
using Velmora.Workshop;

namespace Velmora.Tests.Workshop;

/// <summary>Tests fingers, mouse and keys on the workbench. The hero stands on the first of 5 x 5 cells.</summary>
public sealed class HandsTests
{
    const string Hero = "_4,1,3,0,";
    const string Slime = "_0,11,3,0,";
    const string Pond = "1";

    [Theory]
    [InlineData(3, 1, $"{Hero}//{Slime}")]
    // The cell is taken, a pond, or a hedge.
    [InlineData(1, 1, Hero)]
    [InlineData(3, 2, Hero)]
    [InlineData(3, 0, Hero)]
    public void A_piece_out_of_the_list_stays_where_there_is_room(int x, int row, string cells)
    {
        using var bench = new TestBench($"{Hero}///////{Pond}");
        bench.Pull(bench.Piece("E-BlueSlime"), bench.Cell(x, row));
        Assert.Equal(cells == Hero ? $"{Hero}///////{Pond}" : $"{cells}/////{Pond}", bench.Cells);
        Assert.Contains(
            cells == Hero ? "misc_workshop_placeObjectInvalidPosition" : "misc_workshop_placeObject",
            bench.Sounds
        );
    }

    /// <summary>
    /// The player presses the piece and the cell instead of pulling the piece. Before, he has painted the floor.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_piece_pressed_in_the_list_comes_to_the_cell_pressed_next(bool isByKeys)
    {
        using var bench = new TestBench($"{Hero}///////{Pond}");
        bench.Manager.Bench.Brush = Velmora.Workshop.WorkshopObject.Type.FloorInteractable;
        if (isByKeys)
            foreach (var key in (Key[])[Key.Tab, Key.Down, Key.Enter, Key.Right, Key.Right, Key.Enter])
            {
                bench.Hold(key);
                bench.Wait(0.3);
            }
        else
        {
            bench.Click(bench.Piece("E-BlueSlime"));
            // There is no room in the pond or on the hero, so the player still holds the piece.
            bench.Click(bench.Cell(3, 2));
            bench.Click(bench.Cell(1, 1));
            Assert.Equal(2, bench.Sounds.Count(static sound => sound == "misc_workshop_placeObjectInvalidPosition"));
            bench.Click(bench.Cell(3, 1));
            bench.Click(bench.Cell(4, 1));
        }
        Assert.Equal($"{Hero}//{Slime}/////{Pond}", bench.Cells);
    }

    /// <summary>In a small window a cell is hardly more than twice as wide.</summary>
    [Fact]
    public void Eleven_units_are_a_pull()
    {
        using var bench = new TestBench($"{Hero}/{Slime}");
        var cell = bench.Cell(2, 1);
        bench.Press(cell);
        bench.Wait(0.05);
        bench.MoveTo(cell + new System.Numerics.Vector2(11, 0));
        bench.Wait(0.05);
        Assert.NotNull(bench.Manager.Hands.Carried);
    }

    /// <summary>However quick the player is, the piece must neither get lost nor be there twice.</summary>
    [Fact]
    public void Whatever_is_flicked_about_is_still_one_piece()
    {
        using var bench = new TestBench($"{Hero}/{Slime}");
        var cell = new Vector2Int(2, 1);
        for (var i = 0; i < 40; i++)
        {
            var next = new Vector2Int(1 + i * 7 % 6, i * 5 % 7);
            bench.Pull(bench.Cell(cell.x, cell.y), bench.Cell(next.x, next.y), seconds: 0.02 * (i % 3));
            if (next.x is >= 1 and <= 5 && next.y is >= 1 and <= 5 && next != new Vector2Int(1, 1))
                cell = next;
            Assert.Equal(2, bench.Manager.Map.Things.Count);
            Assert.Equal(cell, bench.Manager.Map.Things.Single(thing => thing.Code == "E").Cell);
        }
    }

    [Fact]
    public void A_stroke_has_no_gap_and_does_all_along_what_it_did_first()
    {
        using var bench = new TestBench($"{Hero}/{Slime}");
        bench.Manager.Bench.Brush = Velmora.Workshop.WorkshopObject.Type.FloorInteractable;
        // The brush leaves out cells on which somebody stands.
        bench.Pull(bench.Cell(5, 1), bench.Cell(1, 1));
        Assert.Equal($"{Hero}/{Slime}/1/1/1", bench.Cells);
        bench.Pull(bench.Cell(5, 1), bench.Cell(1, 5));
        Assert.Equal($"{Hero}/{Slime}/1", bench.Cells);
        // The stroke begins on the slime, so the free cell below it is the first.
        bench.Pull(bench.Cell(2, 1), bench.Cell(2, 3));
        Assert.Equal($"{Hero}/{Slime}/1////1/////1", bench.Cells);
    }

    /// <summary>The corner is neither inside the open part nor beyond it, so nothing leads further.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void A_piece_at_the_very_corner_of_the_open_part_does_not_lose_the_view(int width, int height)
    {
        using var bench = new TestBench($"{Hero}/{Slime}", width: width, height: height);
        bench.Manager.Resize(7, 7);
        bench.Wait(0.5);
        var window = ScreenWorkshopCreateMode.Instance.Window;
        bench.Manager.Lookout.Follow(window.ToScene(window.Corner + window.Size));
        var cell = bench.Cell(1, 1);
        Assert.True(float.IsFinite(cell.X + cell.Y));
    }

    /// <summary>The window loses its focus or changes its shape while the player holds a piece.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_has_let_go_so_a_piece_is_back_where_it_was(bool losesFocus)
    {
        using var bench = new TestBench($"{Hero}/{Slime}");
        bench.Press(bench.Cell(2, 1));
        bench.Wait(0.1);
        bench.MoveTo(bench.Cell(4, 4));
        bench.Wait(0.1);
        Assert.NotNull(bench.Manager.Hands.Carried);
        if (losesFocus)
            bench.Game.Input.PostRelease();
        else
            bench.Game.Outside.Screen.Resize(700, 900);
        bench.Wait(0.5);

        Assert.Null(bench.Manager.Hands.Carried);
        Assert.Equal($"{Hero}/{Slime}", bench.Cells);
    }
}
