using Velmora.Online;
using Velmora.Workshop;

namespace Velmora.Data.Tests.Workshop;

public sealed class PublicationTests
{
    /// <summary>
    /// A stage needs the world in which it takes place, even if all its pieces come from earlier worlds.
    /// </summary>
    [Theory]
    [InlineData("1", "_4,1,3,0,", 0)]
    [InlineData("2", "_4,1,3,0,", 0)]
    [InlineData("3", "_4,1,3,0,", 1)]
    [InlineData("4", "_4,1,3,0,/_0,11,3,0,", 2)]
    [InlineData("2", "_4,1,3,0,/_0,16,3,0,", 1)]
    [InlineData("3", "_4,1,3,0,/_0,23,3,0,", 2)]
    public void A_stage_is_for_whoever_knows_its_place_and_all_its_pieces(string place, string cells, int level)
    {
        var text = $"{place}|5,5|{cells}{new string('/', 24 - cells.Count(sign => sign == '/'))}";
        Assert.Equal(level, Publication.ContentLevelOf(StageText.Read(text)!));
    }

    /// <summary>
    /// Stages of the player himself, of his friends, and those that he has searched for bring no coins.
    /// </summary>
    [Fact]
    public void Whoever_pays_a_ticket_wins_coins_and_nobody_else()
    {
        foreach (var type in Enum.GetValues<WorkshopStageData.StageType>())
        {
            var stage = new WorkshopStageData { stageType = type };
            Assert.Equal(stage.SpendsTicket, stage.StageReward > 0);
        }
    }
}
