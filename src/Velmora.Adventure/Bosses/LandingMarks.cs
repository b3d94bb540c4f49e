using Velmora.Enemies;
using Velmora.World.Landscapes;

namespace Velmora.Bosses;

/// <summary>
/// Marks where a boss will land, and the four cells beside it. On landing he fires to all four sides; arrows show where
/// the shots fly on.
/// </summary>
sealed class LandingMarks : Resident
{
    const float BlinkSeconds = 0.2f;
    const float HideSeconds = 0.15f;

    static readonly Vector2Int[] cross = [new(0, 0), new(-1, 0), new(1, 0), new(0, -1), new(0, 1)];

    readonly Sprite[] marks = new Sprite[cross.Length];
    ShotLine row = null!;
    ShotLine column = null!;

    protected override void OnCreated()
    {
        row = Object.Add(new ShotLine(this));
        column = Object.Add(new ShotLine(this));
        for (var i = 0; i < cross.Length; i++)
        {
            var cell = Object.AddChild("Mark");
            cell.LocalPosition = new Vector2(cross[i].x, -cross[i].y) + Landscape.Lift;
            marks[i] = cell.Add(
                new Sprite("great_blow/cell")
                {
                    Alpha = 0,
                    Order = Landscape.OnTheFloor,
                    IsUnlit = true,
                }
            );
        }
    }

    /// <param name="seconds">Seconds until the landing.</param>
    public void Show(Vector2Int middle, float seconds)
    {
        Object.LocalPosition = middle.Centre;
        row.Show(middle, Direction.Right, seconds, isTwoWay: true);
        column.Show(middle, Direction.Down, seconds, isTwoWay: true);
        for (var i = 0; i < cross.Length; i++)
        {
            marks[i].Object.IsActiveItself = GreatBlow.CanMark(Grid, middle + cross[i]);
            // With an odd number of fades, the cells stay marked until the landing.
            marks[i].FadeTo(1, BlinkSeconds).Repeat(Loop.Yoyo, 3);
        }
    }

    /// <summary>Takes the marks away, after the landing or because it will never come.</summary>
    public void Hide()
    {
        row.Hide();
        column.Hide();
        foreach (var mark in marks)
        {
            mark.KillTweens();
            mark.FadeTo(0, HideSeconds);
        }
    }
}
