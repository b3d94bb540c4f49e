using Velmora.Tests.World;
using Velmora.UI;

namespace Velmora.Tests.Lessons;

public sealed class HeartLessonTests : IDisposable
{
    readonly TestCampaign game = new();

    static bool IsTold => ScreenNotifications.Instance.IsTelling;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Whoever_has_won_with_a_wound_hears_once_where_he_gets_well()
    {
        game.GoOnTo("forest-05");
        game.Save.KnowsTempleHearts = false;
        game.Save.KnowsMoles = true;
        game.Hero.MaxHP = 3;
        game.Hero.HP = 1;
        game.Wait(3);
        Assert.False(IsTold, "He is still fighting.");

        game.Places.EndStage(dontReceivePuzzleXp: true);
        game.WaitUntil(static () => IsTold);

        game.WaitUntil(static () => !IsTold);
        game.Wait(2);
        Assert.False(IsTold);
    }
}
