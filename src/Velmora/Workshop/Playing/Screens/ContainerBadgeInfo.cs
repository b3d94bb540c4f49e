using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>The bubble with a badge's name, and the stage that must be finished for it.</summary>
public sealed class ContainerBadgeInfo : InfoBubble
{
    public void Show(int badgeId, Widget beside)
    {
        Tell(badgeId);
        Open(beside);
    }

    public void ShowForAMoment(int badgeId, Widget beside)
    {
        Tell(badgeId);
        OpenForAMoment(beside);
    }

    void Tell(int badgeId)
    {
        var (stage, world) = WorldBadge.Wanted(badgeId);
        Title.Say("BadgeName", world);
        Description.Say(WorldBadge.IsWon(badgeId) ? "UnlockedInStage" : "LockedByStage", stage, world);
    }
}
