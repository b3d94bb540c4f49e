using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Interface;
using Velmora.Engine.Tests.Drawing;
using Velmora.Engine.Text;
using Velmora.Start;
using Velmora.UI;

namespace Velmora.Tests.UI;

public sealed class LooksTests : IDisposable
{
    readonly Game game = GameScene.Create(new Outside());

    public void Dispose() => game.Dispose();

    [Fact]
    public void Pieces_look_as_they_were_designed()
    {
        var buttons = new Grid(columns: 3, gap: 8);
        foreach (var tone in Enum.GetValues<Tone>())
            buttons.Add(new Button("Yes", null, tone));
        game.Outside.Screen.Resize(360, 480);
        game.Canvas.Add(
            new Panel("Options", gap: 8)
            {
                buttons,
                new KnobSlider(0.7f),
                new Bar(Tone.Gold, 0.5f) { SoonShare = 0.7f },
                new Row(gap: 8) { new Switch(true), new Switch(), new TickBox(true), new Badge("23") },
                new MainButton("Play"),
            }
        );
        ((Button)buttons.Children[1]).IsEnabled = false;
        game.Step();
        game.Input.PostTouch(1, game.Canvas.ToPixels(buttons.Children[0].Position), TouchPhase.Began);
        game.Step();

        Offscreen.Draw(360, 480, game.Draw).ShouldLookLike("pieces");
    }

    /// <summary>
    /// Lists, tabs, prices and texts, as they stand in a language that is read from the left and in one from the right.
    /// </summary>
    [Theory]
    [InlineData("English")]
    [InlineData("Arabic")]
    public void Lists_look_as_they_were_designed(string language)
    {
        game.Texts.Language = Language.Find(language)!;
        game.Outside.Screen.Resize(360, 480);
        var list = new LongList { new ListRow("icons/gem", "Options", value: new Switch(true)) };
        for (var i = 0; i < 12; i++)
            list.Add(new ListRow("icons/coin", "Yes", note: "No"));
        var tabs = new Tabs(null, "icons/gem", "icons/coin", "icons/heart");
        game.Canvas.Add(
            new Panel("Options", gap: 8, close: static () => { })
            {
                tabs,
                new Row(gap: 8)
                {
                    new PriceTag("icons/gem", "1,250"),
                    new Counter("icons/coin") { },
                    new Label { Number = 10417 },
                    new SignButton("restart"),
                    new Badge("3", Tone.Sky) { new WaitingMark() },
                },
                list.High(150),
                new TextEntry(),
            }
        );
        game.Step();
        tabs.Turn(1);
        list.Scroll.Offset = 70;
        game.Wait(0.5);

        Offscreen.Draw(360, 480, game.Draw).ShouldLookLike($"lists-{language}");
    }
}
