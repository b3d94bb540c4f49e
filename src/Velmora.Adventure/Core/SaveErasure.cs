namespace Velmora.Core;

/// <summary>Erases the progress for a new beginning, or everything that belongs to the player.</summary>
public static class SaveErasure
{
    /// <summary>
    /// The beginnings of keys that go on with a world, a stage or a depth. As <see cref="SavedValue.All"/> can't list
    /// such keys, they are erased by their beginnings. Like personal values they outlast a new beginning.
    /// </summary>
    static readonly string[] keysOfPlaces = [.. Deaths.Keys, SaveManager.DepthAnimatedKey];

    extension(SaveManager save)
    {
        /// <summary>
        /// Erases the progress. The running game still remembers the old values, so it must be started anew afterwards.
        /// </summary>
        public void EraseSave() => save.Erase(static value => value.IsProgress);

        /// <summary>
        /// Erases everything but the device's own settings, for another player. The running game must be started anew
        /// afterwards.
        /// </summary>
        public void ErasePlayer()
        {
            using var together = save.Together();
            save.Erase(static value => value.IsProgress || value.IsPersonal);
            foreach (var key in save.Store.Keys.Where(IsOfPlacePlayed).ToList())
                save.Store.Delete(key);
        }

        void Erase(Func<SavedValue, bool> which)
        {
            using var together = save.Together();
            foreach (var value in SavedValue.All.Where(which))
                save.Store.Delete(value.Key);
            save.Wallet.Coins.Erase();
            save.Wallet.Gems.Erase();
        }
    }

    static bool IsOfPlacePlayed(string key) =>
        Array.Exists(keysOfPlaces, beginning => key.StartsWith(beginning, StringComparison.Ordinal));
}
