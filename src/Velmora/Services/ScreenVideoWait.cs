using Velmora.UI;

namespace Velmora.Services;

/// <summary>
/// Shown while a film is loading. Nothing below it can be pressed; a player who doesn't want to wait goes back.
/// </summary>
public sealed class ScreenVideoWait : Screen<ScreenVideoWait>
{
    const float CheckSeconds = 0.5f;
    const float PatienceSeconds = 3;

    Routine? check;

    protected override Widget Build() =>
        new Column(gap: 14, across: Align.Center)
        {
            new Spinner(),
            new Label("Wait", Lettering.Plate),
            new Button("SkipStage", ButtonSkipLoadingRewarded, Tone.Cream).Wide(110),
        };

    public override void Back() => ButtonSkipLoadingRewarded();

    public void ButtonSkipLoadingRewarded() => Screens.Hide(this);

    public override void Show(float delay)
    {
        base.Show(delay);
        check?.Stop();
        check = StartRoutine(CheckForVideo());
    }

    public override void Hide()
    {
        check?.Stop();
        base.Hide();
    }

    IEnumerator<Wait> CheckForVideo()
    {
        var ads = AdsManager.Instance;
        for (var waited = 0f; waited < PatienceSeconds; waited += CheckSeconds)
        {
            yield return Wait.RealSeconds(CheckSeconds);
            if (ads.HasRewardedVideo)
            {
                Screens.Hide(this);
                ads.ShowRewardedVideo();
                yield break;
            }
        }
        Screens.Hide(this);
        ScreenPopup.Instance.ShowPopupOk("Message", "NoRewardedVideoAvailable");
    }
}
