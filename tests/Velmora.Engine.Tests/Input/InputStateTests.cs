/*
 * Posts keys, touches, text and gamepad events to a game's input and checks what each following
 * step tells of them. Posted events wait until game.Step takes them in, so the order of posts and
 * steps is what the tests are about. Tell runs a number of steps and writes one word for each,
 * which lets a whole course of events be compared as one string.
 */
using System.Numerics;

namespace Velmora.Engine.Tests.Input;

public class InputStateTests
{
    readonly Game game = new(new Outside());

    InputState Input => game.Input;

    [Fact]
    public void A_tap_shorter_than_a_step_is_told_in_two()
    {
        // Four changes are posted before the first step, and each needs a step of its own, or a
        // quick tap would be lost. The fifth step shows that nothing is left over.
        for (var tap = 0; tap < 2; tap++)
        {
            Input.PostKey(Key.Left, isDown: true);
            Input.PostKey(Key.Left, isDown: false);
        }

        Assert.Equal("press release press release -", Tell(5, KeyNews));
    }

    [Fact]
    public void A_finger_that_only_touches_begins_and_ends()
    {
        // Finger 7 begins at 10 and moves to 12 before the first step, which tells one beginning
        // with the latest position. Its end has to wait for the second step, and its new beginning
        // for the third, because a finger has one phase a step. Start stays at 10 throughout the
        // first touch.
        Input.PostTouch(7, new Vector2(10, 20), TouchPhase.Began);
        Input.PostTouch(7, new Vector2(12, 20), TouchPhase.Held);
        Input.PostTouch(7, new Vector2(14, 20), TouchPhase.Ended);
        Input.PostTouch(8, new Vector2(1, 1), TouchPhase.Began);
        Input.PostTouch(7, new Vector2(3, 3), TouchPhase.Began);

        Assert.Equal(
            "7 Began 10-12 | 7 Ended 10-14, 8 Began 1-1 | 8 Held 1-1, 7 Began 3-3",
            string.Join(
                " | ",
                Enumerable
                    .Range(0, 3)
                    .Select(_ =>
                    {
                        game.Step();
                        return string.Join(
                            ", ",
                            Input.Touches.Select(touch =>
                                $"{touch.Finger} {touch.Phase} {touch.Start.X}-{touch.Position.X}"
                            )
                        );
                    })
            )
        );
    }

    [Fact]
    public void Without_focus_nothing_stays_held()
    {
        // The second round adds a held mouse and uses the same game, so it also shows that the
        // first round left no key down.
        foreach (var isPointing in new[] { false, true })
        {
            Input.PostKey(Key.Left, isDown: true);
            if (isPointing)
                Input.PostTouch(InputState.MouseFinger, Vector2.One, TouchPhase.Began);
            Input.PostRelease();

            Assert.Equal("press release -", Tell(3, KeyNews));
            Assert.Empty(Input.Touches);
        }
    }

    [Fact]
    public void Text_fields_get_letters_and_repeated_keys()
    {
        // Two texts posted before one step arrive joined, and the cheese, a pair of surrogates,
        // stays whole.
        Input.PostText("Kä");
        Input.PostText("se🧀");
        Input.PostKey(Key.Backspace, isDown: true);
        game.Step();
        Assert.Equal(("Käse🧀", true), (Input.Typed, Input.WasStruck(Key.Backspace)));

        game.Step();
        Assert.Equal(("", false), (Input.Typed, Input.WasStruck(Key.Backspace)));

        // The key was never released, so a repeat counts as struck but not as pressed.
        Input.PostRepeat(Key.Backspace);
        game.Step();
        Assert.Equal((true, false), (Input.WasStruck(Key.Backspace), Input.WasPressed(Key.Backspace)));
    }

    [Fact]
    public void Gamepads_steer_by_cross_and_stick_and_let_go_without_plug_or_focus()
    {
        const int cross = 13;
        var pads = new Gamepads(Input);

        // The cross of one pad and the stick of another move the same key, which is told as a
        // single press.
        pads.Press(1, cross, isDown: true);
        pads.Tilt(2, 0, -20_000);
        Assert.Equal("press", Tell(1, PadNews));

        pads.Press(1, cross, isDown: false);
        // The cross is released, but the stick, though closer to its centre, still holds the key.
        // Only unplugging its pad lets go.
        pads.Tilt(2, 0, -12_000);
        Assert.Equal("-", Tell(1, PadNews));

        pads.Unplug(2);
        Assert.Equal("release", Tell(1, PadNews));

        // A window without the focus isn't told that the button is released.
        for (var stay = 0; stay < 2; stay++)
        {
            // The button is never reported as up. The second round is told a press again only if
            // ReleaseAll has forgotten that it was down.
            pads.Press(1, cross, isDown: true);
            Input.PostRelease();
            pads.ReleaseAll();
            Assert.Equal("press release", Tell(2, PadNews));
        }
    }

    string Tell(int steps, Func<string> news) =>
        string.Join(
            ' ',
            Enumerable
                .Range(0, steps)
                .Select(_ =>
                {
                    game.Step();
                    return news();
                })
        );

    string KeyNews() => News(Key.Left);

    string PadNews() => News(Key.PadLeft);

    /// <summary>
    /// A press is looked for first; "-" means that neither happened in this step.
    /// </summary>
    string News(Key key) =>
        Input.WasPressed(key) ? "press"
        : Input.WasReleased(key) ? "release"
        : "-";
}
