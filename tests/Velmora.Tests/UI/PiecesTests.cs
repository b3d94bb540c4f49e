using System.Numerics;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Interface;
using Velmora.Engine.Tests.Core;
using Velmora.Engine.Tweens;
using Velmora.Start;
using Velmora.UI;

namespace Velmora.Tests.UI;

public sealed class PiecesTests : IDisposable
{
    readonly Game game = GameScene.Create(new Outside());

    public void Dispose() => game.Dispose();

    [Fact]
    public void Steady_screens_make_no_garbage()
    {
        var list = new LongList { new ListRow("icons/gem", "Gems") };
        for (var i = 0; i < 30; i++)
            list.Add(new Slot("icons/ring"));
        var bar = new Bar(Tone.Gold, 0.5f);
        game.Canvas.Add(new Panel("Title", close: () => { }) { bar, new Spinner(), list, new MainButton("Buy") });
        bar.ScaleTo(1.1f, 0.1f).Repeat(Loop.Yoyo);
        var drawn = new DrawList();
        Play();

        list.Scroll.Offset = 300;
        Assert.Equal(0, Garbage.Of(Play));

        void Play()
        {
            for (var i = 0; i < 240; i++)
            {
                game.Step();
                drawn.Begin(new View(new(720, 1280), new(180, 320), 2));
                game.Canvas.Draw(drawn);
            }
        }
    }

    [Fact]
    public void Card_that_is_left_at_once_is_as_small_as_all_others()
    {
        var card = new Card("icons/ring");
        game.Canvas.Add(card);
        var paper = (Widget)card.Children[0];
        card.IsChosen = true;
        game.Step();
        card.IsChosen = false;
        Wait(0.5);
        Assert.Equal(Vector2.One, paper.LocalScale);
    }

    [Fact]
    public void Text_entry_takes_letters_of_all_scripts_and_nothing_else()
    {
        var entry = new TextEntry().Accepting(InputTextValidator.LettersAndDigits());
        game.Canvas.Add(entry);
        Wait(0.5);
        game.Canvas.Focus.Show(entry);
        Press(Key.Enter);

        game.Input.PostText("Mía-7 Ямал!");
        game.Step();
        Press(Key.Left);
        Press(Key.Backspace);
        game.Input.PostText("{愛}");
        game.Step();
        Press(Key.Enter);
        game.Input.PostText("late");
        game.Step();

        Assert.Equal("Mía7Ям{愛}л", entry.Text);

        // A player who edits the text again replaces it, unless he first moves the cursor.
        Wait(0.5);
        Press(Key.Enter);
        game.Input.PostText("-");
        game.Input.PostText("Mika");
        game.Step();
        Press(Key.Enter);
        Wait(0.5);
        Press(Key.Enter);
        Press(Key.Left);
        game.Input.PostText("s");
        game.Step();
        Assert.Equal("Miksa", entry.Text);
    }

    [Theory]
    [InlineData(0, "", "", "")]
    [InlineData(59, "0:59", "0 0 59", "1")]
    [InlineData(125, "2:05", "0 2 5", "1")]
    [InlineData(3600, "60:00", "1 0 0", "1")]
    [InlineData(90061, "1501:01", "1 1 1", "1")]
    [InlineData(172800000, "2880000:00", "0 0 0", "999")]
    public void Countdowns_read_as_players_expect(int seconds, string short_, string long_, string days)
    {
        game.Texts.Add("English", "TimeCountdown = {0} {1} {2}\nOnlyDaysCountdown = {0}");

        Assert.Equal(short_, Countdown.Minutes(seconds));
        Assert.Equal(long_, Countdown.Hours(seconds));
        Assert.Equal(days, Countdown.Days(seconds));
    }

    [Fact]
    public void Counter_is_written_once_and_read_everywhere_in_every_language()
    {
        game.Texts.Add("English", "TimeCountdown = {0}h {1}m {2}s");
        game.Texts.Add("German", "TimeCountdown = {0} Std. {1} Min. {2} Sek.");
        var counters = SharedCounters.Instance;
        var early = new Label().Follow(counters.WorkshopTicketRefill);
        counters.UpdateTimeToNextWorkshopTicketRefill(3661);
        var late = new Label().Follow(counters.WorkshopTicketRefill);

        Assert.Equal(["1h 1m 1s", "1h 1m 1s"], [early.Text, late.Text]);
        game.Texts.Language = Engine.Text.Language.Find("German")!;
        Assert.Equal(["1 Std. 1 Min. 1 Sek.", "1 Std. 1 Min. 1 Sek."], [early.Text, late.Text]);
    }

    [Fact]
    public void White_covers_the_window_and_its_action_follows_though_another_fade_cuts_in()
    {
        var fade = ScreenFade.Instance;
        var arrivals = 0;
        fade.Close(0.5f, 0.25f, () => arrivals++);
        Assert.False(fade.spriteFadeScreen.IsActive);
        Wait(0.3);
        Assert.True(fade.spriteFadeScreen.IsActive);

        fade.FadeInScreenToWhite(0.2f);
        Wait(0.5);
        Assert.Equal((1, 1), (arrivals, fade.spriteFadeScreen.Alpha));

        fade.FadeOutScreen(0.2f);
        Wait(0.3);
        Assert.False(fade.spriteFadeScreen.IsActive);
    }

    /// <summary>No row of pixels may stay open, whatever the window's size.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(433, 901)]
    public void Passage_closes_from_the_rim_to_the_middle_until_nothing_is_seen(int width, int height)
    {
        game.Outside.Screen.Resize(width, height);
        var backdrop = new Backdrop().Fill();
        game.Canvas.Add(backdrop);
        backdrop.SiblingIndex = 0;
        game.Step();
        Assert.Equal(width * height, Seen());

        ScreenFade.Instance.Close(0.5f);
        Wait(0.2);
        Assert.InRange(Seen(), 1, width * height / 2);
        Assert.Equal(Backdrop.Color, Shoot()[width / 2, height / 2]);
        Wait(0.4);
        Assert.Equal(0, Seen());

        // The first frame of the new place is slow, and yet the player sees the passage open.
        ScreenFade.Instance.FadeOutScreen(0.2f);
        Wait(0.3);
        Assert.InRange(Seen(), 1, width * height / 4);
        for (var frame = 0; frame < 14; frame++)
        {
            Wait(0.035);
            Shoot();
        }
        Assert.Equal(width * height, Seen());

        Shot Shoot() => Offscreen.Draw(width, height, game.Draw);

        int Seen()
        {
            var shot = Shoot();
            return Enumerable.Range(0, width * height).Count(i => shot[i % width, i / width] == Backdrop.Color);
        }
    }

    sealed class Backdrop : Widget
    {
        public const string Color = "ff00ffff";

        protected internal override void Draw(Brush brush) => brush.Cover(this, new(1, 0, 1));
    }

    void Press(Key key)
    {
        game.Input.PostKey(key, isDown: true);
        game.Step();
        game.Input.PostKey(key, isDown: false);
        game.Step();
    }

    void Wait(double seconds) => game.Wait(seconds);

    /// <summary>A piece that was bought in a shop lies unseen in the bag until the shop has closed.</summary>
    [Fact]
    public void What_waits_calls_until_he_has_seen_it_for_a_while_and_again_when_there_is_more()
    {
        var mark = new WaitingMark();
        var hud = new Widget { mark }.Fill();
        game.Canvas.Add(hud);
        var calling = mark.Picture;
        hud.Alpha = 0;
        game.Wait(20);
        Assert.Equal(calling, mark.Picture);
        hud.Alpha = 1;
        game.Wait(20);
        Assert.NotEqual(calling, mark.Picture);
        hud.IsActiveItself = false;
        hud.IsActiveItself = true;
        Assert.NotEqual(calling, mark.Picture);
        mark.IsActiveItself = false;
        mark.IsActiveItself = true;
        Assert.Equal(calling, mark.Picture);
    }
}
