using Velmora.Online;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// The picture of a stage, with the badge that it needs. Locked stages are dark. All have a frame of one size, which
/// fits the largest; around a smaller stage its hedges go on.
/// </summary>
sealed class StageView : Widget
{
    /// <summary>The width and the height of the frame.</summary>
    public const float Side = StageText.LargestSize * StagePicture.Cell + 2 * (Rim + Margin);
    const float Rim = 2;

    /// <summary>Creatures in the outermost cells reach so far beyond them.</summary>
    const float Margin = 2;
    const float ClosedAlpha = 0.35f;

    readonly StagePicture picture = new(StageText.Begin(WorkshopCatalogue.Written.FirstWorld));
    readonly Image badge = new Image().At(Anchor.TopLeft, -11, 11);

    /// <summary>A ribbon on stages that nobody has played yet.</summary>
    readonly Badge news = new Badge().At(Anchor.BottomLeft, -3, 5).Hidden();

    public StageView()
    {
        Add(new Image("panels/plate").Fill());
        Add(picture.Fill(Rim));
        Add(badge);
        Add(news);
        news.Label.Say("New");
    }

    public bool IsNew
    {
        set => news.IsActiveItself = value;
    }

    public void Show(WorkshopStageData stage)
    {
        var isOpen = StagePlay.IsOpen(stage);
        if (stage.Map is { } map)
            picture.Show(map);
        picture.Alpha = isOpen ? 1 : ClosedAlpha;
        badge.Picture = Game.Pictures[
            isOpen ? WorkshopCatalogue.Written.Themes[stage.world - 1].SmallBadge : "small_badges/locked"
        ];
    }
}
