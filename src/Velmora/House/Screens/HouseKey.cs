namespace Velmora.House;

/// <summary>One of the large keys at home: a picture, and what it does.</summary>
public sealed class HouseKey : Button
{
    readonly Func<HouseKey> twin;

    public HouseKey(
        [ContentName(ContentKind.Picture)] string icon,
        [ContentName(ContentKind.Text)] string text,
        Action? click,
        Tone tone = Tone.Plum
    )
        : base(text, click, tone, icon)
    {
        twin = () => new(icon, text, null, tone);
        this.High(48);
    }

    /// <summary>Looks the same, and does nothing.</summary>
    public HouseKey Twin() => twin();
}
