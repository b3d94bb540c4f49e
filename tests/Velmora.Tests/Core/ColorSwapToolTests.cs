using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;
using Velmora.Start;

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

    [Fact]
    public void A_demo_changes_single_colours_and_finds_back()
    {
        using var game = new Game(new Outside());
        var demo = game.Root.AddChild("Dog").Add<Demo>();
        demo.listColorSwap = [Pair("#0a0000", "#ffdd00")];

        demo.ChangeToTargetColors();
        Assert.Equal(["0:", "10:#ffdd00", "11:"], Colors(0, 10, 11));
        demo.SwapColors([Demo.SwapIndex.Outline], [Demo.ColorFromInt(0x102030)]);
        demo.SwapAllSpritesColorsTemporarily(Color.White);
        demo.ResetAllSpritesColors();
        Assert.Equal(["10:#ffdd00", "27:#102030"], Colors(10, 27));
        demo.ClearColor(Demo.SwapIndex.Outline);
        demo.ResetToDefault();
        Assert.Equal(["10:#0a0000", "27:"], Colors(10, 27));

        IEnumerable<string> Colors(params int[] reds) =>
            reds.Select(red =>
                $"{red}:" + (demo.mSpriteColors[red] is { A: > 0 } c ? $"#{Hex(c.R)}{Hex(c.G)}{Hex(c.B)}" : "")
            );

        static string Hex(float share) => ((int)MathF.Round(share * 255)).ToString("x2");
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

    static ColorSwapColors Pair(string from, string to) =>
        new() { sourceColor = Color.Parse(from), targetColor = Color.Parse(to) };
}
