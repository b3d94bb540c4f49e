using Velmora.Tests.World;
using Velmora.UI;

namespace Velmora.Tests.Lessons;

public sealed class HeartLessonTests : IDisposable
{
    readonly TestCampaign game = new();

    static bool IsTold => ScreenNotifications.Instance.IsTelling;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Whoever_is_down_to_his_last_heart_hears_once_where_he_gets_well_as_soon_as_he_can_read()
    {
        game.GoOnTo("forest-05");
        game.Save.KnowsTempleHearts = false;
        game.Save.KnowsMoles = true;
        game.Hero.MaxHP = 3;
        game.Hero.HP = 2;
        game.Wait(2);
        Assert.False(IsTold, "He has hearts left.");

        game.Hero.HP = 1;
        game.WaitUntil(static () => IsTold);
        Assert.False(game.Stage.completed);

        game.WaitUntil(static () => !IsTold);
        game.Wait(2);
        Assert.False(IsTold);
    }
}
