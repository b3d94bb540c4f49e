namespace Velmora.Online;

/// <summary>Turns a save into the record that the server keeps, and back.</summary>
public static class SavesOnServer
{
    /// <summary>The sword from the lesson in the town, as saves write it.</summary>
    const string LessonsSword = "3,4";

    extension(SaveManager save)
    {
        /// <summary>Returns all that the server keeps of a player, as it is now.</summary>
        public UserData GetLocalSaveUserData()
        {
            var items = new UserData().Items();
            foreach (var value in SavedValue.All)
                if (value.Item is { } item)
                    items[item] = value.TextOf(save);
            var record = UserData.FromItems(items);
            record.userId = AccountManager.Instance.UserId;
            record.username = save.Username;
            // Coins and gems that still fly to the counters belong to the player already.
            record.coins = save.Wallet.Coins.Total;
            record.gems = save.Wallet.Gems.Total;
            return record;
        }

        /// <summary>
        /// Replaces the save by the server's record. If that is another player's, nothing of the old save stays, not
        /// even what only this device knew. The running game still has the old values: load the save afterwards, or
        /// begin a new running game.
        /// </summary>
        public void LoadGameFromServer(UserData userData, string state)
        {
            using var together = save.Together();
            var account = AccountManager.Instance;
            if (account.UserId != userData.userId)
            {
                save.ErasePlayer();
                Promises.Instance.Forget(static _ => true);
            }
            // Coins and gems that still flew to the counters belong to the old save.
            save.Wallet.Coins.Erase();
            save.Wallet.Gems.Erase();

            var items = userData.Items();
            foreach (var value in SavedValue.All)
                if (value.Item is { } item)
                    value.Take(save, items[item]);
            account.TakeOverAccount(userData);
            account.NoteServerSave(userData, state);
            save.LocalSaveAlreadyUsed = true;
            save.LastPlayDate = "";

            // The server's record doesn't tell when energy and tickets were last refilled.
            save.ServerTimeRefilledWorkshopTicket = "";
            save.ServerTimeRefilledEnergy = "";
            // Countdowns are worked out anew by this device's clock: its old moments would end them too early.
            foreach (var moment in SavedValue.All.Where(value => value.Name.StartsWith("LocalTime")))
                save.Game.Outside.Preferences.Delete(moment.Key);

            // A player who owns the sword has had the lesson in the town.
            save.StartedTownTutorialAndHaventCompleted = false;
            save.VisitedTown = save.Owns(LessonsSword);
        }
    }
}
