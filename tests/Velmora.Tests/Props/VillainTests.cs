using Velmora.Core;
using Velmora.Engine;
using Velmora.Props;
using Velmora.Tests.World;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.Props;

public sealed class VillainTests
{
    const string Vanishes = "misc_npc_mysteriousVillain_disappear";

    [Fact]
    public void Who_catches_the_villain_runs_on_hears_him_out_and_never_sees_him_there_again()
    {
        using var game = new TestCampaign(stage: "forest-03");
        var begin = game.Hero.currentPosIndex;
        game.Press(Direction.Right);
        game.WaitUntil(() => Voices.Instance.IsSpeaking, atMost: 2);
        game.Wait(3);
        game.Release(Direction.Right);
        Assert.NotEqual(begin, game.Hero.currentPosIndex);
        Assert.True(Voices.Instance.IsSpeaking);
        Assert.DoesNotContain(Vanishes, game.Sounds);

        game.WaitUntil(() => !Voices.Instance.IsSpeaking);
        game.WaitUntil(() => game.Sounds.Contains(Vanishes), atMost: 0.1);
        game.Stage.Restart();
        game.Wait(4);
        Assert.False(Voices.Instance.IsSpeaking);
        Assert.Single(game.Sounds, Vanishes);
    }

    [Fact]
    public void Wherever_he_stands_he_has_something_to_say_and_nobody_gets_to_him()
    {
        using var campaign = new TestCampaign();
        var stages = Campaign
            .Installed.Stages.SelectMany(world => world)
            .Select(stage => stage.Map)
            .Where(map => map.Things.Any(thing => thing.Template is "OD-VillainPassing" or "OD-VillainDreaming"))
            .ToList();
        Assert.NotEmpty(stages);
        var path = new List<Extensions.Vector2Int>();
        foreach (var map in stages)
        {
            var line = PassingVillain.LineOf(map);
            Assert.NotEqual(line, campaign.Game.Texts[line]);
            using var game = new TestCampaign(stage: map.Name);
            var villain = game.Stage.Object.FindBelow<PassingVillain>()!;
            game.Stage.Grid.FindPath(game.Hero.currentPosIndex, villain.currentPosIndex, path);
            Assert.Empty(path);
        }
    }

    /// <summary>The words disappear after a while, and don't come back when the hero strikes again.</summary>
    [Fact]
    public void Nobodys_words_hide_a_fight()
    {
        using var game = new TestGame(
            "[legend]\nL  B-StrawTarget\nr  E-RedSlime hp=9 path=L4\n[plan]\n########\n#.....r#\n#......#\n#L@....#\n########"
        );
        game.Wake();
        game.Hold(Key.Left, 0.05);
        game.Wait(0.3);
        Assert.True(Voices.Instance.IsSpeaking);
        game.Wait(3);
        Assert.False(Voices.Instance.IsSpeaking);
        game.Hold(Key.Left, 0.05);
        game.Wait(0.3);
        Assert.False(Voices.Instance.IsSpeaking);
    }
}
