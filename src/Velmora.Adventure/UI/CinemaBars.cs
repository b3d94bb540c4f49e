namespace Velmora.UI;

/// <summary>
/// Dark bars above and below the picture. They tell the player that he only watches; when they go, he can steer again.
/// </summary>
public sealed class CinemaBars : Manager<CinemaBars>
{
    /// <summary>Height of each bar as a share of the window's height.</summary>
    const float Height = 0.06f;
    const float SlideSeconds = 0.25f;

    readonly Bar upper = new();
    readonly Bar lower = new();
    readonly Action<float> slide;
    Tween tween;

    /// <summary>The height that the bars have at the moment, as a share of the window's.</summary>
    float share;

    public CinemaBars() => slide = Slide;

    /// <summary>Held by scenes; the bars stay while any hold is taken.</summary>
    public Holds Scenes { get; } = new();

    protected override void OnCreated()
    {
        var bars = new Widget("Cinema") { upper, lower }.Fill();
        Game.Canvas.Add(bars);
        // The bars lie lowest, so that texts shown during a scene stay readable.
        bars.SiblingIndex = 0;
        Slide(0);
        Scenes.Changed += isScene =>
        {
            tween.Kill();
            tween = Game.Tweens.Value(Object, share, isScene ? Height : 0, SlideSeconds, slide).InRealTime();
        };
    }

    /// <summary>Gives both bars this height.</summary>
    void Slide(float amount)
    {
        share = amount;
        lower.IsActiveItself = amount > 0;
        upper.IsActiveItself = amount > 0;
        upper.Fill(new(0, 1 - amount), Vector2.One);
        lower.Fill(Vector2.Zero, new(1, amount));
    }

    sealed class Bar : Widget
    {
        static readonly Color night = Color.Parse("#1c1b30");

        protected override void Draw(Brush brush) => brush.Cover(this, night);
    }
}
