using Velmora.World.Landscapes;

namespace Velmora.Enemies;

/// <summary>
/// Marks the cells onto which a tower is about to fall, one after the other, as its shadow would reach them.
/// </summary>
sealed class MarkedLine : Component
{
    const float BlinkSeconds = 0.15f;

    /// <summary>Time from one cell's mark to the next.</summary>
    const float SecondsPerCell = 0.08f;

    readonly List<Sprite> marks = [];

    public void Show(Direction way, int count)
    {
        while (marks.Count < count)
            marks.Add(
                Object
                    .AddChild("Mark")
                    .Add(new Sprite("enemy/warning-cell") { Order = Landscape.OnTheFloor, IsUnlit = true })
            );
        Hide();
        for (var i = 0; i < count; i++)
        {
            marks[i].Object.LocalPosition = way.ToVector2() * (i + 1);
            // After an odd number of fades the cells stay marked until the tower falls.
            marks[i].FadeTo(1, BlinkSeconds).Delay(i * SecondsPerCell).Repeat(Loop.Yoyo, 3);
        }
    }

    public void Hide()
    {
        foreach (var mark in marks)
        {
            mark.KillTweens();
            mark.Alpha = 0;
        }
    }
}
