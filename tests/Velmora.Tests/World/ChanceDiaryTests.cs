using Velmora.Core;
using Velmora.Engine;
using Velmora.Tools.Chance;
using Velmora.World;

namespace Velmora.Tests.World;

/// <summary>
/// Plays games by chance, all over the world. Each must go as it is stored in the folder Diaries: every ten seconds the
/// place, the hero's hearts and coins, and a number for how all things have looked since the beginning.
/// </summary>
public sealed class ChanceDiaryTests
{
    const int Games = 64;
    const int SecondsALine = 10;

    [Fact]
    public void Games_by_chance_go_as_ever()
    {
        var games = new string[Games];
        Parallel.For(0, Games, i => games[i] = Play(seed: i + 1));
        StoredDiary.ShouldBe("chance", string.Concat(games));
    }

    static string Play(int seed)
    {
        var looks = new Looks();
        var lines = new List<string> { $"{seed}:" };
        var seconds = 0;
        new ChanceGame(seed, []) { Watched = Watch }.Play();
        return string.Concat(lines.Select(static line => $"{line}\n"));

        void Watch(Game game)
        {
            looks.LookAtWorld(game);
            if (++seconds % SecondsALine != 0)
                return;
            var (place, hearts) = (
                LocationManager.Instance.currentLocation?.Object.Name,
                GameManager.Instance.player.HP
            );
            lines.Add($"{seconds} {place}, {hearts} hearts, {SaveManager.Instance.Coins} coins, {looks.Sum}");
        }
    }
}
