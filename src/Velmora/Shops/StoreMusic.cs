namespace Velmora.Shops;

/// <summary>A shop's own tune, for whoever has just come into its store.</summary>
static class StoreMusic
{
    const float CrossFadeSeconds = 0.15f;

    public static void Play([ContentName(ContentKind.Music)] string intro, [ContentName(ContentKind.Music)] string loop)
    {
        var music = Game.Current.Mixer.Music;
        music.CrossFadeSeconds = CrossFadeSeconds;
        music.Play(intro);
        music.Queue(loop);
    }
}
