namespace Velmora.Online;

/// <summary>A save, as the server has a copy of it.</summary>
public static class SavesOnServer
{
    extension(SaveManager save)
    {
        /// <summary>All that the server keeps of a player, as it is now.</summary>
        public UserData GetLocalSaveUserData()
        {
            var items = new UserData().Items();
            foreach (var value in SavedValue.All)
                if (value.Item is { } item)
                    items[item] = value.TextOf(save);
            var record = UserData.FromItems(items);
            (record.userId, record.username) = (AccountManager.Instance.UserId, save.Username);
            // What still flies to the counters is his on any computer.
            (record.coins, record.gems) = (save.Wallet.Coins.Total, save.Wallet.Gems.Total);
            return record;
        }

        /// <summary>
        /// He goes on with what the server has of him. Another player takes nothing of the last one along, not even what only
        /// this device knew. Whoever runs still has the old save in mind: load it, or begin a new running game.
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
            // What flew to the counters belongs to the old save.
            save.Wallet.Coins.Erase();
            save.Wallet.Gems.Erase();

            var items = userData.Items();
            foreach (var value in SavedValue.All)
                if (value.Item is { } item)
                    value.Take(save, items[item]);
            account.Become(userData);
            account.Know(userData, state);
            save.LocalSaveAlreadyUsed = true;
            save.LastPlayDate = "";

            // Nobody else knows when these last came back.
            save.ServerTimeRefilledEnergy = save.ServerTimeRefilledWorkshopTicket = "";
            // What happened elsewhere is worked out anew by this device's clock: the old moments would end it too early.
            foreach (var moment in SavedValue.All.Where(value => value.Name.StartsWith("LocalTime")))
                save.Game.Outside.Preferences.Delete(moment.Key);

            // Whoever has the sword has had the lesson in the town.
            save.StartedTownTutorialAndHaventCompleted = false;
            save.VisitedTown = save.Owns("3,4");
        }
    }
}
