using Velmora.Engine;
using Velmora.Engine.Sprites;
using Velmora.TownLife;

namespace Velmora.Tests.TownLife;

public class StreetLifeTests
{
    /// <summary>Slimes make way at once, and strollers only ever occupy a single cell.</summary>
    [Fact]
    public void Nobody_in_the_streets_stands_in_the_way_for_long()
    {
        using var game = new TestGame(
            """
            [legend]
            g  AP-Slime
            p  B-Passerby path=R4

            [plan]
            #######
            #@g...#
            #.....#
            #p....#
            #######
            """
        );
        var slime = game.Stage.Object.FindBelow<TameSlime>()!;
        var passerby = game.Stage.Object.FindBelow<Passerby>()!;
        var visited = new HashSet<Vector2Int>();

        game.Hold(Key.Right, 0.1);
        game.Wait(0.3);
        Assert.NotEqual(game.Hero.currentPosIndex, slime.currentPosIndex);

        for (var seconds = 0; seconds < 12; seconds++)
        {
            game.Wait(1);
            visited.Add(passerby.currentPosIndex);
            Assert.Single(
                Enumerable.Range(1, 5),
                x =>
                    game.Stage.Grid.GetAboveFloorTransform(new Vector2Int(x, passerby.currentPosIndex.y))
                    == passerby.Object
            );
        }
        Assert.InRange(visited.Count, 3, 5);
    }

    [Fact]
    public void The_dancers_mat_shows_his_step_and_rests_when_he_has_gone()
    {
        using var game = new TestGame("[legend]\nd  OD-DanceFloor\n[plan]\n#######\n#@.d..#\n#######");
        var mat = game.Stage.Object.FindBelow<DanceFloor>()!.Object.Child("Picture")!.Get<Sprite>()!;
        var shown = new List<string>();
        for (var step = 0; step < 4; step++)
        {
            game.Hold(Key.Right, 0.05);
            game.Wait(0.5);
            shown.Add(mat.Picture!.Name);
        }
        Assert.Equal(["dance_floor/left", "dance_floor/down", "dance_floor/right", "dance_floor/rest"], shown);
    }

    [Fact]
    public void A_slime_stays_near_its_home()
    {
        using var game = new TestGame(
            """
            [legend]
            g  AP-Slime

            [plan]
            ###########
            #.........#
            #....g....#
            #........@#
            ###########
            """
        );
        var slime = game.Stage.Object.FindBelow<TameSlime>()!;
        for (var seconds = 0; seconds < 200; seconds++)
        {
            game.Wait(1);
            Assert.InRange(slime.currentPosIndex.x, 3, 7);
        }
    }

    [Theory]
    [InlineData("#@...p.#", "L4")]
    [InlineData("#@p....#", "R4")]
    public void In_a_narrow_gate_two_pass_each_other(string gate, string path)
    {
        using var game = new TestGame($"[legend]\np  B-Passerby path={path}\n[plan]\n########\n{gate}\n########");
        var passerby = game.Stage.Object.FindBelow<Passerby>()!;
        var start = passerby.currentPosIndex;
        game.WaitUntil(() => passerby.currentPosIndex != start);
        game.Hold(Key.Right, 5);
        Assert.Equal(6, game.Hero.currentPosIndex.x);
        Assert.True(passerby.currentPosIndex.x < 6);
        Assert.Equal(passerby.Object, game.Stage.Grid.GetAboveFloorTransform(passerby.currentPosIndex));
    }

    /// <summary>
    /// A passer-by in a gate lets the hero through, even if the player has only tapped something behind the gate.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_keeps_a_gate_shut(bool byTap)
    {
        using var game = new TestGame("[legend]\np  B-Passerby\n[plan]\n#######\n#..#..#\n#.@p..#\n#..#..#\n#######");
        game.Wait(1);
        if (byTap)
            game.Tap(new(5, 2));
        else
            game.Press(Key.Right);
        game.Wait(2.5);
        Assert.Equal(5, game.Hero.currentPosIndex.x);
    }

    /// <summary>The passer-by says a friendly word, lets the hero pass, and goes back to his place.</summary>
    [Fact]
    public void Whoever_insists_passes()
    {
        using var game = new TestGame("[legend]\np  B-Passerby\n[plan]\n########\n#.@p...#\n########");
        var passerby = game.Stage.Object.FindBelow<Passerby>()!;
        var place = passerby.currentPosIndex;
        // Then the hero comes back the same way.
        foreach (var way in (Key[])[Key.Right, Key.Left])
        {
            for (var presses = 0; presses < 3; presses++)
            {
                game.Hold(way, 0.1);
                game.Wait(0.4);
            }
            Assert.Equal(way == Key.Right, game.Hero.currentPosIndex.x > place.x);
            game.Wait(4);
            Assert.Equal(place, passerby.currentPosIndex);
        }
    }
}
