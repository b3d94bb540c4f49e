using Velmora.Arranging;
using Velmora.UI;

namespace Velmora.House;

/// <summary>
/// One of the large buttons at home: a picture, and words that say what it does. In a tall window the words stand below
/// the picture.
/// </summary>
public sealed class HouseKey : NumberedKey
{
    readonly Func<HouseKey> twin;

    public HouseKey(
        [ContentName(ContentKind.Picture)] string icon,
        [ContentName(ContentKind.Text)] string text,
        Action? click,
        Tone tone = Tone.Plum
    )
        : base(null, click, tone)
    {
        Name = text;
        twin = () => new(icon, text, Click, tone) { IsForGood = IsForGood };
        var isWide = Game.Outside.Screen.IsLandscape;
        Line face = isWide ? new Row(gap: 5) : new Column(gap: 1, along: Align.Center);
        face.Add(new Image(icon));
        face.Add(new KeyWords(text));
        Add(face);
        this.High(isWide ? 48 : 62);
    }

    /// <summary>Creates a button that looks and works the same.</summary>
    public HouseKey Duplicate() => twin();
}
