using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>The rules of a duel, and how to recognise made-up players.</summary>
public sealed class ScreenDuelRules : Screen<ScreenDuelRules>
{
    protected override Widget Build() =>
        new Panel("Rules", Tone.Violet, close: ButtonClose, widest: 470)
        {
            new Halves(gap: 6, gapBetween: 8)
            {
                new Column(gap: 6)
                {
                    Rule("RuleSlime", new Image("target_slime/up")),
                    Rule("RuleMushroom", new Image("target_mushroom/up")),
                },
                new Column(gap: 6)
                {
                    Rule(
                        "RuleLanterns",
                        new Grid(columns: 3, gap: 3)
                        {
                            new Image("duels/lantern-mine"),
                            new Image("duels/lantern-mine"),
                            new Image("duels/lantern-mine"),
                            new Image("duels/lantern-mine"),
                            new Image("duels/lantern-dark"),
                            new Image("duels/lantern-dark"),
                        }.Wide(40)
                    ),
                    Rule("RuleWindUpKey", new Image("wind_up_key/large")),
                },
            },
            new MainButton("Ok", ButtonClose),
        };

    /// <summary>Makes a rule from two texts, its heading and its explanation.</summary>
    static Row Rule([ContentName(ContentKind.Text)] string text, Widget picture) =>
        new Well(gap: 8, padding: 6)
        {
            new Image("panels/slot") { picture.At(Anchor.Center) }.Sized(56, 60),
            new Column(gap: 3)
            {
                new Label(text, Lettering.Bold.FromStart()),
                new Label($"{text}Note", Lettering.Note.FromStart()),
            }.Growing(),
        }.Read();

    public override void Confirm() => ButtonClose();
}
