/*
 * Proves that ScreenFaults.In finds each kind of fault and reports nothing else. A dictionary maps
 * the exact message to an action that spoils a sound panel in just that way, and its keys are the
 * cases of the single theory. Each case builds the panel in a game of its own, spoils it between
 * two steps and compares the whole list of faults with the one message. A new kind of fault
 * therefore needs only a new entry.
 */
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Interface;
using Velmora.Start;
using Velmora.Tools.Pictures;
using Velmora.UI;

namespace Velmora.Tools.Tests.Pictures;

public sealed class ScreenFaultsTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each case, so no spoiled panel reaches the next one.
    /// </summary>
    readonly Game game = GameScene.Create(new Outside());

    public void Dispose() => game.Dispose();

    /// <summary>Each spoils a panel on which all is well.</summary>
    static readonly Dictionary<string, Action<Panel>> spoilers = new()
    {
        [""] = static _ => { },
        ["\"Options\" is too long"] = static panel => panel.Add(new Label("Options", Lettering.Text).Wide(20)),
        ["the key \"Play\" hangs over the edge of the picture panels/panel"] = static panel =>
            panel.Find<Button>("Play")!.MoveAnchoredTo(new(0, -30), 0),
        ["the key \"Play\" lies on its panel's frame"] = static panel =>
            panel.Find<Button>("Play")!.MoveAnchoredTo(new(0, -8), 0),
        ["the key \"Shop\" hangs over the edge of the window"] = static panel =>
            ((Widget)panel.Parent!).Add(new Button("Shop").At(Anchor.TopLeft, -20)),
        ["the title \"Options\" covers its panel's corner"] = static panel => panel.Ribbon!.Wide(292),
        ["\"Back\" lies on \"OK\""] = static panel =>
            panel.Add(new Label("Back", Lettering.Text).At(Anchor.Center).Floating()),
        ["the picture panels/plate lies on \"OK\""] = static panel =>
            panel.Add(
                new Plate { new Image("icons/coin") }
                    .At(Anchor.Center)
                    .Floating()
            ),
        ["the picture icons/coin leaves its key"] = static panel =>
        {
            // The coin has to be a child of the key first, because the fault is a picture that
            // leaves the key it belongs to.
            panel.Find<Button>("Play")!.Add(new Image("icons/coin").In(out var coin));
            coin.MoveAnchoredTo(new(200, 0), 0);
        },
        ["\"Back\" shines on a key that is out of use"] = static panel =>
            panel.Add(
                new Pressable { new Image("panels/button-ink").Fill(), new Label("Back", Lettering.Plate) }.High(44)
            ),
        ["\"Back\" is as light as its paper"] = static panel => panel.Add(new Label("Back", Lettering.Plate)),
        ["the cap \"A\" lies on the picture icons/coin"] = static panel =>
            panel.Add(new Card("icons/coin") { new KeyCap(padding: (5, 0)) { Face = "A" }.At(Anchor.Center) }),
        ["a line runs through \"Back\""] = static panel =>
            panel.Add(new Image(LinedPaper()) { new Label("Back", Lettering.Text) }),
        ["a word of \"ゼンマイ\" is torn: ゼン| マイ"] = static panel =>
            panel.Add(new Label(style: Lettering.Text) { Text = "ゼンマイ" }.Wide(25)),
        ["the picture panels/well lacks its lower rim"] = static panel =>
            panel.Add(new Scroll { new Well { new Image("icons/coin") } }),
        ["50 % of its panel are empty"] = static panel => panel.Add(new Widget().High(90)),
    };

    /// <summary>Paints paper with a line through its middle.</summary>
    static Picture LinedPaper()
    {
        // A pixel has four bytes, so row 10 begins at byte 10 * 100 * 4 = 4000 and is 400 bytes
        // long. Those bytes become 200 while the others stay 255, which draws a line across the
        // full width.
        var sheet = new Sheet(100, 20);
        sheet.Pixels.AsSpan().Fill(255);
        sheet.Pixels.AsSpan(10 * 100 * 4, 100 * 4).Fill(200);
        return new()
        {
            Name = "lined paper",
            Sheet = sheet,
            Source = new(0, 0, 100, 20),
            Size = new(100, 20),
            Pivot = new(50, 10),
        };
    }

    /// <summary>
    /// The keys serve as both the case names and the expected messages, so rewording a message in
    /// ScreenFaults means changing its key here.
    /// </summary>
    public static TheoryData<string> Faults => [.. spoilers.Keys];

    [Theory]
    [MemberData(nameof(Faults))]
    public void A_fault_that_somebody_makes_is_found(string fault)
    {
        // This panel must have no faults of its own, or every case would fail. The spoilers look
        // up "Play" by name.
        var panel = new Panel("Options") { new Label("Ok", Lettering.Text), new Button("Play") };
        var screen = new Widget { panel }.Fill();
        game.Canvas.Add(screen);
        game.Step();
        spoilers[fault](panel);
        // The second step lets the game take in the change before the screen is examined.
        game.Step();

        // The empty key is the control: nothing is spoiled and nothing may be found. Elsewhere a
        // second fault fails the case as much as a missing one, so a spoiler may cause only its
        // own.
        Assert.Equal(fault == "" ? [] : [fault], ScreenFaults.In(screen));
    }
}
