using Velmora.UI;
using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>
/// A stage that a player has built. Others find no coins and learn nothing there. It is won with the last enemy or the
/// last plate.
/// </summary>
public class WorkshopStage : Stage
{
    /// <summary>The columns of wall, at both sides together, that the camera doesn't show.</summary>
    const float HiddenColumns = 1.75f;

    public override bool IsEqualForAll => true;
    public override bool Teaches => false;
    public override bool HelpsQuests => false;
    public override bool DropsCoins => false;
    public override bool LosesByLeaving => false;

    /// <summary>The columns that are seen: the same part of the stage as its builder sees.</summary>
    public override float? Columns => Grid.Width - HiddenColumns;

    /// <summary>The land around it is plain, because small stages would look lost among woods.</summary>
    public override Panorama? WideView => Panorama.Of(Grid);

    /// <summary>Returns a stage that can be played.</summary>
    /// <param name="map">The map, as <see cref="StageText.Read"/> returns it.</param>
    public static StageTemplate Template(MapFile map) => new(map.Name, new(Placement.CutPaths(map)));

    public override void Furnish(ScreenIngame hud) =>
        hud.ShowOnly(
            isPuzzle ? ScreenIngame.TopBarTypes.HeartsAndRestart : ScreenIngame.TopBarTypes.OnlyHearts,
            ScreenIngame.BottomBarTypes.Workshop
        );

    public override void Reward(bool dontReceivePuzzleXp) { }
}
