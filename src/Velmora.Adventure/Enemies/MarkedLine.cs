using Velmora.World.Landscapes;

namespace Velmora.Enemies;

/// <summary>Marks the cells onto which somebody is about to fall, one after the other: so his shadow would reach them.</summary>
sealed class MarkedLine : Component
{
    const float BlinkSeconds = 0.15f;

    /// <summary>From one cell to the next.</summary>
    const float Lag = 0.08f;

    readonly List<Sprite> marks = [];

    /// <param name="from">There he stands.</param>
    public void Show(Vector2Int from, Direction way, int count)
    {
        while (marks.Count < count)
            marks.Add(Object.AddChild("Mark").Add(new Sprite("enemy/warning-cell") { IsUnlit = true }));
        Hide();
        for (var i = 0; i < count; i++)
        {
            from += way;
            marks[i].Object.LocalPosition = way.ToVector2() * (i + 1);
            marks[i].UpdateSpriteDepth(from.y, Landscape.BeforeAll);
            // An odd number: they stay marked until he falls.
            marks[i].FadeTo(1, BlinkSeconds).Delay(i * Lag).Repeat(Loop.Yoyo, 3);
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
