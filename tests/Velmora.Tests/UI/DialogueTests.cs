using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Start;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.UI;

public sealed class DialogueTests : IDisposable
{
    readonly Game game = GameScene.Create(new Outside());
    int ended;

    static ScreenDialogue Dialogue => ScreenDialogue.Instance;
    static Label Words => Dialogue.contentScreen.Find<Label>()!;

    public DialogueTests() => game.Texts.Add("English", "Talk0 = Oh, you {0}.\nTalk1 = Go on!\nTalk3 = Never read.");

    public void Dispose() => game.Dispose();

    void Wait(double seconds) => game.Wait(seconds);

    void Start() =>
        Dialogue.StartDialogue(
            ScreenDialogue.NpcName.None,
            "Talk",
            () => ended++,
            customDialogueParameters:
            [
                ["there"],
            ]
        );

    [Fact]
    public void Letters_rest_after_a_comma_and_a_press_shows_the_line()
    {
        Start();
        Wait(0.06);
        Assert.Equal("Oh, you there.", Words.Text);
        var atComma = Words.ShownCharacters;
        Assert.Equal(3, atComma);
        Wait(0.09);
        Assert.Equal(atComma, Words.ShownCharacters);

        // The tap is far from the dialogue's box.
        game.Input.PostTouch(1, new(5, 5), TouchPhase.Began);
        game.Input.PostTouch(1, new(5, 5), TouchPhase.Ended);
        Wait(0.03);
        Assert.Equal(Words.CharacterCount, Words.ShownCharacters);
        Dialogue.ButtonDialogueBox();
        Wait(0.02);
        Assert.Equal("Go on!", Words.Text);
        Assert.Equal(0, ended);
    }

    /// <summary>
    /// Presses just after the last letter matter most: one that was meant to show the whole text must not turn the
    /// page, but still gets a reaction.
    /// </summary>
    [Fact]
    public void No_press_on_a_talk_is_lost()
    {
        for (var steps = 30; steps < 150; steps += 3)
        {
            Start();
            Wait(steps / 120.0);
            var before = Seen();
            game.Input.PostTouch(1, new(5, 5), TouchPhase.Began);
            game.Input.PostTouch(1, new(5, 5), TouchPhase.Ended);
            Wait(0.02);
            Assert.True(before != Seen(), $"After {steps} steps.");
        }

        static (string, bool) Seen() => (Words.Text, Dialogue.KeysReach.IsActiveItself);
    }

    [Fact]
    public void The_dark_portal_speaks_to_whoever_steps_onto_it()
    {
        LocationManager.Instance.currentPlayingStageId = 3;
        LocationManager.Instance.MoveToCheckpoint(fromTown: true, null);
        Wait(5);
        Step(Key.Left);
        Assert.False(ScreenManager.Instance.IsScreenOpen(Dialogue));
        Step(Key.Right);
        Assert.Equal(game.Texts["DialoguePortalTutorial0"], Words.Text);

        for (var press = 0; press < 4; press++)
            Dialogue.ButtonDialogueBox();
        Step(Key.Left);
        Assert.False(ScreenManager.Instance.IsScreenOpen(Dialogue));
        Assert.False(GameManager.Instance.player.isMoving);

        void Step(Key key)
        {
            game.Input.PostKey(key, isDown: true);
            Wait(0.05);
            game.Input.PostKey(key, isDown: false);
            Wait(0.5);
        }
    }

    [Fact]
    public void It_ends_once_and_only_by_itself_and_may_begin_again_at_once()
    {
        Dialogue.StartDialogue(ScreenDialogue.NpcName.Raccoon, "Talk", Start);
        Dialogue.Back();
        Dialogue.Confirm();
        Assert.True(ScreenManager.Instance.IsScreenOpen(Dialogue));
        ReadAll();
        Wait(1);
        Assert.True(Dialogue.IsShown, "The next one began while the first was closing.");

        ReadAll();
        Dialogue.ButtonDialogueBox();
        Wait(1);
        Assert.Equal((1, false), (ended, Dialogue.IsShown));

        static void ReadAll()
        {
            for (var press = 0; press < 4; press++)
                Dialogue.ButtonDialogueBox();
        }
    }
}
