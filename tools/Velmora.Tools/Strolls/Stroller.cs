using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Tools.Chance;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tools.Strolls;

/// <summary>Plays a stroll word by word. <see cref="Strolls"/> explains the words.</summary>
sealed class Stroller(Visitor visitor)
{
    const float PatienceSeconds = 40;

    /// <summary>Seconds for which the player looks at a button before he presses it.</summary>
    const float LookSeconds = 0.4f;

    /// <summary>Seconds within which an optional button appears, if at all.</summary>
    const float LongestDelaySeconds = 2;

    public Visitor Visitor => visitor;

    /// <summary>How many stages the player has begun to build.</summary>
    public int Drafts { get; set; }

    /// <summary>Further words, for those that need the whole game, such as closing it.</summary>
    public Dictionary<string, Action> OtherWords { get; } = [];

    static LocationManager Places => LocationManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;

    /// <summary>Describes where the player is and what keeps him from walking.</summary>
    public static string Scene =>
        $"Place: {Places.currentLocation?.Object.Name ?? "none"}. "
        + $"Screens: {string.Join(", ", Screens.OpenScreens.Select(static screen => screen.GetType().Name))}. "
        + (Screens.currentScreen is ScreenPopup ? $"He reads \"{Question}\" " : "")
        + $"Held: {string.Join(", ", Game.Current.Held)}.";

    static string Question => ScreenPopup.Instance.contentScreen.Find<Label>("Message")!.Text;

    /// <exception cref="TimeoutException">
    /// Something doesn't appear in time. The message says where the player is.
    /// </exception>
    public void Follow(string words)
    {
        foreach (var word in words.Split(' '))
        {
            visitor.Tell(word);
            if (char.IsUpper(word[0]))
                Press(word.TrimEnd('?'), isSure: !word.EndsWith('?'));
            else if (OtherWords.TryGetValue(word, out var doWord))
                doWord();
            else if (word.Split(':') is var parts)
                StrollWords.All[parts[0]](this, parts.ElementAtOrDefault(1) ?? "");
        }
    }

    /// <summary>Opens the screen, or presses the key or button, that has this name.</summary>
    void Press(string name, bool isSure)
    {
        if (name.StartsWith("Screen", StringComparison.Ordinal))
            Screens.ShowUpon(Screens.Screen(ScreenManager.Find(name)));
        else if (name == nameof(Key.Escape))
        {
            Until(static () => Visitor.IsQuiet, "quiet");
            visitor.Press(Key.Escape);
        }
        else
        {
            Until(
                () => Visitor.IsQuiet && Find(name) is not null,
                name,
                isSure ? PatienceSeconds : LongestDelaySeconds,
                isSure
            );
            visitor.Wait(LookSeconds);
            if (Find(name) is not { } button)
                return;
            if (Visitor.IsReached(button))
                visitor.Tap(button);
            else
                // The button is further down in its list, where a finger doesn't reach it.
                button.Click();
        }
        visitor.Wait(LookSeconds);
    }

    /// <summary>Finds a button by its name or by its text.</summary>
    static Pressable? Find(string name) =>
        ScreenButtons
            .On(Game.Current.Canvas)
            .Where(button =>
                button.Name == name
                || button.FindAll<Label>().Any(label => label.IsActive && label.Text == Game.Current.Texts[name])
            )
            .MaxBy(Visitor.IsReached);

    /// <summary>
    /// Waits until the condition is met. Meanwhile the player answers screens that open unasked, such as presents.
    /// </summary>
    /// <exception cref="TimeoutException">The condition isn't met in time.</exception>
    public void Until(Func<bool> condition, string what, float atMost = PatienceSeconds, bool isSure = true)
    {
        for (var end = Game.Current.Time.Real.Now + atMost; !condition(); )
        {
            if (Game.Current.Time.Real.Now > end)
                if (isSure)
                    throw new TimeoutException($"He waits in vain for {what}. {Scene}");
                else
                    return;
            if (!visitor.WaitUntil(condition, atMost: 1) && isSure && CameUnasked)
                visitor.Answer(tries: 0);
        }
    }

    /// <summary>Waits until nothing keeps the hero from walking.</summary>
    public void UntilFree() => Until(static () => Visitor.IsFree, "his feet");

    /// <summary>Waits until the hero can walk in the place where he is going.</summary>
    public void UntilArrived() => Until(static () => Visitor.IsFree && !Places.IsOnTheWay, "his feet");

    static bool CameUnasked =>
        !Screens.Animating
        && Screens.currentScreen
            is ScreenDialogue
                or ScreenItemEarned
                or ScreenLetter
                or Presents.ScreenLevelUp
                or Presents.ScreenDailyReward
                or Dungeon.ScreenDungeonBoost
                or Dungeon.ScreenDungeonPrize
                or Shops.ScreenAccessoryOffer;
}
