using Velmora.Engine;
using Velmora.Workshop;
using Velmora.World;

namespace Velmora.Tests.Workshop;

public sealed class WorkshopStageTests
{
    /// <summary>In the second stage a stone already lies on a pressure floor at the beginning.</summary>
    [Theory]
    [InlineData("_4,1,3,0,/_0,11,3,0,")]
    [InlineData("_4,1,3,0,/_1,51,3,0,/_1,52,3,0,//_1,52,3,0,#1,51,3,0,")]
    public void The_last_enemy_or_the_last_push_wins_it(string cells)
    {
        var text = $"2|5,5|{cells}{new string('/', 24 - cells.Count(sign => sign == '/'))}";
        using var game = new TestGame(StageText.Read(text)!.ToString(), new WorkshopStage());
        var won = new List<Stage>();
        LocationManager.Instance.Won += won.Add;
        game.Stage.SpawnEnemies();
        game.Wait(2);
        Assert.Empty(won);

        game.Hold(Key.Right, seconds: 0.05);
        game.Wait(2);
        Assert.Equal([game.Stage], won);
    }
}
