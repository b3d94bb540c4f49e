using Velmora.Enemies;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// Lives in the stages with the first enemies that strike back. As soon as he sees the first frame close around him he is told
/// what it means, and never again. Whoever strikes then sees it at once.
/// </summary>
[MapExtra("second-blow")]
sealed class SecondBlowLesson : Component
{
    const float LookSeconds = 0.1f;

    /// <summary>The first blow comes slowly: somebody lost a heart while he read what its frame means.</summary>
    const float Slowness = 0.25f;
    const float ReadSeconds = 2;

    static SaveManager Save => SaveManager.Instance;

    protected override void Start()
    {
        if (!Save.KnowsSecondBlow)
            StartRoutine(Tell(Get<Stage>()!));
    }

    static IEnumerator<Wait> Tell(Stage stage)
    {
        while (LocationManager.Instance.currentStage != stage || !IsFrameSeen())
            yield return Wait.Seconds(LookSeconds);
        Save.KnowsSecondBlow = true;
        ScreenNotifications.Instance.ShowDefaultNotification("SecondBlowHint");

        using var slow = new SlowTime(stage.Game.Time);
        var end = stage.Game.Time.Real.Now + ReadSeconds;
        yield return Wait.Until(() =>
            stage.Game.Time.Real.Now >= end || !IsFrameSeen() || GameManager.Instance.player.Gestures.HasDrawnBack
        );

        bool IsFrameSeen() =>
            stage
                .Object.FindAllBelow<Enemy>()
                .Exists(static enemy => !enemy.dead && enemy.ShowsAim(GameManager.Instance.player.currentPosIndex));
    }

    sealed class SlowTime : IDisposable
    {
        readonly GameTime time;

        public SlowTime(GameTime time) => (this.time, time.Scale) = (time, Slowness);

        public void Dispose() => time.Scale = 1;
    }
}
