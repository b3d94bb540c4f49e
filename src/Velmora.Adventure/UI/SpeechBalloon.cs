namespace Velmora.UI;

/// <summary>
/// The balloon behind a character's words, with a tip that points down at him. Balloon and words grow faint where they
/// hide a hero in danger, and they never hide a fight.
/// </summary>
sealed class SpeechBalloon : Component, IUpdated
{
    /// <summary>Room around the words, both sides together.</summary>
    public static readonly Vector2 Padding = new Vector2(16, 10) / Frame.ArtPixels;

    /// <summary>
    /// Least distance from the balloon's side to its tip, so that the tip doesn't hang on a rounded corner.
    /// </summary>
    const float CornerWidth = 11f / Frame.ArtPixels;

    /// <summary>Opacity of a balloon that hides a hero in danger.</summary>
    const float FaintAlpha = 0.25f;

    /// <summary>The middle of a figure, measured from its feet.</summary>
    static readonly Vector2 middle = new(0, 0.5f);

    /// <summary>
    /// Size of a character, a little less than a cell: words that only touch the hair of the character below them hide
    /// nothing.
    /// </summary>
    static readonly Vector2 figureSize = new(0.9f);

    /// <summary>
    /// How far the balloon may lie over somebody's hair, in cells. It begins there and rises. With less, a sign beside
    /// an enemy kept silent.
    /// </summary>
    const float HairOverlap = 0.15f;

    /// <summary>
    /// How far the words may reach out of view before they count as cut off, in cells. It is more than the distance by
    /// which they rise while they appear, so that rising alone never counts.
    /// </summary>
    const float OutOfView = 0.7f;

    WorldText words = null!;
    Sprite plate = null!;
    Sprite tip = null!;

    /// <summary>The opacity of balloon and words, once they have been faded in.</summary>
    float opacity;

    /// <summary>Whether the balloon lies behind the words.</summary>
    bool isWrapped;

    /// <summary>
    /// Whether the balloon is fading for good, because a fight has come behind it or the hero has walked on.
    /// </summary>
    bool isEnding;

    /// <summary>The cell where the hero stood when the balloon appeared.</summary>
    Vector2Int heroCell;

    /// <summary>How far the words have been faded in, from 0 to 1.</summary>
    public float Shown { private get; set; }

    /// <summary>
    /// Whether the balloon covers a fight. While the hero sleeps it may hide himself, because he answers in his dream.
    /// </summary>
    public bool HidesFight
    {
        get
        {
            var reach = (words.Size + Padding) / 2;
            var low = Object.Position - reach + new Vector2(0, HairOverlap);
            return FightView.IsFoeCoveredBy(low, Object.Position + reach);
        }
    }

    /// <summary>Whether the window's edge cuts through the balloon.</summary>
    bool IsCutOff =>
        Vector2.Distance(WorldText.InView(Object.Position, words.Size + Padding), Object.Position) > OutOfView;

    static Player Hero => GameManager.Instance.player;

    protected override void OnCreated()
    {
        words = Get<WorldText>()!;
        plate = Part("Balloon", "panels/balloon", words.Order - 2);
        tip = Part("Tip", "panels/balloon_tip", words.Order - 1);

        Sprite Part(string name, string picture, int order) =>
            Object.AddChild(name).Add(new Sprite(picture) { Order = order, IsUnlit = true });
    }

    /// <summary>Lays the balloon behind the words. It stays invisible until these are faded in.</summary>
    /// <param name="speakerX">The speaker's horizontal place, measured from the words' middle.</param>
    public void Wrap(float speakerX)
    {
        var size = words.Size + Padding;
        plate.Size = size;
        var most = Math.Max(0, size.X / 2 - CornerWidth);
        tip.Object.LocalPosition = new Vector2(Math.Clamp(speakerX, -most, most), -size.Y / 2 - 1f / Frame.ArtPixels);
        isWrapped = true;
        isEnding = false;
        opacity = 1;
        heroCell = Hero.currentPosIndex;
        SetAlpha(0);
    }

    /// <summary>Takes the balloon away, because the next words are nobody's.</summary>
    public void Unwrap()
    {
        isWrapped = false;
        SetAlpha(0);
    }

    void SetAlpha(float alpha)
    {
        plate.Alpha = alpha;
        tip.Alpha = alpha;
    }

    bool Hides(SceneObject somebody)
    {
        var away = Vector2.Abs(somebody.Position + middle - Object.Position);
        var reach = (words.Size + Padding + figureSize) / 2;
        return away.X < reach.X && away.Y < reach.Y;
    }

    public void Update()
    {
        if (!isWrapped)
            return;
        var hidesHero = Hides(Hero.Object);
        var hasWalkedOn = Hero.currentPosIndex != heroCell && (hidesHero || IsCutOff);
        isEnding |= hasWalkedOn || HidesFight;
        // Where nothing threatens the hero he has come to read the words, so they stay clear.
        var isInTheWay = isEnding || hidesHero && Caution.IsThreatened(Hero.currentPosIndex);
        var change = FightView.FadingPerSecond * (float)Game.Time.Game.Delta;
        opacity = Math.Clamp(opacity + (isInTheWay ? -change : change), isEnding ? 0 : FaintAlpha, 1);
        SetAlpha(Shown * opacity);
        words.Tint = Color.White.WithAlpha(Shown * opacity);
        if (opacity == 0)
            Voices.Instance.Hush();
    }
}
