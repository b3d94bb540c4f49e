using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>The sign over a stage that its builder tries out, with a button back to the workbench.</summary>
sealed class TestSign : Framed
{
    const float BlinkSeconds = 0.45f;

    /// <summary>
    /// Held just after a test has begun. The button rests meanwhile, so that a second press which was meant to start
    /// the test doesn't end it.
    /// </summary>
    readonly Holds rests = WorkshopManager.Instance.Test.Rests;
    readonly SignButton back;

    public TestSign(Action stop)
        : base("panels/tray", gap: 8, padding: 6)
    {
        var light = new Image("panels/waiting_mark");
        Add(light);
        Add(new Label("TestStage", Lettering.Clock));
        Add(back = new SignButton("back", stop).Named("StopTest"));
        light.FadeTo(0, BlinkSeconds).Repeat(Loop.Yoyo).InRealTime();
        rests.Changed += Show;
        Show(!rests.AreFree);
    }

    protected override void OnDestroyed() => rests.Changed -= Show;

    void Show(bool isResting) => back.IsEnabled = !isResting;
}
