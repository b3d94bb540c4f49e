using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;

namespace Velmora.Tests.Core;

public class ColorSwapToolTests
{
    [Fact]
    public void Each_sprite_has_colours_of_its_own()
    {
        const string text = """
            page 3 1
            subject dog
            picture fur 0 0 3 1  0 0
            """;
        byte[] pixels = [10, 0, 0, 255, 11, 0, 0, 255, 200, 0, 0, 255];
        using var game = new Game(new Outside { Pictures = new PictureBook(text, _ => pixels) });
        var tool = game.Root.Add<ColorSwapTool>();
        game.Root.AddChild("Camera").Add(new Camera { HalfHeight = 1 });
        var (left, right) = (Dog(-1), Dog(0));
        List<ColorSwapColors> gold = [Pair("#0a0000", "#ffdd00"), Pair("#ff0000", "#123456")];

        tool.ChangeToTargetColors(left, gold);
        Assert.Equal("ffdd00 ffdd00 c80000 | 0a0000 0b0000 c80000", Seen());

        tool.ChangeToTargetColors(right, gold);
        tool.ChangeToTargetColors(left, [Pair("#0a0000", "#0000ff"), Pair("#0c0000", "#00ff00")]);
        Assert.Equal("0000ff 00ff00 c80000 | ffdd00 ffdd00 c80000", Seen());

        tool.ChangeToTargetColors(left, []);
        Assert.Equal("0a0000 0b0000 c80000 | ffdd00 ffdd00 c80000", Seen());

        Sprite Dog(float x)
        {
            var dog = game.Root.AddChild("Dog");
            dog.LocalPosition = new Vector2(x, 1);
            return dog.Add(new Sprite("dog/fur"));
        }

        string Seen()
        {
            var shot = Offscreen.Draw(64, 64, game.Draw);
            return string.Join(" ", Enumerable.Range(0, 3).Select(x => shot[x, 0][..6]))
                + " | "
                + string.Join(" ", Enumerable.Range(32, 3).Select(x => shot[x, 0][..6]));
        }
    }

    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(1, 254, 255)]
    [InlineData(0.5f, 127, 129)]
    public void A_red_and_its_neighbours_change(float red, int first, int last)
    {
        var table = new Color[256];
        ColorSwapTool.SwapColor(red, Color.White, table);
        Assert.Equal((first, last), (Array.IndexOf(table, Color.White), Array.LastIndexOf(table, Color.White)));
    }

    static ColorSwapColors Pair(string from, string to) => new(new ColorPair(Color.Parse(from), Color.Parse(to)));
}
