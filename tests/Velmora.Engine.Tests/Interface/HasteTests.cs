using System.Numerics;
using Velmora.Engine.Interface;

namespace Velmora.Engine.Tests.Interface;

/// <summary>A player taps the same spot five times a second, while the buttons below his finger change.</summary>
public sealed class HasteTests : IDisposable
{
    readonly Game game = new(new Outside());
    readonly List<string> news = [];

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(false, "add", "add remove")]
    // After so many taps the player must have seen the new button. One whose effect is final still waits until he
    // pauses.
    [InlineData(false, "add remove", "add remove remove", 1.9)]
    [InlineData(true, "add", "add", 1.9)]
    [InlineData(true, "add", "add remove", 1.9, 0.6)]
    public void What_comes_in_place_of_the_pressed_key_waits_until_he_pauses(
        bool isForGood,
        string inHaste,
        string afterPause,
        double seconds = 1,
        double pause = 0.35
    )
    {
        var remove = Key("remove").Hidden();
        remove.IsForGood = isForGood;
        var add = Key("add");
        add.Clicked += () => (add.IsActiveItself, remove.IsActiveItself) = (false, true);

        for (var i = 0; i < seconds * 5; i++)
            Tap(40);
        Assert.Equal(inHaste, string.Join(' ', news));
        Wait(pause);
        Tap(40);
        Assert.Equal(afterPause, string.Join(' ', news));
    }

    /// <summary>
    /// A button with a final effect appears in place of the pressed one. Continuous taps press it only if it costs
    /// nothing, and only slowly.
    /// </summary>
    [Theory]
    [InlineData(true, 0.5, "add leave")]
    [InlineData(true, 0.1, "add")]
    [InlineData(false, 0.5, "add")]
    public void A_way_out_that_costs_nothing_hears_a_steady_hand(bool costsNothing, double pause, string heard)
    {
        var leave = Key("leave").Hidden().ForGood(costsNothing);
        leave.Clicked += () => leave.IsActiveItself = false;
        var add = Key("add");
        add.Clicked += () => (add.IsActiveItself, leave.IsActiveItself) = (false, true);
        for (var time = 0.0; time < 3; time += pause + 0.1)
        {
            Tap(40);
            Wait(pause - 0.1);
        }
        Assert.Equal(heard, string.Join(' ', news));
    }

    /// <summary>
    /// A player once chose another article and paid for it at once: the button that he was on his way to had turned
    /// into one that buys.
    /// </summary>
    [Theory]
    [InlineData(0.1, "choose")]
    [InlineData(0.6, "choose pay")]
    public void What_spends_waits_for_a_hand_that_was_on_its_way_before(double seconds, string heard)
    {
        var pay = Add(new Price(() => news.Add("pay")), x: 200);
        Wait(1);
        Key("choose").Clicked += pay.MarkNew;
        Tap(40);
        Wait(seconds);
        Tap(210);
        Assert.Equal(heard, string.Join(' ', news));
    }

    sealed class Price(Action pay) : Pressable(pay)
    {
        public override bool Spends => true;
    }

    /// <summary>Continuous taps lead through a dialogue, but don't press buttons whose effect is final.</summary>
    [Theory]
    [InlineData(false, "add talk talk talk talk")]
    [InlineData(true, "add")]
    public void What_only_leads_on_hears_him_at_once(bool isForGood, string heard)
    {
        var talk = Key("talk").Hidden();
        talk.HearsHaste = true;
        talk.IsForGood = isForGood;
        var add = Key("add");
        add.Clicked += () => (add.IsActiveItself, talk.IsActiveItself) = (false, true);
        for (var i = 0; i < 5; i++)
            Tap(40);
        Assert.Equal(heard, string.Join(' ', news));
    }

    [Fact]
    public void Taps_for_the_world_press_no_panel_and_quick_fingers_write()
    {
        Tap(40);
        Key("panel");
        Tap(40);
        Assert.Empty(news);

        Key("a", 200);
        Key("b", 220);
        foreach (var x in new[] { 215, 225, 225, 215 })
            Tap(x);
        Assert.Equal(["a", "b", "b", "a"], news);
    }

    Pressable Key(string name, float x = 30) => Add(new Pressable(() => news.Add(name)), x);

    Pressable Add(Pressable key, float x)
    {
        game.Canvas.Add(key.Sized(20, 20).At(Anchor.BottomLeft, x, 30));
        return key;
    }

    void Tap(float x)
    {
        var place = game.Canvas.ToPixels(new Vector2(x, 40) - game.Canvas.Size / 2);
        game.Input.PostTouch(1, place, TouchPhase.Began);
        Wait(0.1);
        game.Input.PostTouch(1, place, TouchPhase.Ended);
        Wait(0.1);
    }

    void Wait(double seconds)
    {
        for (var i = 0; i < seconds * 120; i++)
            game.Step();
    }
}
