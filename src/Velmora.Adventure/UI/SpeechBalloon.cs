namespace Velmora.UI;

/// <summary>Lies behind somebody's words, and its tip points down at him.</summary>
sealed class SpeechBalloon
{
    /// <summary>Around the words, both sides together.</summary>
    public static readonly Vector2 Padding = new Vector2(16, 10) / Frame.ArtPixels;

    /// <summary>From a side to the nearest place of the tip: it hangs on no rounded corner.</summary>
    const float Corner = 11f / Frame.ArtPixels;

    readonly Sprite plate;
    readonly Sprite tip;

    public SpeechBalloon(WorldText words)
    {
        var order = words.Order;
        plate = words
            .Object.AddChild("Balloon")
            .Add(new Sprite("panels/balloon") { Order = order - 2, IsUnlit = true });
        tip = words.Object.AddChild("Tip").Add(new Sprite("panels/balloon_tip") { Order = order - 1, IsUnlit = true });
    }

    /// <param name="speakerX">Beside the words' middle.</param>
    public void Wrap(WorldText words, float speakerX)
    {
        var size = words.Size + Padding;
        plate.Size = size;
        var most = Math.Max(0, size.X / 2 - Corner);
        tip.Object.LocalPosition = new Vector2(Math.Clamp(speakerX, -most, most), -size.Y / 2 - 1f / Frame.ArtPixels);
    }

    public float Alpha
    {
        set => plate.Alpha = tip.Alpha = value;
    }
}
