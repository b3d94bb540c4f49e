using Velmora.World.Landscapes;

namespace Velmora.Workshop;

/// <summary>A sign that rises from a cell which can't be painted, because something stands there.</summary>
sealed class RefusalSign : Component
{
    const float Height = 0.4f;
    const float ShowSeconds = 0.15f;
    const float RiseSeconds = 0.3f;
    const float ReadSeconds = 0.55f;
    const float HideSeconds = 0.1f;

    readonly Sprite sign = new("cells/blocked") { Order = int.MaxValue / 2, Alpha = 0 };

    protected override void OnCreated() => Object.Add(sign);

    public void Rise(Vector2Int cell)
    {
        Game.Tweens.Kill(sign);
        Object.KillTweens();
        sign.Alpha = 0;
        Object.LocalPosition = cell.Centre + Landscape.Lift;
        sign.FadeTo(1, ShowSeconds).InRealTime();
        Object.MoveLocalTo(Object.LocalPosition + new Vector2(0, Height), RiseSeconds).InRealTime();
        sign.FadeTo(0, HideSeconds).Delay(ReadSeconds).InRealTime();
    }
}
