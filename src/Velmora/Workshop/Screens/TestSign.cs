namespace Velmora.Workshop;

/// <summary>Tells that this is only a test, and leads back to the workbench.</summary>
sealed class TestSign : Framed
{
    const float BlinkSeconds = 0.45f;

    public TestSign(Action stop)
        : base("panels/tray", gap: 8, padding: 6)
    {
        var light = new Image("panels/waiting_mark");
        Add(light);
        Add(new Label("TestStage", Lettering.Clock));
        Add(new SignButton("back", stop).Named("StopTest"));
        light.FadeTo(0, BlinkSeconds).Repeat(Loop.Yoyo).InRealTime();
    }
}
