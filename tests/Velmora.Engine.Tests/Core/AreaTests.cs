/*
 * Tests how areas report each other's coming and going, and how a point finds an area. Each test
 * gets a new instance of the class from xUnit, and with it a game of its own. Areas are moved by
 * hand, and a step lets the game notice it.
 */
using System.Numerics;

namespace Velmora.Engine.Tests.Core;

public sealed class AreaTests : IDisposable
{
    readonly Game game = new(new Outside());

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_area_notices_who_comes_and_goes_and_forgets_the_switched_off()
    {
        var (gate, cart) = (NewArea("Gate", 0, 0), NewArea("Cart", 3, 0));
        var news = new List<string>();
        gate.Entered += other => news.Add($"{other.Object} comes");
        gate.Left += other => news.Add($"{other.Object} goes");

        // At a distance of 3 the areas are apart, at 0.9 they overlap. The cart comes at 0.9,
        // stays through 0 and -0.9 without further news, goes at -3 and comes again at 0.
        foreach (var x in new[] { 3f, 0.9f, 0, -0.9f, -3, 0 })
        {
            cart.Object.LocalPosition = new Vector2(x, 0);
            game.Step();
        }
        // Switching off brings no "goes", but the meeting is forgotten, so switching on in the
        // same place counts as coming anew.
        cart.Object.IsActiveItself = false;
        game.Step();
        cart.Object.IsActiveItself = true;
        game.Step();

        Assert.Equal(["Cart comes", "Cart goes", "Cart comes", "Cart comes"], news);
    }

    [Fact]
    public void A_point_hits_the_latest_area_there_of_the_wanted_layer()
    {
        var (floor, table) = (NewArea("Floor", 0, 0), NewArea("Table", 0.5f, 0));
        floor.Object.Layer = 1;
        table.Object.Layer = 2;

        // Both areas cover 0.2, and the table was made later. At 0.9 the floor no longer reaches
        // the point.
        Assert.Same(table, game.Areas.At(new Vector2(0.2f, 0)));
        Assert.Same(floor, game.Areas.At(new Vector2(0.2f, 0), layer: 1));
        Assert.Null(game.Areas.At(new Vector2(0.9f, 0), layer: 1));
    }

    Area NewArea(string name, float x, float y)
    {
        var thing = game.Root.AddChild(name);
        thing.LocalPosition = new Vector2(x, y);
        return thing.Add<Area>();
    }
}
