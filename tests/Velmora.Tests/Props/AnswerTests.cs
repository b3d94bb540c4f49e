using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Sprites;
using Velmora.Engine.Storage;
using Velmora.Props;
using Velmora.Tests.World;
using Velmora.UI;
using Velmora.World;
using Velmora.World.Landscapes;

namespace Velmora.Tests.Props;

/// <summary>Tests things that can't be moved, but react when the hero runs into them.</summary>
public class AnswerTests
{
    /// <summary>A tree that is still swaying doesn't react. One blow takes a quarter of a second.</summary>
    [Fact]
    public void A_tree_answers_one_blow_after_the_other()
    {
        using var game = new TestGame("#####\n#@T.#\n#####");
        var rustles = 0;
        game.Hero.Game.Mixer.Asked += name => rustles += name == "misc_forest_tree_hit" ? 1 : 0;
        var tree = game.Stage.Object.FindBelow<AnimatedBlock>()!;
        foreach (var wait in (double[])[0.1, 0.2, 0])
        {
            tree.Hit(Vector2.UnitX, isPlayer: true);
            game.Wait(wait);
        }
        Assert.Equal(2, rustles);
    }

    /// <summary>The next key may go down before the last one is up.</summary>
    [Theory]
    [InlineData("TC-TreasureChestBasic", "misc_treasureChest_open", 0.05)]
    [InlineData("TC-TreasureChestBasic", "misc_treasureChest_open", -0.02)]
    [InlineData("SP1-Stone", "misc_puzzleStone_move", -0.02)]
    [InlineData("AB-ForestTree", "misc_forest_tree_hit", -0.02)]
    public void What_is_asked_early_in_a_step_answers_at_its_end(string thing, string sound, double gap)
    {
        using var game = new TestGame($"[legend]\nc {thing}\n[plan]\n####\n#..#\n##c#\n#@.#\n####");
        var heard = new List<string>();
        game.Hero.Game.Mixer.Asked += heard.Add;
        game.Press(Key.Right);
        game.Wait(0.03);
        if (gap > 0)
            game.Release(Key.Right);
        game.Wait(Math.Abs(gap));
        game.Press(Key.Up);
        game.Wait(0.01);
        game.Release(Key.Right);
        game.Release(Key.Up);
        game.Wait(1);
        Assert.Contains(sound, heard);
    }

    /// <summary>The player turns to the owl while the hero still bumps into the wall behind him.</summary>
    [Fact]
    public void A_key_that_went_down_during_a_bump_is_answered_after_it()
    {
        using var game = new TestGame(
            """
            [legend]
            K  IP-OwlStatue size=2x2
            [plan]
            ########
            #K&....#
            #&&@#ox#
            ########
            """
        );
        game.Hold(Key.Right, 0.05);
        game.Hold(Key.Left, 0.5);
        game.Wait(0.5);
        Assert.True(Voices.Instance.IsSpeaking);
    }

    /// <summary>A barrel wobbles, a sign speaks, and a rock does nothing.</summary>
    [Theory]
    [InlineData('B', true, false)]
    [InlineData('>', true, true)]
    [InlineData('R', false, false)]
    public void What_isnt_a_wall_answers(char thing, bool wobbles, bool speaks)
    {
        using var game = new TestGame($"#####\n#@{thing}.#\n#####");
        var knocks = 0;
        game.Hero.Game.Mixer.Asked += name => knocks += name == "misc_wood_knock" ? 1 : 0;
        game.Hold(Key.Right, 0.3);
        Assert.Equal(wobbles, knocks == 1);
        Assert.Equal(speaks, game.Hero.Game.Root.Child("Spoken Text")!.IsActive);
    }

    [Theory]
    [InlineData("B-Drum", "misc_play_drumKit")]
    [InlineData("B-Ball", "misc_ball_hit")]
    public void Toys_play_with_whoever_runs_into_them(string toy, string sound)
    {
        using var game = new TestGame($"[legend]\nT  {toy}\n[plan]\n#####\n#@T.#\n#####");
        var heard = new List<string>();
        game.Hero.Game.Mixer.Asked += heard.Add;
        game.Hold(Key.Right, 0.3);
        Assert.Contains(sound, heard);
    }

    /// <summary>
    /// A thing that doesn't react makes players look for its use in vain. Only rocks, stumps and toadstools may do
    /// nothing.
    /// </summary>
    [Fact]
    public void Whatever_stands_in_a_stage_moves_or_speaks_when_he_runs_into_it()
    {
        var known = new HashSet<string> { "B-Rock", "B-Stump", "B-Toadstools" };
        foreach (var template in Campaign.Installed.Stages.Concat(Campaign.Installed.HardStages).SelectMany(all => all))
        {
            using var game = new TestCampaign(stage: template.Name);
            game.WaitUntil(() => InputManager.Instance.detectionEnabled);
            foreach (var enemy in game.Stage.enemies)
                enemy.Object.Destroy();
            game.Stage.enemies.Clear();
            foreach (var thing in game.Stage.Object.FindAllBelow<GridThing>())
            {
                var kind = thing.Object.Name[..Math.Max(0, thing.Object.Name.LastIndexOf('-'))];
                if (thing is not (Block or TouchedProp and not PuzzleStone) || known.Contains(kind))
                    continue;
                var (beside, way) = FreeSide(game.Stage.Grid, thing);
                if (way == Direction.None)
                    continue;
                known.Add(kind);
                game.StandOn(beside);
                game.Wait(0.7);
                var before = Look(thing);
                game.Press(way);
                game.Wait(0.15);
                game.Release(way);
                Assert.True(
                    Voices.Instance.IsSpeaking || Look(thing) != before,
                    $"{kind} in {template.Name} is silent."
                );
            }
        }

        static (Vector2Int Cell, Direction Way) FreeSide(TileGrid grid, GridThing thing) =>
            TileGrid
                .Square(thing.currentPosIndex, distance: 4)
                .Where(grid.TileIsTotallyEmpty)
                .SelectMany(static cell => Direction.Sides.Select(way => (cell, way)))
                .FirstOrDefault(
                    side => grid.GetAboveFloorTransform(side.cell + side.way) == thing.Object,
                    (default, Direction.None)
                );

        static string Look(GridThing thing) =>
            string.Join(
                ' ',
                thing
                    .Object.FindAllBelow<Sprite>()
                    .Select(it =>
                        (it.Object.LocalPosition, it.Object.LocalScale, it.Object.LocalRotation, it.Picture?.Pivot)
                    )
            );
    }

    [Fact]
    public void A_sign_has_another_line_for_whoever_asks_again()
    {
        using var game = new TestGame("#####\n#@>.#\n#####");
        var words = game.Hero.Game.Root.Child("Spoken Text")!.Get<WorldText>()!;
        var widths = new HashSet<float>();
        for (var touch = 0; touch < 4; touch++)
        {
            game.Hold(Key.Right, 0.05);
            game.Wait(1);
            widths.Add(words.Size.X);
        }
        Assert.Equal(4, widths.Count);
    }

    /// <summary>The sign's words appear above the hero, and don't cover the fight.</summary>
    [Theory]
    [InlineData("#@>..#", "#..b.#", Key.Right)]
    [InlineData("#..>@#", "#..b.#", Key.Left)]
    [InlineData("#.@..#", "#b>..#", Key.Down)]
    [InlineData("#b>..#", "#.@..#", Key.Up)]
    public void A_sign_speaks_beside_a_slime(string upper, string lower, Key key)
    {
        using var game = new TestGame(
            $"[legend]\nb  E-BlueSlime path=N\n[plan]\n######\n#....#\n{upper}\n{lower}\n#....#\n######"
        );
        Game.Current.Outside.Screen.Resize(1280, 720);
        game.Wake();
        game.Hold(key, 0.2);
        game.Wait(1);
        Assert.True(Voices.Instance.IsSpeaking);
    }

    /// <summary>The sleeper must also answer when the room has been dressed for another season.</summary>
    [Fact]
    public void Who_sleeps_on_a_temples_wall_answers_a_tap()
    {
        var stored = new Preferences();
        stored.Set("CurrentStage", 5);
        stored.Set("VisitedTown", 1);
        using var game = new TestCampaign(stored);
        game.Game.Outside.Screen.Resize(1280, 720);
        game.WaitUntil(() => game.Room is not null && InputManager.Instance.detectionEnabled);
        game.Room!.Object.FindBelow<Landscape>()!.Object.Destroy();
        Landscape.Lay(game.Room.Object, game.Room.map, season: "autumn");
        game.Wait(2);
        var sleeper = game.Room.Object.FindAllBelow<Lodger>().Single(lodger => lodger.IsAsleep);
        game.Game.Tap(sleeper.Object.Position + new Vector2(0, 0.3f));
        game.WaitUntil(() => Voices.Instance.IsSpeaking);
        Assert.False(game.Places.Grid.AboveFloorIsEmpty(sleeper.currentPosIndex));
    }

    [Theory]
    [InlineData("IP-OwlStatue", true)]
    [InlineData("IP-ShipsWheel", false)]
    public void Owl_and_wheel_speak_once_the_puzzle_is_solved(string totem, bool sleeps)
    {
        using var game = new TestGame(
            $"""
            [legend]
            K  {totem} size=2x2
            [plan]
            #######
            #K&...#
            #&&@ox#
            #######
            """
        );
        game.Hold(Key.Left, 0.05);
        game.Wait(1);
        Assert.Equal(
            (false, sleeps),
            (ScreenManager.Instance.IsScreenOpen<ScreenDialogue>(), Voices.Instance.IsSpeaking)
        );

        game.Hold(Key.Right, 0.05);
        game.Wait(1);
        var hasNews = game.Stage.Object.FindBelow<Totem>()!.Object.Child("Balloon")!;
        Assert.True(hasNews.IsActive);
        game.Hold(Key.Left, 0.05);
        game.Wait(1);
        var opened = 0;
        Game.Current.Mixer.Asked += name => opened += name == "ui_dialogue_open" ? 1 : 0;
        for (var bump = 0; bump < 2; bump++)
        {
            game.Hold(Key.Left, 0.05);
            game.Wait(0.12);
        }
        game.Wait(1);
        Assert.True(ScreenManager.Instance.IsScreenOpen<ScreenDialogue>());
        Assert.Equal((1, false), (opened, hasNews.IsActive));
    }

    [Fact]
    public void The_owl_wakes_for_a_player_who_skips_the_puzzle_too()
    {
        using var game = new TestGame("[legend]\nK  IP-OwlStatue\n[plan]\n######\n#.o.x#\n#K.@.#\n######");
        LocationManager.Instance.SkipStage(dontReceivePuzzleXp: false);
        game.Wait(4);
        Assert.True(game.Stage.Object.FindBelow<Totem>()!.activated);
    }

    [Fact]
    public void Whoever_has_heard_the_owl_isnt_called_back_to_it()
    {
        using var game = new TestGame("[legend]\nK  IP-OwlStatue size=2x2\n[plan]\n######\n#K&..#\n#&&@.#\n######");
        var owl = game.Stage.Object.FindBelow<Totem>()!;
        owl.OnCompleteStage();
        game.Hold(Key.Left, 0.05);
        game.WaitUntil(() => ScreenManager.Instance.IsScreenOpen<ScreenDialogue>());
        ScreenManager.Instance.Hide(ScreenDialogue.Instance);
        game.Wait(3);
        Assert.False(owl.Object.Child("Balloon")!.IsActive);
    }

    /// <summary>Another message may take the place of the barrier's.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_barrier_lets_nobody_steer_until_its_message_is_read(bool isInterrupted)
    {
        using var game = new TestGame("[legend]\nb  IP-Barrier\n[plan]\n#####\n#.@b#\n#####");
        game.Hold(Key.Right, 0.3);
        Assert.False(InputManager.Instance.detectionEnabled);
        Assert.True(ScreenPopup.Instance.isOpen);
        game.Wait(1);
        if (isInterrupted)
            ScreenPopup.Instance.ShowPopupOk("Message", "CoinsAdded", null, 5);
        Assert.False(InputManager.Instance.detectionEnabled);
        ScreenPopup.Instance.ButtonOk();
        game.Wait(0.02);
        Assert.True(InputManager.Instance.detectionEnabled);
    }
}
