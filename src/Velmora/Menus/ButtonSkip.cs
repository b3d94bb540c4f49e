using Velmora.UI;

namespace Velmora.Menus;

/// <summary>
/// The button that skips a puzzle. A stage that the player has paid for once can be skipped again for free.
/// </summary>
public sealed class ButtonSkip() : PartKey(Part.Skip)
{
    public override void Press()
    {
        if (Places.currentStage is not { completed: false })
            return;
        // A player who skips puzzles needs no hint about starting them anew.
        Save.KnowsRestart = true;
        var (world, stage) = (Places.currentPlayingWorldId, Places.currentPlayingStageId);
        if (Save.StageAlreadySkipped(world, stage, Places.playingHardStage))
            Places.SkipStage(dontReceivePuzzleXp: false);
        else
            Open<ScreenSkip>();
    }
}
