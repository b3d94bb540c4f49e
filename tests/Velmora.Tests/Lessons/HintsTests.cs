using Velmora.Lessons;
using Velmora.Tests.World;
using Velmora.UI;

namespace Velmora.Tests.Lessons;

public sealed class HintsTests
{
    /// <summary>Players forgot rules that came three at a time in the middle of a fight.</summary>
    [Fact]
    public void Rules_come_one_by_one_and_never_in_a_fight()
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-05");
        var enemy = game.Stage.enemies[0];
        game.StandOn(enemy.currentPosIndex + Direction.Left);
        var (told, read) = (new List<string>(), new List<string>());
        foreach (var rule in (string[])["TapHint", "PushHint"])
            Hints.Instance.Teach(() => !told.Contains(rule), () => Tell(rule));
        game.Hero.InvincibleHolds.Take(game.Stage);
        game.Wait(3);
        Assert.Empty(told);

        game.Places.EndStage(dontReceivePuzzleXp: true);
        game.WaitUntil(() => told.Count == 2, atMost: 30);
        Assert.Equal(["", "TapHint"], read);

        void Tell(string rule)
        {
            // Notes which rule had been read by the time the next one came.
            read.Add(ScreenNotifications.Instance.IsTelling ? "too early" : told.LastOrDefault(""));
            told.Add(rule);
            ScreenNotifications.Instance.ShowDefaultNotification(rule);
        }
    }
}
