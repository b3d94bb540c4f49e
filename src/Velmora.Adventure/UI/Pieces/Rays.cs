namespace Velmora.UI;

/// <summary>Rays that turn slowly behind something that the player has won.</summary>
public sealed class Rays : Widget
{
    const float Speed = 12;
    const int Count = 12;

    readonly Picture ray = Game.Current.Pictures["hud/ray"];
    readonly float reach;

    /// <param name="reach">How far a panel has room for the rays. Without it they fill the window.</param>
    public Rays(float reach = float.PositiveInfinity)
    {
        this.reach = reach;
        Add(new RotateZ { speed = Speed });
    }

    protected override void Draw(Brush brush)
    {
        var far = Math.Min(reach, Game.Canvas.Size.Length() / 2);
        for (var i = 0; i < Count; i++)
        {
            var pose = Pose.Rest with { Scale = new(far / ray.Size.X), Turn = i * 360 / Count };
            brush.Picture(ray, Vector2.Zero, pose, Look.Plain);
        }
    }
}
