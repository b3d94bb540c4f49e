namespace Velmora.UI;

/// <summary>
/// Sits on a button's upper right corner and tells that something new waits behind it. The mark is red until the player
/// has had it in sight for a while, then a quiet dot, because a constant call is soon ignored. During a lesson it is
/// quiet from the start.
/// </summary>
public sealed class WaitingMark : Image
{
    const float CallSeconds = 5;

    const string Calling = "panels/waiting_mark";
    const string Quiet = "panels/waiting_mark-seen";

    public WaitingMark()
        : base(Calling)
    {
        this.At(Anchor.TopRight, 3, 3).Floating();
        Add(new Calming());
    }

    sealed class Calming : Component, IUpdated
    {
        float seenSeconds;

        Image Mark => (Image)Object;

        public void Update()
        {
            if (seenSeconds >= CallSeconds || !IsSeen())
                return;
            seenSeconds = Rests.Instance.LessonHolds.AreFree ? seenSeconds + Game.Time.Real.Delta : CallSeconds;
            if (seenSeconds >= CallSeconds)
                Mark.Picture = Game.Pictures[Quiet];
        }

        /// <summary>When something waits again, the mark is red again.</summary>
        protected override void OnDisabled()
        {
            if (Mark.IsActiveItself)
                return;
            seenSeconds = 0;
            Mark.Picture = Game.Pictures[Calling];
        }

        /// <summary>Behind an open screen the HUD is active but faded out, so the mark can't be seen.</summary>
        bool IsSeen()
        {
            for (Widget? place = Mark; place is not null; place = place.Parent as Widget)
                if (place.Alpha == 0)
                    return false;
            return true;
        }
    }
}
