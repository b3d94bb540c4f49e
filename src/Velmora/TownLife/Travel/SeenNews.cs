namespace Velmora.TownLife;

/// <summary>Remembers which news the player has seen.</summary>
public static class SeenNews
{
    static string KeyOfNews => $"AlreadyShowNews{SaveManager.newsIndex}";

    extension(SaveManager)
    {
        /// <summary>The number of the present news screen.</summary>
        public static int newsIndex => 11;
    }

    extension(SaveManager save)
    {
        /// <summary>
        /// Whether the player has seen the latest news. A seasonal event has its own news every year.
        /// </summary>
        public bool AlreadyShowNews
        {
            get => save.Store.Flag(KeyOfNews) && (save.runningEvent == "" || save.Store.Flag(save.KeyOfEvent));
            set
            {
                using var together = save.Together();
                save.Store.Set(KeyOfNews, value);
                if (save.runningEvent != "")
                    save.Store.Set(save.KeyOfEvent, true);
            }
        }

        string KeyOfEvent => $"AlreadyShowNews{save.runningEvent}{SpecialEventsManager.Instance.Year}";
    }
}
