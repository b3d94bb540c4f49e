/*
 * Checks how the canvas scales with the window and how widgets in it get their size, place and
 * lines. Most tests add widgets to the canvas of a game, have them laid out by ArrangeNow or by
 * drawing, and compare the result with sums done by hand. Canvas coordinates start in the middle
 * and grow to the right and upwards. A change of window, text or activity is followed by another
 * layout before it is checked.
 */
using System.Numerics;
using Velmora.Engine.Drawing;
using Velmora.Engine.Interface;

namespace Velmora.Engine.Tests.Interface;

public sealed class CanvasTests : IDisposable
{
    readonly Game game = new(new Outside());

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The canvas is the window divided by the factor: 720 x 1280 at 2 gives 360 x 640. The last
    /// rows stand on either side of a step: 1000 x 960 at 2 leaves a height of 480, while one pixel
    /// less falls back to 1.5.
    /// </summary>
    [Theory]
    [InlineData(720, 1280, 2)]
    [InlineData(1080, 1920, 3)]
    [InlineData(480, 800, 1.5)]
    [InlineData(450, 800, 1.40625f)]
    [InlineData(320, 480, 1)]
    [InlineData(360, 480, 1)]
    [InlineData(240, 320, 0.6)]
    [InlineData(300, 500, 0.9375)]
    [InlineData(1280, 720, 1.5)]
    [InlineData(1920, 1080, 2)]
    [InlineData(1600, 900, 2)]
    [InlineData(1536, 864, 2)]
    [InlineData(1366, 768, 1.5)]
    [InlineData(960, 540, 1)]
    [InlineData(800, 450, 1)]
    [InlineData(639, 1280, 1.5)]
    [InlineData(1000, 959, 1.5)]
    [InlineData(1000, 960, 2)]
    public void Factor_leaves_every_panel_its_room(int width, int height, float factor)
    {
        game.Outside.Screen.Resize(width, height);

        Assert.Equal(factor, game.Canvas.Factor);
        Assert.Equal(new Vector2(width, height) / factor, game.Canvas.Size);
    }

    /// <summary>
    /// These sizes don't divide evenly by the factor, so the canvas ends on a fraction: 1280 / 1.5
    /// is 853.33. Rounding must still leave no dark column or row, which the two opposite corners
    /// would show.
    /// </summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1279, 721)]
    [InlineData(641, 481)]
    public void A_cover_leaves_no_line_at_the_windows_edge(int width, int height)
    {
        game.Outside.Screen.Resize(width, height);
        game.Canvas.Add(new Snow().Fill());
        var shot = Offscreen.Draw(width, height, game.Draw);

        Assert.Equal(["ffffffff", "ffffffff"], [shot[0, 0], shot[width - 1, height - 1]]);
    }

    sealed class Snow : Widget
    {
        protected internal override void Draw(Brush brush) => brush.Cover(this, Color.White);
    }

    [Fact]
    public void Words_keep_their_lines_while_others_ask_for_their_size()
    {
        var words = new Label { Text = "Back to the last room" }.Fill();
        game.Canvas.Add(words);
        game.Canvas.Draw(new DrawList());

        // Asks for the size at a width of 60, as a parent may while it tries out a layout. The
        // answer must not replace the lines that were laid out for the full width.
        words.Ask(widest: 60);
        game.Canvas.Draw(new DrawList());

        Assert.Equal(["Back to the last room"], words.Lines);
    }

    [Fact]
    public void Anchors_hold_while_the_window_changes()
    {
        var close = new Widget().Sized(30, 20).At(Anchor.TopRight, -8, -4);
        var list = new Widget().Fill((16, 100));
        game.Canvas.Add(close);
        game.Canvas.Add(list);

        foreach (var (width, height) in new[] { (720, 1280), (1280, 720) })
        {
            game.Outside.Screen.Resize(width, height);
            game.Canvas.ArrangeNow();

            // The button's position is that of its own top right corner, so its size plays no
            // part. The list loses its margins on both sides: 2 * 16 across and 2 * 100 down.
            Assert.Equal(game.Canvas.Size / 2 - new Vector2(8, 4), close.Position);
            Assert.Equal(game.Canvas.Size - new Vector2(32, 200), list.Size);
        }
    }

    [Fact]
    public void Column_gives_the_middle_what_the_others_leave()
    {
        var (title, list, ok) = (new Widget().Sized(100, 20), new Widget().Growing(), new Widget().High(52));
        var screen = new Column(gap: 8, padding: 16) { title, list, ok }.Sized(200, 300);
        game.Canvas.Add(screen);
        game.Canvas.ArrangeNow();

        // Of 300, the padding takes 32, the title 20, the button 52 and two gaps 16, which leaves
        // 180. The button's position is its middle: 26 above the padding at the lower edge.
        Assert.Equal(new Vector2(168, 300 - 32 - 20 - 52 - 16), list.Size);
        Assert.Equal(new Vector2(0, -150 + 16 + 26), ok.LocalPosition);

        title.IsActiveItself = false;
        game.Canvas.ArrangeNow();

        // A widget that is switched off gives up its gap as well as its height, so only one gap of
        // 8 is taken away and 208 remain.
        Assert.Equal(300 - 32 - 52 - 8, list.Height);
    }

    [Fact]
    public void Nested_columns_ask_a_widget_hardly_more_often_than_one()
    {
        const int columns = 12;
        var counter = new Counter();
        Widget outermost = counter;
        for (var i = 0; i < columns; i++)
            outermost = new Column { outermost };
        game.Canvas.Add(outermost);

        game.Canvas.ArrangeNow();

        // If each column asked its child twice, twelve of them would ask the innermost 4096 times.
        // The limit of 24 allows growth with the depth, but no doubling; the least of 1 shows that
        // the counter was asked at all.
        Assert.InRange(counter.Asked, 1, columns * 2);
    }

    sealed class Counter : Widget
    {
        public int Asked { get; private set; }

        protected override Vector2 AskContents(float widest)
        {
            Asked++;
            return Vector2.One;
        }
    }

    [Fact]
    public void Longer_words_break_where_the_first_ones_ended()
    {
        var label = new Label { Text = "Hello" }.Fill();
        game.Canvas.Add(new Widget { label }.Sized(60, 40));
        game.Canvas.ArrangeNow();
        // The label has already been arranged for one short word. The new text must be broken anew
        // to fit the box of 60 x 40.
        label.Text = "Hello, how are you today?";
        game.Canvas.ArrangeNow();

        Assert.False(label.IsTooLong);
    }
}
