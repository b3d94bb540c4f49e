using Velmora.Characters;

namespace Velmora.Online;

/// <summary>
/// Knows by which hero somebody plays, so that lists show his face. Strangers are asked for once, all those of a list together.
/// </summary>
public sealed class Faces : Manager<Faces>
{
    /// <summary>0 for whoever is being asked for, or isn't there.</summary>
    readonly Dictionary<int, int> strangers = [];

    readonly List<int> wanted = [];

    /// <summary>Some strangers have a face now.</summary>
    public event Action? Came;

    /// <summary>The number of his hero; 0 until it is known. Then <see cref="Came"/> tells.</summary>
    public int HeroOf(int playerId)
    {
        if (playerId == AccountManager.Instance.UserId)
            return PlayerAvatarManager.Instance.currentAvatar.id;
        if (Rival.All.FirstOrDefault(rival => rival.Number == playerId) is { } rival)
            return rival.Hero;
        if (SocialManager.Instance.Known(playerId) is { } known)
            return known.avatarId;
        if (strangers.TryAdd(playerId, 0))
        {
            wanted.Add(playerId);
            if (wanted.Count == 1)
                StartRoutine(Ask());
        }
        return strangers[playerId];
    }

    IEnumerator<Wait> Ask()
    {
        // Until the whole list stands.
        yield return Wait.NextStep;
        var asked = wanted.ToList();
        wanted.Clear();
        InternetChecker.Instance.CheckInternetAndExecuteOnServer(
            new GetUsersInfoById { userIds = string.Join(',', asked) },
            found =>
            {
                foreach (var player in found)
                    strangers[player.playerId] = player.avatarId;
                Came?.Invoke();
            },
            // The next list asks again.
            onFailure: _ => asked.ForEach(number => strangers.Remove(number))
        );
    }
}
