using Velmora.UI;

namespace Velmora.Shops;

/// <summary>
/// A small stage with footlights, where things change behind a curtain. A wider stage has more curtains at its sides,
/// and in a higher one they are longer.
/// </summary>
sealed class Theatre : Widget
{
    /// <summary>Time until the curtain hides everything.</summary>
    public const float ChangeSeconds = 0.1f;

    /// <summary>Height of the stage's floor above the lower edge.</summary>
    public const float FloorHeight = 10;

    const float Rim = 4;

    /// <summary>From this width on there is room before the curtains for the keeper and the goods.</summary>
    const float WidthWithKeeper = 200;

    /// <summary>How far keeper and goods are from the middle, and above the lower edge.</summary>
    static readonly Vector2 forestage = new(80, 4);

    readonly Image backcloth = new Image("theatre/stage").At(Anchor.Bottom);
    readonly Image curtain = new Image().At(Anchor.Bottom);
    readonly Animator curtainsAnimator;
    readonly Widget beside;

    /// <param name="actor">Who or what is shown on the stage.</param>
    /// <param name="keeper">The store's keeper, who watches from the side.</param>
    /// <param name="goods">A picture of what else the store has.</param>
    public Theatre(
        Widget actor,
        [ContentName(ContentKind.Subject)] string keeper,
        [ContentName(ContentKind.Picture)] string goods
    )
    {
        beside = new Widget("Beside")
        {
            new Image(goods) { LocalScale = new Vector2(Figure.Zoom) }.At(Anchor.Bottom, -forestage.X, forestage.Y),
            new Figure(keeper).At(Anchor.Bottom, forestage.X, forestage.Y),
        }.Fill();
        var lights = new Image().At(Anchor.Bottom);
        Add(new Image("panels/tray").Fill());
        Add(
            new Widget("House") { new Wings().Fill(), backcloth, actor, curtain, beside, lights }
                .Fill(Rim)
                .Clipping()
        );
        curtainsAnimator = curtain.Add(new Animator("theatre") { IsInRealTime = true });
        lights.Add(new Animator("theatre") { IsInRealTime = true }).Play("Lights");
        this.Sized(136, 152);
    }

    protected override void OnResized()
    {
        backcloth.Height = Math.Max(Height - 2 * Rim, backcloth.Picture!.Size.Y);
        curtain.Height = backcloth.Height;
        beside.IsActiveItself = Width >= WidthWithKeeper;
    }

    /// <summary>Lets the curtain fall and rise again.</summary>
    public void Swish()
    {
        Game.Mixer.Play("ui_button_clothesStore_curtainSound");
        curtainsAnimator.Play("Change");
    }

    /// <summary>The curtains at both sides of the stage.</summary>
    sealed class Wings : Widget
    {
        const float StageWidth = 128;

        readonly Picture wing = Game.Current.Pictures["theatre/wing"];

        protected override void Draw(Brush brush)
        {
            var (middle, size) = (Corner.X + Size.X / 2, wing.Size with { Y = Math.Max(Height, wing.Size.Y) });
            for (var x = StageWidth / 2; x < Size.X / 2; x += size.X)
            {
                Hang(middle + x);
                Hang(middle - x - size.X);
            }

            void Hang(float left) => brush.Stretched(wing, new(left, Corner.Y), size, Look.Plain);
        }
    }
}
