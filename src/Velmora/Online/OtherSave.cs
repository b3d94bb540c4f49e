namespace Velmora.Online;

/// <summary>
/// The server's record of the player, when it differs from what this computer has sent last. Mostly an answer got lost;
/// but he may also have played on another computer.
/// </summary>
static class OtherSave
{
    /// <summary>The server's answer to a save that builds on another state than its own.</summary>
    const int OtherStateStatus = 412;

    /// <summary>Begins the text of that answer. The server's record of the player follows.</summary>
    const string OtherStateMark = "2@";

    /// <summary>
    /// If the server's record is newer than the last answered save by more than this, another computer has made it.
    /// </summary>
    static readonly TimeSpan anotherComputer = TimeSpan.FromSeconds(50);

    /// <summary>
    /// Returns the server's record from the answer to a save that builds on another state; null for any other answer.
    /// </summary>
    public static string? RecordIn<T>(Sent<T> refused) =>
        refused.Status == OtherStateStatus && refused.Text.StartsWith(OtherStateMark, StringComparison.Ordinal)
            ? refused.Text[OtherStateMark.Length..]
            : null;

    /// <summary>Tells whether another computer has made the server's record, after the last save of this one.</summary>
    public static bool IsFromAnotherComputer(UserData onServer) =>
        onServer.lastSaveDate.ToDate() - SaveManager.Instance.LastSaveDate.ToDate() > anotherComputer;
}
