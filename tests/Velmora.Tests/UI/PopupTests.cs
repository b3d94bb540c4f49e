using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Start;
using Velmora.UI;

namespace Velmora.Tests.UI;

public sealed class PopupTests : IDisposable
{
    readonly Game game = GameScene.Create(new Outside());
    readonly List<string> answers = [];

    static ScreenPopup Popup => ScreenPopup.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_open_question_stays_and_all_else_waits_behind_it()
    {
        Popup.ShowPopupYesNo("Shop", "First", () => answers.Add("first"));
        Popup.ShowPopupLoading("Wait", "Loading");
        Popup.ShowPopupYesNo("Shop", "Second", () => answers.Add("second"), () => answers.Add("no"));
        Popup.ShowPopupOk("Shop", "Told", () => answers.Add("told"));
        Popup.HideLoading();

        Popup.ButtonYes();
        Popup.ButtonYes();
        Wait(0.1);
        Popup.ButtonNo();
        Popup.ButtonYes();
        Wait(0.1);
        Assert.Equal("Told", Popup.contentScreen.Find<Label>("Message")!.Text);
        Popup.ButtonOk();

        Assert.Equal(["first", "no", "told"], answers);
        Assert.Empty(ScreenManager.Instance.OpenScreens);
    }

    /// <summary>Whoever makes the player wait ends that by a message, also while he answers something else.</summary>
    [Fact]
    public void No_failure_behind_a_question_leaves_him_waiting()
    {
        Popup.ShowPopupYesNo("Shop", "First", () => { });
        Popup.ShowPopupLoading("Wait", "Loading");
        Popup.ShowPopupOk("Shop", "Failed");
        AnswerAndRead("Failed");

        Popup.ShowPopupYesNo("Shop", "First", () => { });
        Popup.ShowPopupOk("Shop", "Told");
        Popup.ShowPopupLoading("Wait", "Loading");
        Popup.ButtonYes();
        Wait(0.1);
        Popup.ShowPopupOk("Shop", "Failed");
        AnswerAndRead("");

        Popup.ShowPopupYesNo("Shop", "First", () => { });
        Popup.PreparePopupOk("Done", "Saved {0}", "twice");
        Popup.ShowPreparedPopupOk();
        AnswerAndRead("Saved twice");

        void AnswerAndRead(string next)
        {
            Popup.ButtonYes();
            Wait(0.1);
            Assert.Equal(next, Popup.isOpen ? Popup.contentScreen.Find<Label>("Message")!.Text : "");
            Popup.ButtonOk();
            Wait(0.1);
            Assert.False(Popup.isOpen);
        }
    }

    [Fact]
    public void A_tap_beside_closes_news_but_never_a_dialog_that_waits()
    {
        Popup.ShowPopupDone("Saved");
        TapBeside();
        Assert.False(Popup.isOpen);

        Popup.ShowPopupLoading("Wait", "Loading");
        TapBeside();
        Assert.True(Popup.isOpen);

        void TapBeside()
        {
            Wait(1);
            game.Input.PostTouch(0, new(5, 5), TouchPhase.Began);
            game.Input.PostTouch(0, new(5, 5), TouchPhase.Ended);
            Wait(0.1);
        }
    }

    [Fact]
    public void News_of_a_granted_wish_go_by_themselves_but_no_question_does()
    {
        Popup.ShowPopupDone("Saved", () => answers.Add("saved"));
        Wait(1);
        Popup.ShowPopupYesNo("Shop", "Buy", () => answers.Add("bought"));
        Popup.ShowPopupDone("Saved", () => answers.Add("seen"));
        Wait(5);
        Assert.Empty(answers);

        Popup.ButtonNo();
        Wait(1);
        Assert.True(Popup.isOpen);
        Wait(2);
        Assert.Equal(["seen"], answers);
        Assert.False(Popup.isOpen);
    }

    [Fact]
    public void Waiting_dialog_hears_no_key_until_it_has_something_to_tell()
    {
        Popup.PreparePopupOk("Done", "Saved {0}", "twice");
        Press(Key.Enter);
        Press(Key.Escape);
        Assert.True(Popup.isOpen);

        Popup.ShowPreparedPopupOk();
        Assert.Equal("Saved twice", Popup.contentScreen.Find<Label>("Message")!.Text);
        Press(Key.Enter);
        // The player can't have read the message yet.
        Assert.True(Popup.isOpen);
        Wait(0.4);
        Press(Key.Enter);

        // The message is told once.
        Popup.ShowPreparedPopupOk();
        Assert.False(Popup.isOpen);
        Assert.True(InputManager.Instance.detectionEnabled);
    }

    [Fact]
    public void Closing_a_dialog_that_was_never_open_holds_nobody()
    {
        Popup.Hide();
        Wait(1);

        Assert.True(InputManager.Instance.detectionEnabled);
        Assert.False(Popup.IsShown);
    }

    [Fact]
    public void Whoever_lacks_money_is_told_how_much()
    {
        Wait(0.1);
        SaveManager.Instance.Gems = 3;

        Assert.False(SaveManager.Instance.TrySpendGems(8));
        Assert.Equal(
            "You need 5 more gems. Kings, quests and new levels bring some. Open the shop?",
            Popup.contentScreen.Find<Label>("Message")!.Text
        );
        Popup.ButtonNo();
        Assert.False(SaveManager.Instance.TrySpendGems(4));
        Assert.Equal(
            "You need 1 more gem. Kings, quests and new levels bring some. Open the shop?",
            Popup.contentScreen.Find<Label>("Message")!.Text
        );
    }

    [Fact]
    public void Keys_choose_an_answer_and_the_mouse_takes_the_frame_away()
    {
        Popup.ShowPopupYesNo("Shop", "Sure", () => answers.Add("yes"), () => answers.Add("no"));
        Wait(0.5);

        Press(Key.Right);
        Press(Key.Left);
        Press(Key.Enter);
        Assert.Equal(["no"], answers);

        // The player now uses keys, so the frame appears at once, on the button that Enter would press.
        Popup.ShowPopupOk(
            "Shop",
            "Sure",
            () => Popup.ShowPopupYesNo("Shop", "Sure", () => answers.Add("yes"), () => answers.Add("no"))
        );
        Wait(0.5);
        Press(Key.Enter);
        Wait(0.7);
        Assert.Equal("Yes", game.Canvas.Focus.Current?.Find<Label>()!.Text);
        game.Input.PostTouch(InputState.MouseFinger, new(5, 5), TouchPhase.Held);
        Press(Key.Enter);
        Assert.Equal(["no", "yes"], answers);
    }

    [Fact]
    public void No_hasty_key_agrees_to_a_loss()
    {
        Popup.ShowPopupWarning("Shop", "Sure", () => answers.Add("yes"), () => answers.Add("no"));
        for (var i = 0; i < 8; i++)
            Press(Key.Enter);
        Wait(0.5);
        Assert.Empty(answers);

        Press(Key.Enter);
        Press(Key.Enter);
        Assert.Equal(["no"], answers);
    }

    /// <summary>Each key that leaves a question answers it with no, even twice in a row.</summary>
    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.PadEast)]
    public void Leaving_a_question_says_no(Key key)
    {
        foreach (var question in (Action<string, string, Action, Action>[])[Ask, Warn, Ask])
        {
            answers.Clear();
            question("Shop", "Sure", () => answers.Add("yes"), () => answers.Add("no"));
            Wait(0.6);
            Press(key);
            Wait(0.5);
            Assert.Equal(["no"], answers);
        }

        static void Ask(string title, string text, Action yes, Action no) => Popup.ShowPopupYesNo(title, text, yes, no);

        static void Warn(string title, string text, Action yes, Action no) =>
            Popup.ShowPopupWarning(title, text, yes, no);
    }

    void Press(Key key)
    {
        game.Input.PostKey(key, isDown: true);
        game.Input.PostKey(key, isDown: false);
        Wait(0.05);
    }

    void Wait(double seconds) => game.Wait(seconds);
}
