using Velmora.Online;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// How many players have won a stage, and their percentage among those who have tried, shown in turns.
/// </summary>
sealed class WinBar : Row
{
    const float Seconds = 5;
    const float FadeSeconds = 0.15f;

    readonly Bar bar = new();
    readonly Label wins = new(style: Lettering.Bold);
    readonly Label share = new(style: Lettering.Bold);

    public WinBar()
        : base(gap: 5)
    {
        IsRead = true;
        Add(new Image("workshop_icons/wins"));
        Add(bar.Growing());
        Add(new Widget { wins.Fill(), share.Fill() }.Sized(42, 12));
        Add(new Turns(this));
    }

    public void Show(WorkshopStageData stage)
    {
        var part = stage.qtyPlays == 0 ? 0 : Math.Min(1, (float)stage.qtyCompleted / stage.qtyPlays);
        bar.Share = part;
        wins.Number = stage.qtyCompleted;
        share.Text = string.Create(CultureInfo.InvariantCulture, $"{part * 100:F1}%");
    }

    sealed class Turns(WinBar bar) : Component
    {
        protected override void OnEnabled() => StartRoutine(Alternate());

        IEnumerator<Wait> Alternate()
        {
            bar.wins.Alpha = 1;
            bar.share.Alpha = 0;
            while (true)
            {
                yield return Wait.RealSeconds(Seconds);
                var showsShare = bar.wins.Alpha > 0.5f;
                bar.wins.FadeTo(showsShare ? 0 : 1, FadeSeconds).InRealTime();
                bar.share.FadeTo(showsShare ? 1 : 0, FadeSeconds).InRealTime();
            }
        }
    }
}
