/*
 * Checks which picture, pose and state an animator gives its sprite as game time passes. All tests
 * share the small picture book below and a mole with an animator and a sprite, built anew for each
 * test. They start clips with Play or Trigger, let time pass with Wait, and compare the result
 * with the times written in the book. Since a step is 1/120 of a second, a change can be pinned to
 * the very step in which it happens.
 */
using System.Numerics;
using Velmora.Engine.Art;
using Velmora.Engine.Sprites;

namespace Velmora.Engine.Tests.Sprites;

public class AnimatorTests
{
    const string Mole = """
        page 64 64
        subject mole
        picture rest 0 0 8 8  4 8
        picture up 8 0 8 8  4 8
        picture claws 16 0 8 8  4 8
        clip Idle loop  rest 0.5, up 0.5
        clip Attack then Idle  up 0.1, claws 0.2 call:Strike
        clip Hide  up 0.1, rest 0.1
        clip Show smooth  rest 0.5 scale 0 0 alpha 0, rest 0.5 y 4
        subject golden_mole
        picture rest 0 0 8 8  4 8
        picture up 8 0 8 8  4 8
        clip Hide  up 0.1, rest 0.1
        clip Idle loop  rest 1
        """;

    /// <summary>
    /// The loader returns no page data, because these tests compare names and poses and draw
    /// nothing.
    /// </summary>
    readonly Game game = new(new Outside { Pictures = new PictureBook(Mole, _ => []) });
    readonly Sprite sprite;
    readonly Animator animator;

    public AnimatorTests()
    {
        var mole = game.Root.AddChild("Mole");
        // The animator joins before the sprite it moves, so it must cope with a sprite that comes
        // later. The pool test adds them the other way round.
        animator = mole.Add(new Animator("mole"));
        sprite = mole.Add<Sprite>();
    }

    string? Seen => sprite.Picture?.Name;

    void Wait(double seconds)
    {
        // Rounding matters: 0.1 * 120 may come out just below 12, and cutting it off would lose a
        // step.
        for (var steps = (int)Math.Round(seconds * 120); steps > 0; steps--)
            game.Step();
    }

    [Fact]
    public void Clips_follow_the_clock_and_each_other()
    {
        var strikes = 0;
        animator.On("Strike", () => strikes++);
        Wait(0.1);
        Assert.Equal("mole/rest", Seen);

        animator.Trigger("Attack");
        Assert.Equal("mole/up", Seen);
        // Eleven of the twelve steps of "up" have passed, so the next one must both show the claws
        // and call Strike.
        Wait(0.1 - 1 / 120.0);
        Assert.Equal((0, "mole/up"), (strikes, Seen));
        Wait(1 / 120.0);
        Assert.Equal((1, "mole/claws"), (strikes, Seen));
        Wait(0.2);
        Assert.Equal(("Idle", "mole/rest"), (animator.State, Seen));
        Wait(0.5);
        Assert.Equal("mole/up", Seen);
        // Idle is running already, so triggering it again must not restart it, which would show
        // "rest".
        animator.Trigger("Idle");
        Assert.Equal("mole/up", Seen);
        Wait(0.5);
        Assert.Equal((1, "mole/rest"), (strikes, Seen));

        animator.Speed = 4;
        // Hide lasts 0.2 seconds, at fourfold speed 0.05. Once it is over, the same trigger starts
        // it from the beginning.
        animator.Trigger("Hide");
        Wait(0.05);
        Assert.Equal((true, "mole/rest"), (animator.IsOver, Seen));
        animator.Trigger("Hide");
        Assert.Equal((false, "mole/up"), (animator.IsOver, Seen));
    }

    [Fact]
    public void A_pause_and_a_switched_off_animator_stand_still()
    {
        // Idle changes its picture at 0.5. From 0.25 on, 0.2 seconds lead to 0.45 and the last
        // 0.05 to the change, provided that neither the pause nor the time switched off has
        // counted.
        animator.Play("Idle", at: 0.25f);
        using (game.Time.Pauses.Take())
            Wait(1);
        Assert.Equal("mole/rest", Seen);
        animator.Enabled = false;
        Wait(1);
        animator.Enabled = true;
        Wait(0.2);
        Assert.Equal("mole/rest", Seen);
        Wait(0.05);
        Assert.Equal("mole/up", Seen);
    }

    [Fact]
    public void New_clothes_take_over_in_the_middle_of_a_movement()
    {
        animator.Play("Hide");
        Wait(0.15);
        // At 0.15 Hide is in its second picture. The new subject keeps that position, so 0.05
        // seconds are still left.
        animator.Subject = game.Pictures.Subject("golden_mole");
        Assert.Equal("golden_mole/rest", Seen);
        Wait(0.05);
        Assert.True(animator.IsOver);

        animator.Subject = game.Pictures.Subject("mole");
        animator.Play("Attack");
        // The golden mole has no Attack, so the animator falls back to Idle, although Hide is the
        // first clip of that subject.
        animator.Subject = game.Pictures.Subject("golden_mole");
        Assert.Equal(("Idle", "golden_mole/rest"), (animator.State, Seen));
    }

    [Fact]
    public void Whoever_comes_from_a_pool_begins_with_the_same_clip_each_time()
    {
        game.Templates.Add(
            "Mole",
            static (parent, _) =>
            {
                var mole = parent.AddChild("Mole");
                mole.Add<Sprite>();
                mole.Add(new Animator("mole")).Play("Hide");
                return mole;
            }
        );
        var pooled = game.Pools.Take("Mole", game.Root);
        var made = pooled.Get<Animator>()!;
        made.Subject = game.Pictures.Subject("golden_mole");
        made.Play("Idle");
        // These components join after the template has built the object.
        var late = pooled.AddChild("Late").Add(new Animator("mole") { Enabled = false });
        late.Play("Attack");
        late.Enabled = true;
        var lamp = pooled.Add<PointLight>();
        lamp.Range = 5;
        game.Pools.Return(pooled);

        Assert.Same(pooled, game.Pools.Take("Mole", game.Root));
        // The template's own Play("Hide") holds again, and so does the subject mole. What joined
        // later returns to the state in which it was added: the late animator is switched off and
        // in Idle, and the lamp has its range of 3.
        Assert.Equal(("Hide", "mole/up"), (made.State, pooled.Get<Sprite>()!.Picture!.Name));
        Assert.Equal(("Idle", false, 3f), (late.State, late.Enabled, lamp.Range));
    }

    [Fact]
    public void A_smooth_clip_glides_between_its_poses()
    {
        animator.Play("Show");
        // Halfway through the first 0.5 seconds each value is halfway too: alpha and scale between
        // 0 and 1, the shift between 0 and 4.
        Wait(0.25);
        Assert.Equal(0.5f, sprite.Pose.Alpha, 0.001f);
        Assert.Equal(0.5f, sprite.Pose.Scale.X, 0.001f);
        Assert.Equal(2, sprite.Pose.Shift.Y, 0.001f);
        Wait(1);
        // The clip doesn't loop, so its last pose stays.
        Assert.Equal(Pose.Rest with { Shift = new Vector2(0, 4) }, sprite.Pose);
    }

    [Fact]
    public void What_nobody_has_drawn_is_seen_and_told_once()
    {
        animator.Play("Atack");
        // The second call with the same wrong name must not add a second message.
        animator.Play("Atack");
        Assert.Equal("mole/rest", Seen);
        Assert.Equal("mole/rset", game.Pictures["mole/rset"].Name);
        Assert.Equal(
            [
                "No clip of mole is called \"Atack\". Did you mean \"Attack\"?",
                "No picture is called \"mole/rset\". Did you mean \"mole/rest\"?",
            ],
            game.Pictures.Missing.Order()
        );
    }
}
