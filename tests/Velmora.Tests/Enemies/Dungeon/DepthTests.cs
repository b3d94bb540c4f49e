using Velmora.Dungeon;
using Velmora.Engine;
using Velmora.Engine.Drawing;

namespace Velmora.Tests.Enemies.Dungeon;

/// <summary>Enemies in the dungeon keep to their times, and are faster at each depth.</summary>
public sealed class DepthTests
{
    /// <summary>The hero stands still. The enemy walks its path, then hunts him.</summary>
    [Theory]
    [InlineData("E-SkeletonHead", 0, 0.9, 0.6)]
    [InlineData("E-SkeletonHead", 3, 0.64, 0.34)]
    [InlineData("E-Bat", 2, 0.68, 0.48)]
    public void Hunters_hop_by_the_depth(string kind, int depth, double walk, double hunt)
    {
        using var game = Enter(depth, kind, "path=R15", "#h...............@#");
        var hunter = game.Wake();
        Assert.Equal(walk, SecondsOfStep(), 0.02);
        game.WaitUntil(() => hunter.currentPosIndex.x >= 14);
        Assert.Equal(hunt, SecondsOfStep(), 0.02);

        double SecondsOfStep()
        {
            Move();
            var moved = Game.Current.Time.Game.Now;
            Move();
            return Game.Current.Time.Game.Now - moved;
        }

        void Move()
        {
            var x = hunter.currentPosIndex.x;
            game.WaitUntil(() => hunter.currentPosIndex.x != x);
        }
    }

    /// <summary>A shooter sees the hero in its row or column within four cells, even through obstacles.</summary>
    [Theory]
    [InlineData("E-SkeletonShooter", "skeletonShooter", 0.9, 1.35)]
    [InlineData("E-Moth", "moth", 0.7, 1.95)]
    public void Shooters_answer_who_steps_into_their_line(string kind, string voice, double first, double again)
    {
        using var game = Enter(depth: 0, kind, "", "#h.#...@.#");
        game.Wake();
        var shots = new List<double>();
        Game.Current.Mixer.Asked += sound =>
        {
            if (sound == $"enemy_{voice}_attack")
                shots.Add(Game.Current.Time.Game.Now);
        };
        game.Hold(Key.Left, 0.05);
        game.Wait(1.5);
        Assert.Empty(shots);

        var step = Game.Current.Time.Game.Now;
        game.Hold(Key.Left, 0.05);
        game.Wait(3.5);
        Assert.Equal(first, shots[0] - step, 0.03);
        Assert.Equal(again, shots[1] - shots[0], 0.03);
    }

    /// <summary>
    /// A pale ghost is as solid as a wall. A second after the hero has come beside it, it strikes all cells around it.
    /// </summary>
    [Fact]
    public void A_ghost_strikes_all_cells_around_it_and_can_then_be_struck()
    {
        using var game = Enter(depth: 0, "E-Ghost", "", "#u...#", "#.h.@#");
        var ghost = game.Wake();
        game.Hold(Key.Left, 0.05);
        game.Wait(0.35);
        game.Hold(Key.Left, 0.05);
        game.Wait(0.5);
        Assert.Equal((2, 2), (game.Hero.HP, ghost.hp));
        Assert.False(game.Stage.Grid.AboveFloorIsEmpty(new(1, 1)));

        game.Wait(0.1);
        Assert.Equal(1, game.Hero.HP);
        Assert.True(game.Stage.Grid.AboveFloorIsEmpty(new(1, 1)));
        game.Wait(1.4);
        Assert.False(ghost.isHidden);
        game.Wait(0.2);
        Assert.True(ghost.isHidden);
    }

    /// <summary>The hero strikes the ghost while it is fading already.</summary>
    [Fact]
    public void A_ghosts_stars_go_out_when_it_cant_be_struck_any_more()
    {
        using var game = Enter(depth: 0, "E-Ghost", "hp=9", "#u...#", "#.h.@#");
        var ghost = game.Wake();
        game.Hold(Key.Left, 0.05);
        game.WaitUntil(() => !ghost.isHidden);
        game.Wait(1.2);
        game.Hold(Key.Left, 0.05);
        game.WaitUntil(() => ghost.isHidden);
        var stars = new DrawList();
        stars.Begin(new View(new(100), default, 1));
        ghost.Object.Child("Above Ground/Stars")!.Get<Drawable>()!.Draw(stars);
        Assert.Equal((true, 0), (ghost.hp < 9, stars.Count));
    }

    static TestGame Enter(int depth, string kind, string words, params string[] rows) =>
        new(
            $"""
            place dungeon
            [legend]
            h  {kind} {words}
            [plan]
            {new string('#', rows[0].Length)}
            {string.Join('\n', rows)}
            {new string('#', rows[0].Length)}
            """,
            new DungeonRoom(depth)
        );
}
