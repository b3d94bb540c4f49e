using Velmora.Engine.Text;

namespace Velmora.UI;

/// <summary>
/// A short text over the play field, centred on its object's place. It can rise there, be read, and fade.
/// </summary>
public sealed class WorldText : Drawable
{
    /// <summary>How far a text rises as it appears, in units.</summary>
    const float RiseHeight = 0.4f;

    /// <summary>
    /// How much a text swells as it appears, in units. Long and short texts swell by the same amount.
    /// </summary>
    const float Swelling = 0.6f;

    /// <summary>Distance from a text to the window's edge, in units.</summary>
    const float Margin = 0.25f;

    const float AppearSeconds = 0.15f;
    const float SwellSeconds = 0.3f;
    const float ShrinkSeconds = 0.2f;
    const float RiseSeconds = 0.5f;
    const float FadeSeconds = 0.1f;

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

    // ---- Words that rise

    /// <summary>
    /// Adds a text that is hidden until it is placed, and then drawn above all else in the world. It never follows the
    /// hero into another place.
    /// </summary>
    public static WorldText Add(string name)
    {
        var text = Game.Current.Root.AddChild(name).Add(new WorldText { Order = DrawingOrder.Texts });
        text.Object.IsActiveItself = false;
        LocationManager.Instance.Departed += text.Hide;
        // A text can still appear while the hero is leaving.
        LocationManager.Instance.Entered += _ => text.Hide();
        return text;
    }

    /// <summary>
    /// Returns the place nearest to the given one where the whole text is visible, once it has risen and the camera
    /// rests.
    /// </summary>
    public static Vector2 InView(Vector2 place, Vector2 size) => InView(place, size, TopBar.End);

    /// <summary>
    /// Returns the visible place nearest to the given one for words over somebody's head. They can lie between the
    /// plates of the bar: below all of them, they would cover him. In a race the clock hangs there.
    /// </summary>
    public static Vector2 OverHead(Vector2 place, Vector2 size)
    {
        var below = InView(place, size);
        if (LocationManager.Instance.currentLocation is { HitsCostTime: true })
            return below;
        var camera = CameraController.Instance;
        var unit = camera.Game.Canvas.WorldUnit;
        var left = below.X - size.X / 2 - camera.Goal.X;
        return InView(place, size, ScreenIngame.Instance.Top.EndBetween(left * unit, (left + size.X) * unit));
    }

    static Vector2 InView(Vector2 place, Vector2 size, float barHeight)
    {
        var camera = CameraController.Instance;
        var middle = camera.Goal;
        var room = Vector2.Max(Vector2.Zero, (camera.ViewSize - size) / 2 - new Vector2(Margin));
        var bar = barHeight / camera.Game.Canvas.WorldUnit;
        return new Vector2(
            Math.Clamp(place.X, middle.X - room.X, middle.X + room.X),
            Math.Min(place.Y, middle.Y + room.Y - bar - RiseHeight)
        );
    }

    /// <summary>
    /// Places the text anew, and ends whatever it still did before. It stays invisible until it rises.
    /// </summary>
    public void PlaceAt(Vector2 place)
    {
        Object.KillTweens();
        Object.LocalPosition = place;
        Tint = Color.Clear;
        Object.IsActiveItself = true;
    }

    /// <summary>Lets the text rise and swell, and fade when it has been read.</summary>
    /// <param name="show">Shows the text with an opacity from 0 to 1, where something else fades with it.</param>
    public void Rise(float readSeconds = 0, Action<float>? show = null)
    {
        show ??= alpha => Tint = Color.White.WithAlpha(alpha);
        Game.Tweens.Value(Object, 0, 1, AppearSeconds, show);
        var swell = Object.ScaleTo(1 + Math.Min(0.3f, Swelling / Size.X), SwellSeconds).Ease(Ease.OutBack);
        Object.ScaleTo(1, ShrinkSeconds).Ease(Ease.InQuad).After(swell);
        var rise = Object.MoveLocalYTo(Object.LocalPosition.Y + RiseHeight, RiseSeconds);
        Game.Tweens.Value(Object, 1, 0, FadeSeconds, show)
            .After(rise)
            .Delay(readSeconds)
            .OnDone(() => Object.IsActiveItself = false);
    }

    public void Hide()
    {
        Object.KillTweens();
        Object.IsActiveItself = false;
    }

    public override void Draw(DrawList list) =>
        words.Draw(
            list,
            Matrix3x2.CreateTranslation(-words.Size / 2) * Matrix3x2.CreateScale(1f / Frame.ArtPixels) * Object.World,
            Order,
            new Look(Tint, Unlit: true)
        );
}
