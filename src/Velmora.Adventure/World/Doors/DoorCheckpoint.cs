using Velmora.World.Landscapes;

namespace Velmora.World;

/// <summary>A stone door of a room. A light shines out of it while it stands open.</summary>
[Template("DO-DoorCheckpoint", "art=stone_door")]
public sealed class DoorCheckpoint : Door
{
    const float ShineSeconds = 0.6f;
    const float DarkenSeconds = 0.3f;
    const float BeamAlpha = 0.7f;
    static readonly Color shine = Color.Parse("#f7e3a1");

    public PointLight light = null!;
    public float originalLightRange;
    Sprite beam = null!;

    protected override string CloseSound => "misc_door_checkpoint_exit_close";

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        light = Object.AddChild("Light").Add(new PointLight { Color = shine });
        originalLightRange = light.Range;
        light.Range = 0;
        light.Object.IsActiveItself = false;
        // Half of the beam lies behind the wall.
        beam = Object.AddChild("Beam").Add(new Sprite("temple/glow-door") { Alpha = 0 });
    }

    /// <summary>Opens the room's way on, which is heard and seen by its light.</summary>
    public void Open(float speed)
    {
        if (open)
            return;
        open = true;
        Sound("misc_door_checkpoint_exit_open");
        Swing("Open", speed);
        light.Object.IsActiveItself = true;
        light.RangeTo(originalLightRange, ShineSeconds);
        beam.FadeTo(BeamAlpha, ShineSeconds);
    }

    public override void Close()
    {
        if (!open)
            return;
        base.Close();
        light.RangeTo(0, DarkenSeconds);
        beam.FadeTo(0, DarkenSeconds);
    }

    public override void SetOpenInstant()
    {
        base.SetOpenInstant();
        light.KillTweens();
        light.Object.IsActiveItself = true;
        light.Range = originalLightRange;
        beam.KillTweens();
        beam.Alpha = BeamAlpha;
    }

    public override void SetClosedInstant()
    {
        base.SetClosedInstant();
        Darken();
    }

    protected override void OnDisabled() => Darken();

    /// <summary>Draws an upper door's frame behind a hero who stands in it, and all other frames before him.</summary>
    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row, direction == Direction.Up ? extra : Extensions.layersDistance - 1);
        beam.Order = Layout.OnFloor;
        beam.Object.IsActiveItself = direction == Direction.Up;
    }

    void Darken()
    {
        light.KillTweens();
        light.Range = 0;
        light.Object.IsActiveItself = false;
        beam.KillTweens();
        beam.Alpha = 0;
    }
}
