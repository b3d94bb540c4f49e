using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>Shows that this is only a test, with a button back to the workbench.</summary>
sealed class TestSign : Framed
{
    const float BlinkSeconds = 0.45f;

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
