namespace Velmora.UI;

/// <summary>A switch with a ball, which lies at the right when it is on.</summary>
public sealed class Switch : Toggle
{
    readonly Image ball;

    public Switch(bool isOn = false, Action<bool>? changed = null)
        : base(isOn, changed)
    {
        Add(ball = new Image());
        OnTurned();
    }

    protected override void OnTurned() => ball.Picture = Game.Pictures[IsOn ? "panels/toggle-on" : "panels/toggle-off"];
}

/// <summary>A small box to tick, for one of several things in a row.</summary>
public sealed class TickBox : Toggle
{
    readonly Image box;

    public TickBox(bool isOn = false, Action<bool>? changed = null)
        : base(isOn, changed)
    {
        Add(box = new Image());
        OnTurned();
    }

    protected override void OnTurned() =>
        box.Picture = Game.Pictures[IsOn ? "panels/tick_box-on" : "panels/tick_box-off"];
}
