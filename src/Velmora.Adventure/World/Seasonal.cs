namespace Velmora.World;

/// <summary>
/// Shows the things in a place in its season, as the ground already is. This component is added last, because some
/// things look around for their pictures first.
/// </summary>
sealed class Seasonal : Component
{
    readonly List<(Sprite Sprite, Picture? Picture, int Palette)> plain = [];

    protected override void Start() => PutOn();

    /// <summary>
    /// Changes the things when the hero comes back in another season: a room lies on his way more than once.
    /// </summary>
    public void Change()
    {
        foreach (var (sprite, picture, palette) in plain)
        {
            sprite.Picture = picture;
            sprite.Palette = palette;
        }
        PutOn();
    }

    void PutOn()
    {
        plain.Clear();
        plain.AddRange(Object.FindAllBelow<Sprite>().Select(sprite => (sprite, sprite.Picture, sprite.Palette)));
        new Season(Get<Location>()!.SeasonName, Game.Pictures).PutOnThings(Object);
        plain.RemoveAll(entry => (entry.Sprite.Picture, entry.Sprite.Palette) == (entry.Picture, entry.Palette));
    }
}
