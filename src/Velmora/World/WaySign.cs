namespace Velmora.World;

/// <summary>As long as the opened way on is out of sight, an arrow at the edge of the picture points to it.</summary>
sealed class WaySign(Door door) : Component, IUpdated
{
    const int AboveEverything = 3000;

    /// <summary>So far from the edge it hangs; a door that reaches into the picture so far is seen.</summary>
    const float Inset = 0.6f;

    /// <summary>A door's own arrow hangs over it, and points down like the picture.</summary>
    const float DrawnAngle = 270;

    Sprite sprite = null!;

    protected override void OnCreated()
    {
        sprite = Object.Add(new Sprite { Order = AboveEverything });
        Object.Add(new Animator("guide_arrow"));
        Update();
    }

    public void Update()
    {
        var (middle, half) = CameraController.Instance.ClearView;
        var way = door.Object.Position - middle;
        var isSeen = Math.Abs(way.X) < half.X + Inset && Math.Abs(way.Y) < half.Y + Inset;
        sprite.Alpha = door.open && !isSeen ? 1 : 0;
        half -= new Vector2(Inset);
        Object.Position = middle + way / Math.Max(Math.Abs(way.X) / half.X, Math.Abs(way.Y) / half.Y);
        Object.LocalRotation = way.VectorToAngle() - DrawnAngle;
    }
}
