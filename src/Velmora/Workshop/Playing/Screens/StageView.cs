using Velmora.Online;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// The picture of a stage, with the badge that it needs. Locked stages are dark. There is room for the largest stage.
/// </summary>
sealed class StageView : Widget
{
    public const float Side = StageText.LargestSize * StagePicture.Cell + 2 * Rim;
    const float Rim = 2;
    const float ClosedAlpha = 0.35f;

    static readonly string[] badges =
    [
        "small_badges/testroom",
        .. Worlds.All.Select(world => $"small_badges/{world.Name.ToLowerInvariant()}"),
    ];

    readonly StagePicture picture = new(StageText.Begin(WorkshopCatalogue.Written.Themes[1]));
    readonly Image badge = new Image().At(Anchor.TopLeft, -7, 7);

    /// <summary>Holds the picture closely, so that small stages aren't lost between hedges.</summary>
    readonly Widget frame;

    public StageView() =>
        Add(frame = new Widget { new Image("panels/plate").Fill(), picture.Fill(Rim), badge }.At(Anchor.Center));

    public void Show(WorkshopStageData stage)
    {
        var isOpen = StagePlay.IsOpen(stage);
        if (stage.Map is { } map)
            picture.Show(map);
        var size = picture.FitInto(new Vector2(Side - 2 * Rim)) + new Vector2(2 * Rim);
        frame.Sized(size.X, size.Y);
        picture.Alpha = isOpen ? 1 : ClosedAlpha;
        badge.Picture = Game.Pictures[isOpen ? badges[stage.world - 1] : "small_badges/locked"];
    }
}
