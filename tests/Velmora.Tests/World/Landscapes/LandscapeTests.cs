using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;
using Velmora.World;
using Velmora.World.Landscapes;
using Velmora.World.Maps;

namespace Velmora.Tests.World.Landscapes;

public class LandscapeTests
{
    /// <summary>The colour of the background and of missing pictures.</summary>
    const string Glaring = "ff00ffff";

    /// <summary>Cells beyond each side of a map that a camera may show.</summary>
    const int Around = 12;

    [Fact]
    public void No_map_shows_a_hole_or_a_missing_piece()
    {
        var maps = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "content", "maps"), "*-*.txt");
        Assert.Empty(maps.Where(path => HasHoles(MapFile.Load(path))).Select(Path.GetFileName));
    }

    [Theory]
    [InlineData("landscape Race")]
    [InlineData("landscape Fairground")]
    [InlineData("place workshop\nworld Forest")]
    [InlineData("place workshop\nworld Toy")]
    [InlineData("place workshop\nworld Music")]
    [InlineData("place workshop\nlandscape TestRoom")]
    public void Whatever_players_build_or_play_there_other_places_have_no_holes_either(string head)
    {
        const string drawing = """
            #######
            #.~~..#
            #.~...#
            ###...#
            #.....#
            #######
            """;
        var ground = drawing.Replace('~', 'g').Replace("...#", "ppp#").Replace('.', 'g');
        Assert.False(HasHoles(MapFile.Parse("test", $"{head}\n\n[plan]\n{drawing}\n\n[ground]\n{ground}")));
    }

    static bool HasHoles(MapFile map)
    {
        var shot = Draw(map, Around);
        var holes = 0;
        for (var y = 0; y < shot.Height; y += 2)
        for (var x = 0; x < shot.Width; x += 2)
            if (shot[x, y] == Glaring)
                holes++;
        // A few dark pixels between the crowns of trees are allowed.
        return holes > shot.Width * shot.Height / 4 / 5000;
    }

    /// <summary>The hero leaves while the birds sit on the other crown, or are on their way there.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.5)]
    public void Birds_go_on_flying_from_crown_to_crown_when_he_comes_back(double secondsAfterStart)
    {
        using var game = new TestCampaign();
        List<Animator> birds = [];
        game.GoOnUntil(() =>
            (
                birds =
                    game.Room?.Object.FindAllBelow<Animator>().FindAll(animator => animator.Subject?.Name == "bird")
                    ?? []
            ).Count > 0
        );
        var (room, bird) = (game.Room!.Object, birds[0]);
        var home = bird.Object.LocalPosition;
        game.WaitUntil(() => bird.State == "Fly", atMost: 20);
        if (secondsAfterStart == 0)
            game.WaitUntil(() => bird.State == "Idle");
        game.Wait(secondsAfterStart);

        room.IsActiveItself = false;
        game.Wait(5);
        room.IsActiveItself = true;
        Assert.Equal(home, bird.Object.LocalPosition);
        game.WaitUntil(() => bird.Object.LocalPosition != home, atMost: 20);
    }

    /// <summary>They shared one number, so most of them looked alike and flew up at the same moment.</summary>
    [Fact]
    public void No_two_birds_of_a_place_fly_up_together()
    {
        using var game = new TestGame("###\n#@#\n###");
        foreach (var stage in Campaign.Installed.Stages[0].Take(8))
        {
            var place = game.Stage.Object.AddChild(stage.Name);
            Landscape.Lay(place, stage.Map);
            var birds = place.FindAllBelow<Animator>().FindAll(animator => animator.Subject?.Name == "bird");
            game.WaitUntil(() => birds.Count == 0 || birds.Exists(bird => bird.State == "Fly"), atMost: 20);
            Assert.True(birds.Count(bird => bird.State == "Fly") <= 1, stage.Name);
            place.Destroy();
        }
    }

    [Fact]
    public void A_place_looks_the_same_on_every_visit()
    {
        const string plan = """
            #########
            #...~~..#
            #.#.~~..#
            #..#....#
            #########
            """;
        var (first, second) = (MapFile.Parse("test", plan), MapFile.Parse("test", plan));
        Assert.Equal(Draw(first, 2, seed: 1).Pixels, Draw(second, 2, seed: 2).Pixels);
    }

    [Theory]
    [InlineData(2, false)] // behind the hedge
    [InlineData(4, true)] // before it
    public void A_hedge_hides_the_feet_of_those_behind_it(int row, bool areSeen)
    {
        var map = MapFile.Parse(
            "test",
            """
            #######
            #.....#
            #.....#
            #.###.#
            #.....#
            #.....#
            #######
            """
        );
        var shot = Draw(
            map,
            0,
            before: game =>
            {
                var feet = game.Root.AddChild("Feet").Add<Feet>();
                feet.Object.LocalPosition = new Vector2(3, -row);
                feet.UpdateSpriteDepth(row);
            }
        );
        Assert.Equal(areSeen, shot[3 * 32 + 16, row * 32 + 30] == "ffffffff");
    }

    static Shot Draw(MapFile map, int around, ulong seed = 1, Action<Game>? before = null)
    {
        using var game = new Game(new Outside { Seed = seed });
        Landscape.Lay(game.Root, map);
        before?.Invoke(game);
        var (width, height) = (map.Width + 2 * around, map.Height + 2 * around);
        var camera = game.Root.AddChild("Camera").Add<Camera>();
        camera.Object.LocalPosition = new Vector2(map.Width / 2f, 1 - map.Height / 2f);
        camera.HalfHeight = height / 2f;
        camera.Background = Color.Parse("#ff00ff");
        return Offscreen.Draw(width * Frame.ArtPixels, height * Frame.ArtPixels, game.Draw);
    }

    /// <summary>Fills the cell on which a thing stands.</summary>
    sealed class Feet : Drawable
    {
        public override void Draw(DrawList list) =>
            list.AddRectangle(
                new Vector2(Frame.ArtPixels),
                Matrix3x2.CreateScale(1f / Frame.ArtPixels) * Object.World,
                Order,
                new Look(Color.White)
            );
    }
}
