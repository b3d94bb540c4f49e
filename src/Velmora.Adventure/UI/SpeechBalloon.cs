namespace Velmora.UI;

/// <summary>Lies behind somebody's words, and its tip points down at him. Both grow faint where they hide a hero in danger.</summary>
sealed class SpeechBalloon : Component, IUpdated
{
    /// <summary>Around the words, both sides together.</summary>
    public static readonly Vector2 Padding = new Vector2(16, 10) / Frame.ArtPixels;

    /// <summary>From a side to the nearest place of the tip: it hangs on no rounded corner.</summary>
    const float Corner = 11f / Frame.ArtPixels;
    const float Faint = 0.25f;
    const float FaintPerSecond = 5;
    static readonly Vector2 middleOfHero = new(0, 0.5f);

    WorldText words = null!;
    Sprite plate = null!;
    Sprite tip = null!;
    float clearness;
    bool isWrapped;

    /// <summary>0 to 1: how far the words have been faded in.</summary>
    public float Shown { private get; set; }

    protected override void OnCreated()
    {
        words = Get<WorldText>()!;
        plate = Part("Balloon", "panels/balloon", words.Order - 2);
        tip = Part("Tip", "panels/balloon_tip", words.Order - 1);

        Sprite Part(string name, string picture, int order) =>
            Object.AddChild(name).Add(new Sprite(picture) { Order = order, IsUnlit = true });
    }

    /// <param name="speakerX">Beside the words' middle.</param>
    public void Wrap(float speakerX)
    {
        var size = words.Size + Padding;
        plate.Size = size;
        var most = Math.Max(0, size.X / 2 - Corner);
        tip.Object.LocalPosition = new Vector2(Math.Clamp(speakerX, -most, most), -size.Y / 2 - 1f / Frame.ArtPixels);
        (isWrapped, clearness) = (true, 1);
        plate.Alpha = tip.Alpha = 0;
    }

    public void Unwrap()
    {
        isWrapped = false;
        plate.Alpha = tip.Alpha = 0;
    }

    public void Update()
    {
        if (!isWrapped)
            return;
        var away = Vector2.Abs(GameManager.Instance.player.Object.Position + middleOfHero - Object.Position);
        var reach = (words.Size + Padding + Vector2.One) / 2;
        var hidesHim = away.X < reach.X && away.Y < reach.Y;
        // Where nothing threatens him he has come to read it.
        var isInTheWay = hidesHim && LocationManager.Instance.currentLocation is { IsCalm: false };
        var change = FaintPerSecond * (float)Game.Time.Game.Delta;
        clearness = Math.Clamp(clearness + (isInTheWay ? -change : change), Faint, 1);
        plate.Alpha = tip.Alpha = Shown * clearness;
        words.Tint = Color.White.WithAlpha(Shown * clearness);
    }
}
