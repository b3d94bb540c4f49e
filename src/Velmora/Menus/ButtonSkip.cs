using Velmora.UI;

namespace Velmora.Menus;

/// <summary>Past a puzzle. Who has paid for it once may always pass.</summary>
public sealed class ButtonSkip() : PartKey(Part.Skip)
{
    public override void Press()
    {
        if (Places.currentStage is not { completed: false })
            return;
        SaveManager.Instance.KnowsRestart = true;
        var (world, stage) = (Places.currentPlayingWorldId, Places.currentPlayingStageId);
        if (Save.StageAlreadySkipped(world, stage, Places.playingHardStage))
            Places.SkipStage(dontReceivePuzzleXp: false);
        else
            Open<ScreenSkip>();
    }
}
