namespace Velmora.UI;

/// <summary>Shows that the game waits for something: a light runs around a ring, once a second.</summary>
public sealed class Spinner : Widget
{
    const int Dots = 8;
    const float Radius = 14;

    readonly Picture dot = Game.Current.Pictures["panels/page_dot"];
    readonly Picture light = Game.Current.Pictures["panels/page_dot-shown"];

    public Spinner() => this.Sized(40, 40);

    protected override void Draw(Brush brush)
    {
        var lit = (int)(Game.Time.Real.Now * Dots) % Dots;
        for (var i = 0; i < Dots; i++)
        {
            var (x, y) = MathF.SinCos(i * MathF.Tau / Dots);
            var place = new Vector2(MathF.Round(x * Radius), MathF.Round(y * Radius));
            brush.Picture(i == lit ? light : dot, place, Pose.Rest, Look.Plain);
        }
    }
}
