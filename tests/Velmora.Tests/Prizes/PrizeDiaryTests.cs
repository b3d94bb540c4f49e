using Velmora.Engine;
using Velmora.Prizes;
using Velmora.Start;
using Velmora.Tools.Strolls;

namespace Velmora.Tests.Prizes;

/// <summary>Gives each kind of prize three times. What the player has then must stay as it is stored in the folder Diaries.</summary>
public sealed class PrizeDiaryTests
{
    [Fact]
    public void Each_prize_counts_as_often_as_its_diary_says()
    {
        using var game = GameScene.Create(new Outside());
        var lines = new List<string>();
        foreach (var word in Prize.Words().Keys.Order(StringComparer.Ordinal))
            for (var times = 0; times < 3; times++)
            {
                var before = Diary.ReadSave();
                var prize = Prize.Named(word, "2");
                var isOwned = prize.IsOwned ? ", which he has" : "";
                prize.Own();
                var changes = Diary.ReadSave().Where(value => value.Value != before[value.Key]);
                lines.Add(
                    $"{word} {prize.Amount} {prize.Name} {prize.News}{isOwned}: "
                        + $"{string.Join(", ", changes.Select(value => $"{value.Key} {before[value.Key]} > {value.Value}"))}\n"
                );
            }
        StoredDiary.ShouldBe("prizes", string.Concat(lines));
    }
}
