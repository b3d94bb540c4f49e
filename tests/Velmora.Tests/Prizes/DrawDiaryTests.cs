using System.Text;
using Velmora.Dungeon;
using Velmora.Engine;
using Velmora.Minigames;
using Velmora.Online;
using Velmora.World;

namespace Velmora.Tests.Prizes;

/// <summary>
/// Draws all that chance decides, many times. What it brings must stay as it is stored in the folder Diaries.
/// </summary>
public sealed class DrawDiaryTests
{
    const int Draws = 200;
    const int Chests = 4;
    const int Depths = 4;
    const int Hands = 10;

    [Fact]
    public void Chance_brings_what_its_diary_says()
    {
        using var game = new NotedGame();
        var told = new StringBuilder();
        for (var number = 0; number < Chests; number++)
        {
            var draw = new ChestDraw(new GameRandom(1), DungeonContent.All, static _ => false);
            Tally(
                $"Chest {number + 1}",
                Enumerable
                    .Range(0, Draws)
                    .Select(_ => draw.Draw(number).Chest)
                    .Select(static chest => $"{chest.chestMaterial} {chest.chestType}")
            );
        }
        for (var depth = 0; depth < Depths; depth++)
        {
            var chance = new GameRandom(1);
            var run = new Descent(depth, new RoomPools(LocationManager.Instance.Campaign.Find, chance), chance);
            run.GetFirstStage();
            Tell(
                $"Run {depth + 1}",
                Enumerable
                    .Range(1, Descent.NumberOfStages - 1)
                    .Select(_ =>
                        $"{run.GetCurrentStage(Direction.Left).Name.Split('-')[1]}:{run.qtyStagesCompletedCurrentRun}/{run.ProgressBetweenChestRooms}"
                    )
            );
        }
        var rounds = new GameRandom(1);
        for (var duel = 1; duel <= Hands; duel++)
            Tell($"Duel {duel}", [RoundInfo.Draw(rounds)]);
        for (var hand = 1; hand <= Hands; hand++)
        {
            var duel = new DuelRecord();
            RivalHand.Play(duel, hand, seed: 1);
            RivalHand.Play(duel, Hands - hand + 1, seed: 2);
            var match = new MatchInfo(duel, 1);
            Tell($"Rival {hand}", [duel.ownerMoves, duel.otherMoves, $"{DuelJudge.Score(match)}"]);
        }
        var tie = new DuelRecord { ownerId = 1, otherId = 2 };
        RivalHand.Play(tie, hand: 1, seed: 1);
        tie.otherMoves = tie.ownerMoves;
        tie.result = (int)DuelJudge.Winner(tie);
        Tell(
            "Both at once, for the first and the second",
            [$"{DuelJudge.Winner(tie)}", $"{DuelJudge.Score(new(tie, 1))}", $"{DuelJudge.Score(new(tie, 2))}"]
        );
        StoredDiary.ShouldBe("draws", told.ToString());

        void Tell(string what, IEnumerable<string> drawn) =>
            told.Append(what).Append(": ").AppendJoin(", ", drawn).Append('\n');

        void Tally(string what, IEnumerable<string> drawn) =>
            Tell(
                what,
                drawn
                    .CountBy(static one => one)
                    .OrderByDescending(static one => one.Value)
                    .ThenBy(static one => one.Key, StringComparer.Ordinal)
                    .Select(static one => $"{one.Value} {one.Key}")
            );
    }
}
