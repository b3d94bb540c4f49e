using Velmora.Bag;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Online;
using Velmora.UI;

namespace Velmora.Tools.Chance;

/// <summary>
/// Answers whatever the game asks while the player is busy with something else: questions with a random button. Screens
/// that ask nothing are closed.
/// </summary>
/// <param name="isCareful">The player's latest save is on the server, so he chooses that one.</param>
sealed class ScreenAnswers(GameRandom chance, bool isCareful, Action<string> tell)
{
    /// <summary>The texts of all pop-ups that the player has seen.</summary>
    readonly HashSet<string> popupsRead = [];

    /// <summary>
    /// Whether another player is taking over the computer. He chooses his own save, whatever save is on the computer.
    /// </summary>
    public bool IsChangingPlayer { get; set; }

    /// <summary>
    /// How often the player has chosen between two saves, and so may have given up what was in the other.
    /// </summary>
    public int SavesGivenUp { get; private set; }

    /// <summary>Decides whether the player looks at a screen on purpose, so that it must stay open.</summary>
    public Func<ScreenBaseModel, bool> LooksAt { get; set; } = static _ => false;

    /// <summary>Whether the player was told that the server has refused something for this reason.</summary>
    public bool WasToldOf(Refusal refusal) => popupsRead.Contains(Game.Current.Texts[RefusalNotice.WordsFor(refusal)]);

    public void Give()
    {
        var screens = ScreenManager.Instance;
        if (screens.Animating || screens.currentScreen is not ScreenBaseModel { LetsPlayerWalk: false } screen)
            return;
        if (screen is not (ScreenPopup or ScreenSaveOverrideChecker))
        {
            if (screen is ScreenCharacterSelect || LooksAt(screen))
                return;
            screen.Back();
            screen.Back();
        }
        else if (ScreenButtons.On(screen.contentScreen).ToList() is { Count: > 0 } keys)
        {
            if (screen is ScreenPopup)
                popupsRead.Add(screen.contentScreen.Find<Label>("Message")!.Text);
            var isPlain = IsChangingPlayer || isCareful && screen is ScreenSaveOverrideChecker;
            var key = isPlain ? keys[^1] : chance.Pick(keys);
            tell($"answers {screen.GetType().Name}: {key.Name}");
            if (AccountSync.Instance.syncingAccount && !isCareful && !IsChangingPlayer)
                SavesGivenUp++;
            key.Click();
        }
    }
}
