using Velmora.Arranging;

namespace Velmora.Workshop;

/// <summary>
/// A piece in the list. Pulled towards the stage, it hangs under the pointer; keys take it by holding Submit and going there.
/// Whoever only presses it is told how.
/// </summary>
public sealed class ButtonWorkshopObject : Slot
{
    const float LockedAlpha = 0.4f;

    readonly Vector2 toStage;
    int qtyClicks;

    /// <param name="toStage">The stage lies that way.</param>
    public ButtonWorkshopObject(WorkshopObject workshopObject, WorkshopTheme theme, Vector2 toStage)
    {
        (this.workshopObject, this.toStage) = (workshopObject, toStage);
        Add(new PiecePicture(workshopObject, theme) { Alpha = IsUnlocked ? 1 : LockedAlpha }.Fill((0, 3)));
        if (!IsUnlocked)
            Add(new Image("panels/locked").At(Anchor.BottomRight, -4, 5));
        this.Sized(48, 48);
    }

    public WorkshopObject workshopObject { get; }

    static WorkshopManager Manager => WorkshopManager.Instance;

    bool IsUnlocked => WorkshopManager.IsUnlocked(workshopObject);

    /// <summary>Along the list it scrolls.</summary>
    protected override bool WantsDrag(Vector2 way) =>
        way != Vector2.Zero && Vector2.Dot(way, toStage) > MathF.Abs(Vector2.Dot(way, new(toStage.Y, toStage.X)));

    protected override void OnDragBegan(Finger finger)
    {
        if (Take() is { } piece)
            Manager.Hands.Take(
                piece,
                finger.Position,
                new PiecePicture(workshopObject, Manager.currentTheme) { LetsTouchesPass = true }.Sized(64, 80)
            );
    }

    protected override void OnDragged(Finger finger) => Manager.Hands.MoveTo(finger.Position);

    protected override void OnDragEnded(Finger finger)
    {
        if (Game.Input.WasInterrupted)
            Manager.Hands.Cancel();
        else if (Manager.Hands.Carried is not null)
            Manager.Hands.Release();
    }

    protected override bool UseDirection(Vector2 way)
    {
        if (!ScreenKeys.Instance.IsSubmitHeld || way != toStage)
            return false;
        if (Take() is { } piece)
        {
            ScreenKeys.Instance.GoToGame();
            Manager.Frame.Take(piece);
        }
        return true;
    }

    protected override void OnClicked()
    {
        base.OnClicked();
        if (!IsUnlocked)
            TellLock();
        else if (++qtyClicks > 1)
            Tell("AlertDragItem");
    }

    /// <summary>Out of the list, if he may have it.</summary>
    ICarried? Take()
    {
        qtyClicks = 0;
        if (!Manager.Hands.Holds.AreFree)
            return null;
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
