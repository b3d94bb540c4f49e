using Velmora.Prizes;

namespace Velmora.Tests.Prizes;

/// <summary>
/// Gives each kind of prize three times. What the player has then must stay as it is stored in the folder Diaries.
/// </summary>
public sealed class PrizeDiaryTests
{
    /// <summary>Prizes that are no mere number.</summary>
    static readonly Dictionary<string, string> written = new()
    {
        ["decoration"] = "Decorative:3",
        ["hoard"] = "Bronze:5,Silver:2",
    };

    [Fact]
    public void Each_prize_counts_as_often_as_its_diary_says()
    {
        using var game = new NotedGame();
        foreach (var word in Prize.Words().Keys.Order(StringComparer.Ordinal))
            for (var times = 0; times < 3; times++)
            {
                var prize = Prize.Named(word, written.GetValueOrDefault(word, "2"));
                var isOwned = prize.IsOwned ? ", which he has" : "";
                game.Note($"{word} {prize.Amount} {prize.Name} {prize.News}{isOwned}", prize.Own);
            }
        StoredDiary.ShouldBe("prizes", game.ToString());
    }
}
