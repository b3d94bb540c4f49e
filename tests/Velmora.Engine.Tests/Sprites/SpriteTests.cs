/*
 * Checks sprites, tile maps, particles and weather by what they draw and by the state they return
 * to. Some tests render a window of 64 x 64 pixels off screen and list the pixels that differ from
 * the background, others count or compare the quads in a draw list. Time passes in steps of 1/120
 * of a second. Each test builds its own game, and those that need particles or clips write a small
 * picture book for it.
 */
using System.Numerics;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;
using Velmora.Engine.Tests.Core;
using Velmora.Engine.Tweens;

namespace Velmora.Engine.Tests.Sprites;

public class SpriteTests
{
    [Fact]
    public void Out_of_the_pool_it_looks_as_new()
    {
        var game = new Game(new Outside());
        game.Templates.Add(
            "Seed",
            (parent, _) =>
            {
                var seed = new SceneObject("Seed", parent);
                var body = seed.AddChild("Body");
                body.LocalScale = new Vector2(2);
                body.Add(new Sprite { Tint = Color.Parse("#102030") });
                return seed;
            }
        );

        var seed = game.Pools.Take("Seed", game.Root);
        var body = seed.Children[0];
        body.Get<Sprite>()!.FadeTo(0, 0.1f);
        body.Get<Sprite>()!.FlashTo(1, 0.1f);
        body.ScaleTo(0, 0.1f);
        // Twelve steps are 0.1 seconds, so the fade, the flash and the scaling have all reached
        // their ends before the object goes back.
        for (var i = 0; i < 12; i++)
            game.Step();
        Assert.Equal(0, body.Get<Sprite>()!.Alpha);
        body.Get<Sprite>()!.Enabled = false;
        body.IsActiveItself = false;
        // This sprite is added after the template has built the object.
        var mark = seed.Add(new Sprite { Alpha = 0.5f });
        mark.Alpha = 1;
        game.Pools.Return(seed);

        Assert.Same(seed, game.Pools.Take("Seed", game.Root));
        // The mark gets back the alpha of 0.5 it was added with, neither the 1 set later nor the
        // default of a new sprite.
        Assert.Equal(Color.White.WithAlpha(0.5f), mark.Tint);
        Assert.Equal(new Vector2(2), body.LocalScale);
        Assert.Equal((Color.Parse("#102030"), 0f), (body.Get<Sprite>()!.Tint, body.Get<Sprite>()!.Flash));
        // Both switches were off, the sprite's own and its object's. It runs again only if both
        // have been reset.
        Assert.True(body.Get<Sprite>()!.IsRunning);
    }

    [Fact]
    public void Sprites_and_maps_stand_where_they_should()
    {
        var game = new Game(new Outside());
        // Two units fill 64 pixels, so one unit is 32 pixels. The hero at {0.5, 0.5} therefore
        // stands at pixel 48 16, and a shift of {3, 5} moves it right and up to 51 11.
        game.Root.AddChild("Camera").Add(new Camera { HalfHeight = 1, Background = Color.White });
        var dot = Dot("#ff0000");

        // Two tiles in a window of 64 x 64: {16, 16} is the middle of the upper left one.
        var hero = game.Root.AddChild("Hero");
        hero.LocalPosition = new Vector2(0.5f, 0.5f);
        var sprite = hero.Add(new Sprite { Picture = dot, Pose = Pose.Rest with { Shift = new Vector2(3, 5) } });
        var map = game.Root.AddChild("Map").Add<TileMap>();
        map.Object.LocalPosition = new Vector2(-1, 0);
        // The map begins at x = -1, so the middle of its first tile is at pixel 16 16, and the
        // shift makes it 14 16.
        map.Lay(Dot("#0000ff"), 0, 0, shift: new Vector2(-2, 0));
        map.Lay(dot, 1, 1);
        // A second picture in the same cell joins the first instead of replacing it, and Clear
        // later removes both.
        map.Lay(dot, 1, 1, shift: new Vector2(4, 0));
        // This tile is far outside the window and must leave no pixel in it.
        map.Lay(dot, 900, 1);
        Assert.Equal(["blue 14 16", "red 48 48", "red 51 11", "red 52 48"], Seen());

        // Mirroring turns the shift round as well: 48 - 3 is 45, and the pixel now extends to the
        // left of that, which makes it 44.
        sprite.IsFlipped = true;
        map.Clear(1, 1);
        Assert.Equal(["blue 14 16", "red 44 11"], Seen());

        sprite.Pose = Pose.Rest;
        // The size is in units, so this stretches the single dot to 3 x 1 pixels, beginning at 48.
        sprite.Size = new Vector2(3f / 32, 1f / 32);
        sprite.IsFlipped = false;
        map.Tint = Color.Clear;
        Assert.Equal(["red 48 16", "red 49 16", "red 50 16"], Seen());

        IEnumerable<string> Seen()
        {
            // The pixels are listed by x and then by y, so the expected lists must be in that
            // order.
            var shot = Offscreen.Draw(64, 64, game.Draw);
            return from x in Enumerable.Range(0, 64)
                from y in Enumerable.Range(0, 64)
                let color = shot[x, y]
                where color != "ffffffff"
                select $"{(color == "ff0000ff" ? "red" : color == "0000ffff" ? "blue" : color)} {x} {y}";
        }
    }

    /// <summary>
    /// A sprite is cut along a slanting line. The two parts together must show each pixel exactly once, also when they
    /// are mirrored.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Both_sides_of_a_cut_are_the_whole_picture(bool isFlipped)
    {
        var game = new Game(new Outside());
        game.Root.AddChild("Camera").Add(new Camera { HalfHeight = 1, Background = Color.White });
        // The full picture is 10 pixels wide with an empty edge of one pixel, which leaves 8 x 8
        // to draw. With the pivot in the middle at pixel 32, these are the pixels 28 to 35 in both
        // directions.
        var square = new Picture
        {
            Name = "square",
            Sheet = new Sheet(8, 8, () => [.. Enumerable.Repeat((byte[])[255, 0, 0, 255], 64).SelectMany(dot => dot)]),
            Source = new PixelArea(0, 0, 8, 8),
            Size = new(10),
            Trim = Vector2.One,
            Pivot = new(5),
        };
        var sprite = game.Root.Add(new Sprite { Picture = square, IsFlipped = isFlipped });
        var whole = Seen();
        // The cut runs through the picture's middle, from the lower left to the upper right.
        sprite.Side = new Side(Vector2.Zero, new Vector2(-1, 1.1f));
        var upper = Seen();
        sprite.Side = new Side(Vector2.Zero, new Vector2(1, -1.1f));
        var lower = Seen();
        Assert.Equal(64, whole.Count);
        // A pixel missing from both parts or shown by both would make the lists differ. Only the
        // joined list needs sorting, since Seen returns its pixels in order.
        Assert.Equal(whole, upper.Concat(lower).Order());
        // The upper left corner belongs to the upper part. In a mirrored sprite the cut is
        // mirrored too, so the corner is found on the right.
        Assert.Contains(isFlipped ? (35, 28) : (28, 28), upper);
        Assert.InRange(upper.Count, 28, 36);

        List<(int X, int Y)> Seen()
        {
            var shot = Offscreen.Draw(64, 64, game.Draw);
            return
            [
                .. from x in Enumerable.Range(0, 64)
                from y in Enumerable.Range(0, 64)
                where shot[x, y] == "ff0000ff"
                select (x, y),
            ];
        }
    }

    [Fact]
    public void Particles_fly_fall_and_end()
    {
        var game = new Game(
            new Outside
            {
                Pictures = new PictureBook(
                    """
                    page 8 8
                    subject bush
                    picture leaf 0 0 1 1 0 0
                    particles Leaves leaf  count 5 life 0.4 0.5 speed 2 angle 90 fall 8
                    particles Drops leaf   every 0.1 life 0.25
                    """,
                    _ => new byte[256]
                ),
            }
        );
        var list = new DrawList();

        var leaves = Particles.Burst("bush/Leaves", game.Root, Vector2.Zero, order: 3);
        Assert.Equal(5, CountAfter(0));
        // The shortest life is 0.4 seconds, so all five are still there after 47 steps. Thirteen
        // more make 0.5 seconds, the longest life.
        Assert.Equal(5, CountAfter(0.39));
        Assert.Equal(0, CountAfter(0.11));
        // Getting the same object again shows that the finished burst went back to the pool by
        // itself. It is returned by hand at once, so that its leaves aren't counted among the
        // drops.
        Assert.Same(leaves, Particles.Burst("bush/Leaves", game.Root, Vector2.Zero, order: 3));
        game.Pools.Return(leaves.Object);

        var drops = game.Root.AddChild("Tap").Add(new Particles("bush/Drops"));
        Assert.Equal(0, CountAfter(0.1));
        // The first drop falls as soon as play begins, without waiting for the 0.1 seconds.
        drops.Play();
        Assert.Equal(1, CountAfter(0));
        // After 245 steps, or 2.042 seconds, the drops born at 1.8, 1.9 and 2.0 are alive, since
        // each lives 0.25 seconds.
        Assert.Equal(3, CountAfter(2.04));
        // Stopping ends the births but not the drops in the air: the one from 1.8 is gone four
        // steps later, the other two within the next 0.2 seconds.
        drops.Stop();
        Assert.Equal(2, CountAfter(0.03));
        Assert.Equal(0, CountAfter(0.2));

        int CountAfter(double seconds)
        {
            for (var steps = (int)Math.Round(seconds * 120); steps > 0; steps--)
                game.Step();
            // The list is begun afresh for each count, so quads from an earlier one aren't
            // included.
            list.Begin(new View(new Vector2(640), Vector2.Zero, 32, 32));
            foreach (var drawable in game.Drawables)
                drawable.Draw(list);
            return list.Count;
        }
    }

    /// <summary>
    /// When the hero reaches the next stage, the whole scene jumps, but the player mustn't see a raindrop jump.
    /// </summary>
    [Fact]
    public void Weather_is_everywhere_and_jumps_along_with_the_scene()
    {
        var game = new Game(
            new Outside
            {
                Pictures = new PictureBook(
                    """
                    page 8 8
                    subject rain
                    picture drop 0 0 1 1 0 0
                    particles Drops drop  every 0.1 life 0.2 0.4 speed 3 angle 250 area 4 3
                    """,
                    _ => new byte[256]
                ),
            }
        );
        var rain = game.Root.AddChild("Rain").Add(new Weather("rain/Drops"));
        game.Step();
        var (before, jump) = (Seen(Vector2.Zero), new Vector2(-13, 7));
        // Each drop has four corners. The lower bound keeps the test from comparing empty
        // pictures, and shows that the rain is already dense after a single step.
        Assert.InRange(before.Length, 50, 500);
        // Without the offset a moved view sees other drops. This proves that the equality below
        // comes from the offset.
        Assert.NotEqual(before, Seen(jump));

        rain.Offset += jump;
        Assert.Equal(before, Seen(jump));

        Vector4[] Seen(Vector2 from)
        {
            var list = new DrawList();
            list.Begin(new View(new Vector2(640), from, 32, 32));
            rain.Draw(list);
            list.Quads.Sort();
            // The points are relative to the view, which is why two views in different places can
            // give equal lists.
            return [.. list.Quads.Sorted.Take(list.Count * 4).Select(corner => corner.Point)];
        }
    }

    [Fact]
    public void Steady_play_makes_no_garbage()
    {
        var game = new Game(
            new Outside
            {
                Pictures = new PictureBook(
                    """
                    page 8 8
                    subject mole
                    picture rest 0 0 1 1 0 0
                    clip Idle loop smooth  rest 0.05, rest 0.05 y 3
                    particles Earth rest   every 0.1 count 3 speed 1 life 0.3
                    """,
                    _ => new byte[256]
                ),
            }
        );
        var mole = game.Root.AddChild("Mole");
        var sprite = mole.Add(new Sprite { Size = Vector2.One });
        mole.Add(new Animator("mole"));
        mole.Add(new Particles("mole/Earth")).Play();
        mole.Add<TileMap>().Lay(game.Pictures["mole/rest"], 0, 0);
        var frame = new Frame();
        // The first round lets pools and lists grow to the size they need, so the second one
        // measures steady play alone.
        Play(200);
        Assert.Equal(0, Garbage.Of(() => Play(200)));

        void Play(int steps)
        {
            for (var i = 0; i < steps; i++)
            {
                // A fade of 0.1 seconds takes 12 steps and so ends before the next one begins 20
                // steps later. The targets alternate between 0.5 and 1, so that each fade has
                // something to change.
                if (i % 20 == 0)
                    sprite.FadeTo(i % 40 == 0 ? 0.5f : 1, 0.1f);
                game.Step();
                frame.Begin(new Vector2(640));
                game.Draw(frame);
            }
        }
    }

    /// <summary>
    /// Makes a picture of a single opaque pixel from a colour such as "#ff0000". With the pivot at
    /// zero, the pixel lies to the right of and below the place where the picture stands.
    /// </summary>
    static Picture Dot(string color) =>
        new()
        {
            Name = color,
            Sheet = new Sheet(1, 1, () => [.. Convert.FromHexString(color[1..]), 255]),
            Source = new PixelArea(0, 0, 1, 1),
            Size = Vector2.One,
            Pivot = Vector2.Zero,
        };
}
