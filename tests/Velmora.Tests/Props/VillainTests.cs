using Velmora.Props;
using Velmora.Tests.World;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.Props;

public sealed class VillainTests
{
    const string Vanishes = "misc_npc_mysteriousVillain_disappear";

    [Fact]
    public void Who_catches_the_villain_runs_on_while_he_speaks_and_never_sees_him_there_again()
    {
        using var game = new TestCampaign(stage: "forest-03");
        var begin = game.Hero.currentPosIndex;
        game.Press(Direction.Left);
        game.WaitUntil(() => IngameUI.Instance.IsSpeaking, atMost: 2);
        game.Release(Direction.Left);
        Assert.NotEqual(begin, game.Hero.currentPosIndex);

        game.WaitUntil(() => game.Sounds.Contains(Vanishes), atMost: 4);
        game.WaitUntil(() => !IngameUI.Instance.IsSpeaking);
        game.Stage.Restart();
        game.Wait(4);
        Assert.False(IngameUI.Instance.IsSpeaking);
        Assert.Single(game.Sounds, Vanishes);
    }

    [Fact]
    public void Wherever_he_stands_he_has_something_to_say()
    {
        using var game = new TestCampaign();
        var lines = Campaign
            .Installed.Stages.SelectMany(world => world)
            .Where(stage => stage.Map.Things.Any(thing => thing.Template == "OD-VillainPassing"))
            .Select(stage => PassingVillain.LineOf(stage.Map))
            .ToList();
        Assert.NotEmpty(lines);
        Assert.All(lines, line => Assert.NotEqual(line, game.Game.Texts[line]));
    }
}
