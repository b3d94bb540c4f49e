using System.Text;

namespace Velmora.UI;

/// <summary>
/// A letter that the hero has found on his way. It rises out of its envelope, and only its close button closes it.
/// </summary>
public sealed class ScreenLetter : Screen<ScreenLetter>
{
    const float FadeSeconds = 0.35f;
    const float RiseSeconds = 0.65f;
    const float SinkSeconds = 0.4f;
    const float DimSeconds = 0.2f;

    /// <summary>The sheet's place while it is hidden in the envelope.</summary>
    const float Folded = -215;

    /// <summary>The sheet's place while it can be read.</summary>
    const float Risen = -10;

    /// <summary>Room at both sides of the text.</summary>
    const float Margin = 24;

    readonly SharedText letter = new();
    Widget sheet = null!;
    Button close = null!;

    public override Widget? FirstForKeys => close;
    protected override Button? WayOut => close;

    /// <summary>The letter lies where the hero runs about, so it opens while the player still steers.</summary>
    protected override bool ComesUnasked => true;

    protected override Widget Build() =>
        new Widget
        {
            new Image("stationery/envelope").At(Anchor.Bottom),
            new Widget("Opening")
            {
                new Image("stationery/sheet")
                {
                    new Column(gap: 14)
                    {
                        new Label(style: Lettering.Letter).Follow(letter),
                        new Widget { new Fold().Fill((-Margin, 0)) }.High(2),
                    }.Fill(new Insets(Margin, 32, Margin, 100)),
                    new SignButton("close", ButtonClose, Tone.Berry).At(Anchor.TopRight, 14, 10).In(out close),
                }
                    .Sized(286, 380)
                    .At(Anchor.Top, 0, Risen)
                    .In(out sheet),
            }
                .Sized(320, 408)
                .At(Anchor.Bottom, 0, 8)
                .Clipping(),
            new Image("stationery/pocket").At(Anchor.Bottom),
            new Image("stationery/seal").At(Anchor.Bottom, 0, 38),
        }.Sized(320, 416);

    public override void Back() => ButtonClose();

    public override void Confirm() => ButtonClose();

    /// <summary>Chooses the letter to show. Its paragraphs are numbered texts, and all that exist are shown.</summary>
    public void Set(string messageKeyLetter)
    {
        var texts = Game.Texts;
        letter.Show(() =>
        {
            var words = new StringBuilder();
            for (var line = 1; texts.Has(Key(line)); line++)
                words.Append(line > 1 ? "\n\n" : "").Append(texts[Key(line)]);
            return words.ToString();
        });

        string Key(int line) => $"Dialogue{messageKeyLetter}Letter{line}";
    }

    protected override IEnumerator<Wait> AnimateOpen()
    {
        using var moving = Screens.Animations.Take();
        imageBlackMask.Alpha = 0;
        contentScreen.Alpha = 0;
        sheet.AnchoredPosition = new Vector2(0, Folded);
        imageBlackMask.FadeTo(1, DimSeconds).InRealTime();
        contentScreen.FadeTo(1, FadeSeconds).InRealTime();
        yield return Wait.RealSeconds(FadeSeconds);

        sheet.MoveAnchoredTo(new Vector2(0, Risen), RiseSeconds).Ease(Ease.OutBack).InRealTime();
        yield return Wait.RealSeconds(RiseSeconds);
    }

    protected override IEnumerator<Wait> AnimateHide()
    {
        using var moving = Screens.Animations.Take();
        imageBlackMask.FadeTo(0, SinkSeconds).InRealTime();
        sheet.MoveAnchoredTo(new Vector2(0, Folded), SinkSeconds).Ease(Ease.InQuad).InRealTime();
        yield return Wait.RealSeconds(SinkSeconds);
        contentScreen.FadeTo(0, DimSeconds).InRealTime();
        yield return Wait.RealSeconds(DimSeconds);
    }

    /// <summary>The fold in the sheet, which always lies below the last line.</summary>
    sealed class Fold : Widget
    {
        static readonly Color shade = Color.Parse("#ebdcc1");
        static readonly Color light = Color.Parse("#fffcf2");

        protected override void Draw(Brush brush)
        {
            brush.Rectangle(Corner + Vector2.UnitY, new(Width, 1), shade);
            brush.Rectangle(Corner, new(Width, 1), light);
        }
    }
}
