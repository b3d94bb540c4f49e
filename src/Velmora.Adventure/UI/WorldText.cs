using Velmora.Engine.Text;

namespace Velmora.UI;

/// <summary>A short text over the play field, centred on its object's place.</summary>
public sealed class WorldText : Drawable
{
    readonly TextPicture words = new(new TextStyle(Letters.Bold, Color.White));

    public Color Tint { get; set; } = Color.White;

    /// <summary>The text's size in units of the world.</summary>
    public Vector2 Size => words.Size / Frame.ArtPixels;
    public int Lines => words.LineCount;

    public void Show([ContentName(ContentKind.Text)] string key, TextStyle style)
    {
        words.Style = style;
        words.ShowKey(key);
    }

    /// <summary>Shows a count such as "2/3", which looks the same in all languages.</summary>
    public void ShowCount(int done, int all, TextStyle style)
    {
        words.Style = style;
        words.Text = $"{done}/{all}";
    }

    public override void Draw(DrawList list) =>
        words.Draw(
            list,
            Matrix3x2.CreateTranslation(-words.Size / 2) * Matrix3x2.CreateScale(1f / Frame.ArtPixels) * Object.World,
            Order,
            new Look(Tint, Unlit: true)
        );
}
