using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// Explains white frames once the player has seen one and has time to read. The blow that such a frame announces falls
/// before he could.
/// </summary>
public sealed class WhiteFrameLesson : Manager<WhiteFrameLesson>
{
    internal const string Words = "WhiteFrameHint";

    static SaveManager Save => SaveManager.Instance;

    /// <summary>Whether the player has seen a white frame since the game's start.</summary>
    internal bool HasSeenOne { get; set; }

    protected override void Start() => Hints.Instance.Teach(IsNeeded, Tell);

    bool IsNeeded() =>
        HasSeenOne && !Save.KnowsWhiteFrame && LocationManager.Instance.currentLocation is { IsCalm: true };

    static void Tell()
    {
        Save.KnowsWhiteFrame = true;
        ScreenNotifications.Instance.ShowDefaultNotification(Words);
    }
}
