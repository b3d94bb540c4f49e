using Velmora.Arranging;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// A piece in the palette. The player can drag it to the stage, or press it and then the cell where it should stand.
/// </summary>
public sealed class ButtonWorkshopObject : Slot
{
    const float LockedAlpha = 0.4f;

    readonly Vector2 toStage;
    readonly PullOut pull;

    /// <param name="toStage">The direction from the palette to the stage.</param>
    public ButtonWorkshopObject(WorkshopObject workshopObject, WorkshopTheme theme, Vector2 toStage)
    {
        this.workshopObject = workshopObject;
        this.toStage = toStage;
        pull = new(
            Manager.Hands,
            Manager.Frame,
            toStage,
            Take,
            () => new PiecePicture(workshopObject, theme) { LetsTouchesPass = true }.Sized(64, 80),
            isChosen => IsChosen = isChosen
        );
        Add(new PiecePicture(workshopObject, theme) { Alpha = IsUnlocked ? 1 : LockedAlpha }.Fill((0, 3)));
        if (!IsUnlocked)
            Add(new Image("panels/locked").At(Anchor.BottomRight, -4, 5));
        this.Sized(48, 48);
    }

    public WorkshopObject workshopObject { get; }

    static WorkshopManager Manager => WorkshopManager.Instance;

    bool IsUnlocked => WorkshopManager.IsUnlocked(workshopObject);

    protected override bool WantsDrag(Vector2 way) => PullOut.IsTowards(toStage, way);

    protected override bool ComesOutOfLists => true;

    protected override void OnDestroyed() => pull.Forget();

    protected override void OnDragBegan(Finger finger) => pull.Begin(finger);

    protected override void OnDragged(Finger finger) => pull.Move(finger);

    protected override void OnDragEnded(Finger finger) => pull.End();

    protected override void OnClicked()
    {
        base.OnClicked();
        if (!IsUnlocked)
        {
            TellLock();
            return;
        }
        Manager.Bench.Brush = null;
        pull.Choose(this);
    }

    /// <summary>Makes the piece for the stage; null if it is locked or the stage has its only cart already.</summary>
    ICarried? Take()
    {
        if (!IsUnlocked)
            TellLock();
        else if (workshopObject.type == WorkshopObject.Type.Minecart && Track.CartOf(Manager.Map) is not null)
            Tell("MinecartLimit");
        else
            return Manager.Bench.Make(workshopObject);
        return null;
    }

    void TellLock() => WorkshopManager.TellLock(this, workshopObject.WorldId);

    void Tell([ContentName(ContentKind.Text)] string key) =>
        ScreenNotifications.Instance.ShowBalloonNotification(key, this);
}
