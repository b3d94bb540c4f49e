/*
 * Adds a beam and particles to the common door and keeps both in step with its state. Build
 * creates them with the beam hidden; Open and Close let the base door change its state first, then
 * switch the effects.
 */
namespace Velmora.World;

/// <summary>A stage's door that leads into a room: once open, it glows and hums.</summary>
[Template("DO-DoorCheckpointEntrance", "art=temple_door arrow=guide_arrow")]
public sealed class DoorCheckpointEntrance : Door
{
    public Sprite spriteBeam = null!;
    public Particles particleMagic = null!;

    protected override float ArrowSeconds => 0.5f;
    /// <summary>
    /// A door with the order Previous opens silently, because Sound skips null.
    /// </summary>
    protected override string? OpenSound => stageOrder == StageOrder.Next ? "misc_door_checkpoint_entrance_open" : null;

    protected override void Build(Parameters parameters)
    {
        // Must run first: it sets the art and direction that name the pictures below, such as
        // temple_door/beam-up.
        base.Build(parameters);
        spriteBeam = Object.AddChild("Beam").Add(new Sprite($"{art}/beam-{View}"));
        spriteBeam.Object.IsActiveItself = false;
        particleMagic = Object.AddChild("Magic").Add(new Particles($"{art}/Magic"));
    }

    public override void Open(float speed, bool playParticle)
    {
        // The base method's own check wouldn't keep a second call from restarting the particles
        // here.
        if (open)
            return;
        base.Open(speed, playParticle);
        spriteBeam.Object.IsActiveItself = true;
        particleMagic.Play();
    }

    public override void Close()
    {
        if (!open)
            return;
        base.Close();
        spriteBeam.Object.IsActiveItself = false;
        particleMagic.Stop();
    }

    /// <summary>The beam falls out of an upper door, over whoever stands before it.</summary>
    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row, extra);
        if (direction == Direction.Up)
            spriteBeam.UpdateSpriteDepth(row + 1);
    }
}
