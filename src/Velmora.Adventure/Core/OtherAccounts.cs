using Velmora.Engine.Storage;

namespace Velmora.Core;

/// <summary>
/// Saved values of the player's accounts on other servers. They wait in one text of the save until the player returns
/// there.
/// </summary>
sealed class OtherAccounts(SaveManager save)
{
    Preferences Store => save.Game.Outside.Preferences;

    /// <summary>Sets the values of one server's account aside, and brings back those of another server's.</summary>
    public void Exchange(string lastServer, string nextServer)
    {
        var waiting = SavedList.Split(save.AccountsElsewhere, '\n').Select(Value.Read).OfType<Value>().ToList();
        foreach (var key in SavedValue.All.Where(value => value.IsPerServer).Select(value => value.Key))
        {
            if (Store.Has(key))
                waiting.Add(new(lastServer, key, Store.Text(key)));
            Store.Delete(key);
        }
        foreach (var value in waiting.Where(value => value.Server == nextServer))
            Store.Set(value.Key, value.Text);
        waiting.RemoveAll(value => value.Server == nextServer);
        save.AccountsElsewhere = string.Join('\n', waiting.Select(value => value.Line));
    }

    /// <summary>
    /// A value that waits, stored as a line of its own: server, key and text, with tabs between them.
    /// </summary>
    sealed record Value(string Server, string Key, string Text)
    {
        /// <summary>Stands for line breaks within a text, which would end the line.</summary>
        const char StoredBreak = '\r';

        public string Line => $"{Server}\t{Key}\t{Text.Replace('\n', StoredBreak)}";

        /// <summary>Reads a value; null if the line is damaged.</summary>
        public static Value? Read(string line) =>
            line.Split('\t', 3) is [var server, var key, var text]
                ? new(server, key, text.Replace(StoredBreak, '\n'))
                : null;
    }
}
