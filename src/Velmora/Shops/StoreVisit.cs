using Velmora.UI;

namespace Velmora.Shops;

/// <summary>What all stores of the town share: a tune of their own, and a line in the statistics.</summary>
static class StoreVisit
{
    const float CrossFadeSeconds = 0.15f;

    /// <summary>For whoever has just come into the store.</summary>
    public static void PlayMusic(
        [ContentName(ContentKind.Music)] string intro,
        [ContentName(ContentKind.Music)] string loop
    )
    {
        var music = Game.Current.Mixer.Music;
        music.CrossFadeSeconds = CrossFadeSeconds;
        music.Play(intro);
        music.Queue(loop);
    }

    /// <summary>1 for who looks at its goods from afar.</summary>
    public static int FromInventory =>
        ScreenManager.Instance.OpenScreens.Any(screen => screen is not ScreenIngame) ? 1 : 0;
}
