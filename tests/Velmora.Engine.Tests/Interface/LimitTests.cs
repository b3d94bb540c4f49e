/*
 * Sets controls, a volume, a text and a clock to values at and just past their limits, and checks
 * what they keep. Most tests put one control on the canvas of a game, change it directly and read
 * it back at once. A step or a layout comes in between only where the result depends on one, as
 * with keys, fades and scrolling.
 */
using Velmora.Engine.Interface;
using Velmora.Engine.Time;

namespace Velmora.Engine.Tests.Interface;

/// <summary>Tests each limit of a control, and one step beyond it.</summary>
public sealed class LimitTests : IDisposable
{
    readonly Game game = new(new Outside());

    public void Dispose() => game.Dispose();

    /// <summary>A character outside the basic multilingual plane counts as one letter, too.</summary>
    [Theory]
    [InlineData("abcde", "abcde")]
    [InlineData("abcdef", "abcde")]
    [InlineData("ab😀de", "ab😀de")]
    [InlineData("ab😀def", "ab😀de")]
    [InlineData("a\nbcdef", "abcde")]
    public void A_field_takes_as_many_letters_as_it_may(string typed, string kept)
    {
        // The limit must be set before the text, which is cut when it is assigned. The line break
        // in the last case is dropped without being counted, so five letters still find room.
        var field = new TextField { MaxCharacters = 5 };
        game.Canvas.Add(field);
        field.Text = typed;
        Assert.Equal(kept, field.Text);
    }

    /// <summary>The cursor stands at the beginning, and goes on behind what has found room.</summary>
    [Theory]
    [InlineData("abc", "XYabc")]
    [InlineData("abcd", "Xabcd")]
    [InlineData("abcde", "abcde")]
    public void Typing_in_a_full_field_pushes_no_letter_out(string text, string kept)
    {
        // The initializer runs in order, so the limit already holds when the text is set.
        var field = new TextField { MaxCharacters = 5, Text = text };
        game.Canvas.Add(field);
        field.GoOn();
        game.Step();
        // Keys are read in a step, so the cursor reaches the beginning only with the step after
        // this. With "abcd" there is room for one letter: X goes in at the front and Y is refused,
        // while d stays.
        game.Input.PostKey(Key.Home, isDown: true);
        game.Step();
        field.Insert("X");
        field.Insert("Y");
        Assert.Equal(kept, field.Text);
    }

    [Theory]
    [InlineData(2, 2)]
    [InlineData(3, 2)]
    [InlineData(-1, 0)]
    public void Nobody_turns_beyond_the_last_page(int wanted, int page)
    {
        // Three pages are numbered 0 to 2, so 3 ends at 2 and -1 at 0. Turning and jumping keep to
        // the same ends, and the page is known at once, without a step.
        var pages = new Pages(100) { new Widget(), new Widget(), new Widget() };
        game.Canvas.Add(pages);
        pages.GoToScreen(wanted);
        Assert.Equal(page, pages.CurrentPage);
        pages.JumpTo(wanted);
        Assert.Equal(page, pages.CurrentPage);
    }

    [Theory]
    [InlineData(4.4f, 4)]
    [InlineData(9, 9)]
    [InlineData(9.6f, 9)]
    [InlineData(0, 1)]
    public void A_slider_keeps_to_whole_numbers_between_its_ends(float wanted, float value)
    {
        var slider = new Slider(least: 1, most: 9) { IsWhole = true };
        game.Canvas.Add(slider);
        // Starts from 5, which no case expects, so that each expected value proves a change. 9.6
        // would round to 10 and must still end at 9.
        slider.Value = 5;
        slider.Value = wanted;
        Assert.Equal(value, slider.Value);
    }

    [Theory]
    [InlineData(-1, 48)]
    [InlineData(-9, 200)]
    [InlineData(9, 0)]
    public void The_wheel_turns_a_list_no_further_than_to_its_ends(int turns, float offset)
    {
        var list = new Scroll(new Widget().Sized(100, 300)).Sized(100, 100);
        game.Canvas.Add(list);
        // The list must be arranged first, since its range comes from the sizes: 300 of contents
        // in a window of 100 leaves 0 to 200. One turn down moves 48, so nine would reach 432 and
        // stop at 200.
        game.Canvas.ArrangeNow();
        list.UseWheel(new(0, turns));
        Assert.Equal(offset, list.Offset);
    }

    /// <summary>Setting the volume ends a fade.</summary>
    [Fact]
    public void A_volume_that_is_set_stays()
    {
        var volume = game.Mixer.Master;
        // The first step sets the fade going. The step after the new value would carry it on
        // towards 0 if it were still alive.
        volume.FadeTo(0, 1);
        game.Step();
        volume.Value = 0.5f;
        game.Step();
        Assert.Equal((0.5f, false), (volume.Value, volume.IsMoving));
    }

    [Theory]
    [InlineData(0, "0 coins")]
    [InlineData(1, "1 coin")]
    [InlineData(2, "2 coins")]
    public void Only_one_is_singular(int count, string words)
    {
        // The part before the bar is used for exactly 1, the part behind it for other counts, zero
        // included.
        game.Texts.Add("English", "Purse = {0} {0:coin|coins}");
        Assert.Equal(words, game.Texts.Format("Purse", count));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void A_switch_out_of_use_stays_as_it_is(bool isEnabled, int turns)
    {
        var turned = 0;
        var toggle = new Toggle(changed: _ => turned++) { IsEnabled = isEnabled };
        game.Canvas.Add(toggle);
        // Calls the click directly, past all input, so the toggle itself must refuse it.
        toggle.OnClicked();
        Assert.Equal(turns, turned);
    }

    /// <summary>
    /// The device's clock may differ by ten seconds from the time that has passed, in either direction. A larger step
    /// was made by hand.
    /// </summary>
    [Theory]
    [InlineData(10, false)]
    [InlineData(11, true)]
    [InlineData(-10, false)]
    [InlineData(-11, true)]
    public void A_clock_that_jumps_is_doubted(int seconds, bool isDoubtful)
    {
        var device = new SetClock();
        var clock = new ServerClock(device);
        // The clock is set before the jump, so that the jump is the whole difference. Exactly ten
        // seconds are still believed, eleven are not, forwards and backwards alike.
        clock.Set(device.UtcNow);
        device.Skipped += TimeSpan.FromSeconds(seconds);
        device.Now = device.Now.AddSeconds(seconds);
        Assert.Equal(isDoubtful, clock.IsDoubtful);
    }
}
