using Velmora.Enemies;
using Velmora.Props;
using Velmora.World.Landscapes;

namespace Velmora.Bosses;

/// <summary>
/// A blow that shakes the five by five cells around whoever strikes it. The cells blink before; walls aren't marked.
/// </summary>
sealed class GreatBlow : Resident
{
    /// <summary>How far the blow reaches to all sides, in cells.</summary>
    public const int Reach = 2;

    /// <summary>The number of cells from one side of the blow to the other.</summary>
    const int Cells = 2 * Reach + 1;

    /// <summary>
    /// The delay from one cell to the next, column by column from the left, so that props break one after the other.
    /// </summary>
    const float SecondsPerCell = 0.03f;

    // The marks blink twice, which is four fades, and stay bright enough to be seen.
    const int Fades = 4;
    const float FadeSeconds = 0.2f;
    const float MarkedAlpha = 0.85f;

    /// <summary>The marks by column and row.</summary>
    readonly Sprite[,] marks = new Sprite[Cells, Cells];
    readonly Action<float> fade;

    /// <summary>The parent of all marks, which appear together.</summary>
    SceneObject spriteAttackIndicator = null!;

    /// <summary>The ring that runs over the floor when the blow falls.</summary>
    Animator wave = null!;

    /// <summary>The cell of whoever strikes.</summary>
    Vector2Int middle;

    public GreatBlow() => fade = Fade;

    static Player Hero => GameManager.Instance.player;

    protected override void OnCreated()
    {
        spriteAttackIndicator = Object.AddChild("Marks");
        spriteAttackIndicator.LocalPosition = Landscape.Lift;
        var mark = Game.Pictures["great_blow/mark"];
        for (var x = 0; x < Cells; x++)
        for (var row = 0; row < Cells; row++)
        {
            var cell = spriteAttackIndicator.AddChild("Mark");
            cell.LocalPosition = new Vector2(x - Reach, Reach - row);
            // The picture begins with the line on the left of the first cell, a pixel before the cell itself.
            const int tile = Frame.ArtPixels;
            marks[x, row] = cell.Add(
                new Sprite
                {
                    Picture = mark.Cut(new(x * tile - 1, row * tile - 1, tile, tile)),
                    Order = Landscape.OnTheFloor,
                    IsUnlit = true,
                }
            );
        }
        var ring = Object.AddChild("Wave");
        ring.Add(new Sprite { Order = Landscape.OnTheFloor });
        wave = ring.Add(new Animator("great_blow"));
        ring.IsActiveItself = false;
        Fade(0);
    }

    /// <summary>
    /// Marks the cells around this one. They blink twice, then stay marked, so that nobody has to remember them.
    /// </summary>
    public void Announce(Vector2Int around)
    {
        middle = around;
        for (var x = 0; x < Cells; x++)
        for (var row = 0; row < Cells; row++)
            marks[x, row].Object.IsActiveItself = CanMark(Grid, CellAt(x, row));
        spriteAttackIndicator.LocalScale = Vector2.Zero;
        spriteAttackIndicator.ScaleTo(1, 0.2f).Ease(Ease.OutBack);
        var blink = Game.Tweens.Value(Object, MarkedCells.Dim, 1, FadeSeconds, fade).Repeat(Loop.Yoyo, Fades);
        Game.Tweens.Value(Object, MarkedCells.Dim, MarkedAlpha, FadeSeconds, fade).After(blink);
    }

    /// <summary>Takes the marks away, because the blow will never come.</summary>
    public void CallOff()
    {
        Object.KillTweens();
        Fade(0);
    }

    /// <param name="attackOrigin">The cause of death that is recorded for a hero whom the blow has beaten.</param>
    public void Strike(string attackOrigin)
    {
        Fade(0);
        wave.Object.IsActiveItself = true;
        wave.Play("Wave");
        CameraController.Shake(duration: 0.2f, amount: 3);
        var cellsBefore = 0;
        for (var x = 0; x < Cells; x++)
        for (var row = 0; row < Cells; row++)
        {
            var cell = CellAt(x, row);
            if (cell == middle)
                continue;
            var thing = Grid.GetAboveFloorTransform(cell);
            thing?.Get<DestructibleProp>()?.Hit(isPlayer: false, delay: SecondsPerCell * cellsBefore);
            cellsBefore++;
            if (thing == Hero.Object)
                Hero.ReceiveAttack(AwayFromMiddle(cell).ToVector2(), attackOrigin);
        }
    }

    /// <summary>Whether a mark on the floor is seen on a cell: not on a wall, and not outside the place.</summary>
    internal static bool CanMark(TileGrid grid, Vector2Int cell) =>
        grid.GetAboveFloorId(cell) is not ("" or TileCodes.WALL);

    Vector2Int CellAt(int x, int row) => middle + new Vector2Int(x - Reach, row - Reach);

    Direction AwayFromMiddle(Vector2Int cell) =>
        new Vector2(cell.x - middle.x, cell.x == middle.x ? middle.y - cell.y : 0).ToDirection();

    void Fade(float alpha)
    {
        foreach (var mark in marks)
            mark.Alpha = alpha;
    }
}
