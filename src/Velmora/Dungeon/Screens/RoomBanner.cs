using Velmora.Engine.Text;
using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>
/// A band that crosses the window between two rooms. It shows how far the hero is, and how far the next chest is.
/// </summary>
public sealed class RoomBanner : Manager<RoomBanner>
{
    const float Height = 96;
    const float GreatestWidth = 420;
    const float Dimness = 0.6f;
    const float FadeSeconds = 0.3f;
    const float HopDelay = 0.8f;
    const float ShowSeconds = 1.8f;
    const float LeaveSeconds = 0.2f;

    /// <summary>The band comes from so far right of the middle.</summary>
    const float FirstPosition = 200;

    /// <summary>The band leaves to so far left of the middle.</summary>
    const float LastPosition = -500;

    static readonly TextStyle many = Lettering.Plate.Large();

    Widget? all;
    Widget band = null!;
    RoomPath path = null!;
    Label number = null!;
    Routine? show;

    void Build()
    {
        all = new Widget("Room Banner")
        {
            new Shade(Dimness).Fill(),
            new Widget
            {
                new Shade(1).Fill(),
                new Column(gap: 4, across: Align.Center, along: Align.Center)
                {
                    new Row(gap: 3, across: Align.End)
                    {
                        new Label(style: many with { Color = Color.Parse("#fedb6d") }).In(out number),
                        new Label(style: Lettering.Plate) { Text = $"/{Descent.NumberOfStages}" },
                    },
                    new RoomPath().In(out path),
                }
                    .Fill((12, 6))
                    .In(out band),
            }
                .Fill(Anchor.Left, Anchor.Right)
                .High(Height),
        }
            .Fill()
            .Hidden();
        all.LetsTouchesPass = true;
        ScreenManager.Instance.Above.Add(all);
    }

    /// <summary>Shows the band in real time, because the game may be paused meanwhile.</summary>
    /// <param name="left">The room that the hero has left, from 1.</param>
    public void AnimateStageTransition(int left)
    {
        if (all is null)
            Build();
        show?.Stop();
        show = StartRoutine(Show(left));
    }

    IEnumerator<Wait> Show(int left)
    {
        path.Wide(Math.Min(GreatestWidth, Game.Canvas.Size.X - 24));
        Game.Canvas.ArrangeNow();
        path.Show(left);
        number.Number = left;
        all!.Alpha = 0;
        all.IsActiveItself = true;
        all.FadeTo(1, FadeSeconds).InRealTime();
        Slide(FirstPosition, 0, HopDelay, Ease.OutQuad);
        yield return Wait.RealSeconds(HopDelay);

        path.HopTo(left + 1);
        number.Number = left + 1;
        number.ScaleTo(1.3f, FadeSeconds).Repeat(Loop.Yoyo, 2).InRealTime();
        yield return Wait.RealSeconds(ShowSeconds - HopDelay);

        Slide(0, LastPosition, LeaveSeconds, Ease.InQuad);
        all.FadeTo(0, LeaveSeconds).InRealTime();
        yield return Wait.RealSeconds(LeaveSeconds);
        all.IsActiveItself = false;
    }

    void Slide(float from, float to, float seconds, Ease ease) =>
        Game
            .Tweens.Value(band, from, to, seconds, x => band.AnchoredPosition = new Vector2(x, band.AnchoredPosition.Y))
            .Ease(ease)
            .InRealTime();

    /// <summary>A dark area, with golden edges if it is opaque.</summary>
    sealed class Shade(float alpha) : Widget
    {
        static readonly Color dark = Color.Parse("#2a203e");
        static readonly Color edge = Color.Parse("#e68f12");

        protected override void Draw(Brush brush)
        {
            brush.Rectangle(Corner, Size, dark.WithAlpha(alpha));
            if (alpha < 1)
                return;
            brush.Rectangle(Corner, Size with { Y = 2 }, edge);
            brush.Rectangle(Corner + new Vector2(0, Size.Y - 2), Size with { Y = 2 }, edge);
        }
    }
}
