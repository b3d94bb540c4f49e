namespace Velmora.Shops;

/// <summary>
/// A small stage with footlights. Whatever stands there changes behind the curtain. A wider or higher house has more cloth
/// around it.
/// </summary>
sealed class Theatre : Widget
{
    /// <summary>After so long the curtain hides everything.</summary>
    public const float ChangeSeconds = 0.1f;

    /// <summary>Where soles stand, from the lower edge.</summary>
    public const float Floor = 10;

    const float Rim = 4;

    readonly Animator curtainsAnimator;

    public Theatre(Widget actor)
    {
        var curtain = new Image().At(Anchor.Bottom);
        var lights = new Image().At(Anchor.Bottom);
        Add(new Image("panels/tray").Fill());
        Add(
            new Widget("House")
            {
                new Cloth().Fill(),
                new Image("theatre/stage").At(Anchor.Bottom),
                actor,
                curtain,
                lights,
            }
                .Fill(Rim)
                .Clipping()
        );
        curtainsAnimator = curtain.Add(new Animator("theatre") { IsInRealTime = true });
        lights.Add(new Animator("theatre") { IsInRealTime = true }).Play("Lights");
        this.Sized(136, 152);
    }

    public void Swish()
    {
        Game.Mixer.Play("ui_button_clothesStore_curtainSound");
        curtainsAnimator.Play("Change");
    }

    /// <summary>Curtains beside the stage, and above it what they hang from.</summary>
    sealed class Cloth : Widget
    {
        const float StageWidth = 128;
        const int PelmetHeight = 8;

        readonly Picture wing = Game.Current.Pictures["theatre/wing"];
        readonly Picture pelmet;

        public Cloth() => pelmet = wing.Cut(new PixelArea(0, 0, (int)wing.Size.X, PelmetHeight));

        protected override void Draw(Brush brush)
        {
            var middle = Corner.X + Size.X / 2;
            for (var x = 0f; x < StageWidth; x += wing.Size.X)
                Hang(x - StageWidth / 2);
            for (var x = StageWidth / 2; x < Size.X / 2; x += wing.Size.X)
            {
                HangWing(x);
                HangWing(-x - wing.Size.X);
            }

            void HangWing(float left)
            {
                brush.Picture(wing, new Vector2(middle + left, Corner.Y) + wing.Size / 2, Pose.Rest, Look.Plain);
                Hang(left);
            }

            void Hang(float left) =>
                brush.Stretched(
                    pelmet,
                    new Vector2(middle + left, Corner.Y + wing.Size.Y),
                    new Vector2(wing.Size.X, Math.Max(0, Size.Y - wing.Size.Y)),
                    Look.Plain
                );
        }
    }
}
