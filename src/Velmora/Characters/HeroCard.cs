namespace Velmora.Characters;

/// <summary>A hero on his meadow. The chosen one hops in a golden frame, the other steps back into the shade.</summary>
sealed class HeroCard : Pressable
{
    readonly Image chosenFrame = new Image("panels/chosen").Fill(-2).Faded(0);
    readonly Widget shade = new Backdrop { IsSolid = false }
        .Fill()
        .Faded(0);
    readonly Image marker = new Image("hud/marker").At(Anchor.Top, 0, 18).Floating().Faded(0);
    readonly Animator animator;

    public HeroCard(PlayerAvatar avatar, Action choose)
        : base(choose)
    {
        var figure = new Image { Ground = Anchor.Bottom };
        animator = figure.Add(new Animator(avatar.figure) { IsInRealTime = true });
        Add(new Image("panels/tray").Fill());
        Add(
            new Widget("Scene")
            {
                new Meadow().Fill(),
                new Image("shadow/24") { LocalScale = new Vector2(2.6f, 2) }.At(Anchor.Bottom, 0, 12),
                figure.Sized(100, 108).At(Anchor.Bottom, 0, 18),
                shade,
            }
                .Fill(6)
                .Clipping()
        );
        Add(chosenFrame);
        Add(marker);
        this.Sized(146, 196);
    }

    public void Show(bool isChosen)
    {
        chosenFrame.FadeTo(isChosen ? 1 : 0, 0.1f).InRealTime();
        marker.FadeTo(isChosen ? 1 : 0, 0.2f).InRealTime();
        shade.FadeTo(isChosen ? 0 : 0.7f, 0.2f).InRealTime();
        if (isChosen)
            animator.Play("Move");
    }

    /// <summary>The edge of the wood behind open grass.</summary>
    sealed class Meadow : Widget
    {
        const int Edge = 72;

        readonly Picture[] tufts = [.. Enumerable.Range(0, 8).Select(i => Game.Current.Pictures[$"ground/grass-{i}"])];

        public Meadow()
        {
            Add(new Grove().FillTop().High(Edge - 14));
            for (var x = 0; x < 5; x++)
                Add(new Image("forest_tree/leaf").At(Anchor.TopLeft, x * 34 - 26, 73 - Edge));
        }

        protected override void Draw(Brush brush)
        {
            var top = Corner.Y + Size.Y;
            for (var y = 0; y < Size.Y + 32; y += 32)
            for (var x = 0; x < Size.X + 32; x += 32)
                brush.Picture(
                    tufts[(x / 32 * 3 + y / 32 * 5) % tufts.Length],
                    new Vector2(Corner.X + x + 16, top - y - 16),
                    Pose.Rest,
                    Look.Plain
                );
        }
    }
}
