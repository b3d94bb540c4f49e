using Velmora.Characters;

namespace Velmora.Online;

/// <summary>
/// Knows which hero each player plays, so that lists can show his face. The server is asked once for each stranger, and
/// for all strangers of a list together.
/// </summary>
public sealed class Faces : Manager<Faces>
{
    /// <summary>
    /// The heroes of strangers, by player number; 0 while the server is being asked, or if there is no such player.
    /// </summary>
    readonly Dictionary<int, int> heroesOfStrangers = [];

    readonly List<int> wanted = [];

    /// <summary>Raised when the server has told the heroes of some strangers.</summary>
    public event Action? Came;

    /// <summary>
    /// Returns the number of the player's hero; 0 until it is known. Then <see cref="Came"/> is raised.
    /// </summary>
    public int HeroOf(int playerId)
    {
        if (playerId == AccountManager.Instance.UserId)
            return PlayerAvatarManager.Instance.currentAvatar.id;
        if (Rival.All.FirstOrDefault(rival => rival.Number == playerId) is { } rival)
            return rival.Hero;
        if (SocialManager.Instance.Known(playerId) is { } known)
            return known.avatarId;
        if (heroesOfStrangers.TryAdd(playerId, 0))
        {
            wanted.Add(playerId);
            if (wanted.Count == 1)
                StartRoutine(Ask());
        }
        return heroesOfStrangers[playerId];
    }

    IEnumerator<Wait> Ask()
    {
        // By the next step the whole list has been filled.
        yield return Wait.NextStep;
        var asked = wanted.ToList();
        wanted.Clear();
        InternetChecker.Instance.CheckInternetAndExecuteOnServer(
            new GetUsersInfoById { userIds = string.Join(',', asked) },
            found =>
            {
                foreach (var player in found)
                    heroesOfStrangers[player.playerId] = player.avatarId;
                Came?.Invoke();
            },
            // Forgotten strangers are asked for again by the next list.
            onFailure: _ => asked.ForEach(number => heroesOfStrangers.Remove(number))
        );
    }
}
