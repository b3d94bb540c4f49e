namespace Velmora.Online;

/// <summary>The player's name: the one that came with his number, until he chooses another one.</summary>
public static class AccountName
{
    static AccountManager Account => AccountManager.Instance;
    static Promises Promises => Promises.Instance;

    /// <summary>The name that the player has chosen; "" if he still has the one that came with his number.</summary>
    public static string Chosen => Account.Username == Given(Account.UserId) ? "" : Account.Username;

    /// <summary>Returns the name that comes with a number.</summary>
    public static string Given(int number) => $"Player{number}";

    /// <summary>
    /// Renames the player and waits for the server. An earlier name without an answer is sent first, so the last one
    /// counts everywhere. <see cref="AccountManager.Username"/> tells whether it went well.
    /// </summary>
    public static IEnumerator<Wait> Change(string name)
    {
        if (Promises.Find(IsChange) is { } earlier)
            yield return Wait.Until(Promises.Keep(earlier, showPopup: true));
        if (Account.Username != name && Promises.Find(IsChange) is null)
            yield return Wait.Until(
                Promises.Keep(Promises.Make(new CreateUsername { username = name }), showPopup: true)
            );
    }

    static bool IsChange(Request request) => request is CreateUsername;
}
