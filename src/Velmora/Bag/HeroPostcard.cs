using Velmora.Online;
using Velmora.Services;

namespace Velmora.Bag;

/// <summary>The postcard of the player's own hero.</summary>
public static class HeroPostcard
{
    extension(Sharer sharer)
    {
        /// <summary>Shares the hero as he is dressed, on his animal.</summary>
        public void ShareAvatar() => sharer.ShareWithNumber(Sharer.ShareType.Avatar, Postcard.OfHero);
    }
}
