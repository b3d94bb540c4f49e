using Velmora.World.Landscapes;

namespace Velmora.Bosses;

/// <summary>
/// Where a jump ends that fires to all four sides: there, and on the cells beside, which the shots reach at once.
/// </summary>
sealed class LandingMarks : Resident
{
    const float BlinkSeconds = 0.2f;
    const float HideSeconds = 0.15f;

    /// <summary>Below all that stands there.</summary>
    const int OnTheFloor = -500;

    static readonly Vector2Int[] cross = [new(0, 0), new(-1, 0), new(1, 0), new(0, -1), new(0, 1)];

    readonly Sprite[] marks = new Sprite[cross.Length];

    protected override void OnCreated()
    {
        for (var i = 0; i < cross.Length; i++)
        {
            var cell = Object.AddChild("Mark");
            cell.LocalPosition = new Vector2(cross[i].x, -cross[i].y) + Landscape.Lift;
            marks[i] = cell.Add(new Sprite("great_blow/cell") { Alpha = 0, Order = OnTheFloor });
        }
    }

    public void Show(Vector2Int middle)
    {
        Object.LocalPosition = middle.Centre;
        for (var i = 0; i < cross.Length; i++)
        {
            marks[i].Object.IsActiveItself = Grid.GetAboveFloorId(middle + cross[i]) is not ("" or TileCodes.WALL);
            // An odd number: they stay marked until he is there.
            marks[i].FadeTo(1, BlinkSeconds).Repeat(Loop.Yoyo, 3);
        }
    }

    public void Hide()
    {
        foreach (var mark in marks)
        {
            mark.KillTweens();
            mark.FadeTo(0, HideSeconds);
        }
    }
}
