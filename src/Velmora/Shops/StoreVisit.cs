using Velmora.UI;

namespace Velmora.Shops;

/// <summary>What all stores of the town share: music of their own, and an entry in the statistics.</summary>
static class StoreVisit
{
    const float CrossFadeSeconds = 0.15f;

    /// <summary>Plays a store's music for a player who has just come in.</summary>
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

    /// <summary>1 if the player looks at the goods from another screen, 0 if he is in the store.</summary>
    public static int FromInventory =>
        ScreenManager.Instance.OpenScreens.Any(screen => screen is not ScreenIngame) ? 1 : 0;
}
