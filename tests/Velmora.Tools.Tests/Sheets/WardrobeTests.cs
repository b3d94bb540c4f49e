/*
 * Puts a wardrobe on a board in a new game; without assertions, it fails only if something throws.
 */
using Velmora.Engine;
using Velmora.Start;
using Velmora.Tools.Sheets;

namespace Velmora.Tools.Tests.Sheets;

public class WardrobeTests
{
    [Fact]
    public void Clothes_that_nobody_can_dye_are_shown_too()
    {
        using var game = GameScene.Create(new Outside());
        new Wardrobe(game).AddTo(new Board(game, width: 1000));
    }
}
