namespace Velmora.World;

/// <summary>A stone door of a room. A light shines out of it while it stands open.</summary>
[Template("DO-DoorCheckpoint", "art=stone_door")]
public sealed class DoorCheckpoint : Door
{
    const float ShineSeconds = 0.6f;
    const float DarkenSeconds = 0.3f;
    static readonly Color Shine = Color.Parse("#f7e3a1");

    public PointLight light = null!;
    public float originalLightRange;

    protected override string CloseSound => "misc_door_checkpoint_exit_close";

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        light = Object.AddChild("Light").Add(new PointLight { Color = Shine });
        originalLightRange = light.Range;
        light.Range = 0;
        light.Object.IsActiveItself = false;
    }

    /// <summary>The way on of a room: heard, and seen by its light.</summary>
    public void Open(float speed)
    {
        if (open)
            return;
        open = true;
        Sound("misc_door_checkpoint_exit_open");
        Swing("Open", speed);
        light.Object.IsActiveItself = true;
        light.RangeTo(originalLightRange, ShineSeconds);
    }

    public override void Close()
    {
        if (!open)
            return;
        base.Close();
        light.RangeTo(0, DarkenSeconds);
    }

    public override void SetOpenInstant()
    {
        base.SetOpenInstant();
        light.KillTweens();
        light.Object.IsActiveItself = true;
        light.Range = originalLightRange;
    }

    public override void SetClosedInstant()
    {
        base.SetClosedInstant();
        Darken();
    }

    protected override void OnDisabled() => Darken();

    /// <summary>Only an upper door has its frame behind whoever stands in it.</summary>
    public override void UpdateDepth(int row, int extra = 0) =>
        base.UpdateDepth(row, direction == Direction.Up ? extra : Extensions.layersDistance - 1);

    void Darken()
    {
        light.KillTweens();
        light.Range = 0;
        light.Object.IsActiveItself = false;
    }
}
