using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// Shows the unfinished stage as small as others will find it, with its place, and says what is missing before it can
/// be published.
/// </summary>
sealed class DraftCard : Widget
{
    readonly WorkshopManager manager = WorkshopManager.Instance;
    readonly StagePicture picture = new(WorkshopManager.Instance.Map);
    readonly Label missing = new("CompleteBeforePublish", Lettering.Note);

    public DraftCard(WorkshopTheme theme)
    {
        Add(new Image("panels/well").Fill(new Insets(0, 0, 0, -1)));
        Add(
            new Column(gap: 6, padding: 6)
            {
                new Widget { picture.Fill(3), new Image("panels/picture_frame").Fill() }.Growing(),
                new Row(gap: 5, along: Align.Center)
                {
                    new Image(theme.SmallBadge),
                    new Label(theme.TextKey, Lettering.Bold),
                },
                missing,
            }.Fill()
        );
        manager.Changed += Show;
        Show();
    }

    protected override void OnDestroyed() => manager.Changed -= Show;

    void Show()
    {
        picture.Show(manager.Map);
        missing.IsActiveItself = !manager.IsWon;
    }
}
