/*
 * Turns the state kept by its base class into a gate's sound and animation: Show gets true to open
 * and false to close.
 */
using Velmora.Props;

namespace Velmora.World;

/// <summary>A gate that opens by itself while the hero is near.</summary>
[Template("DT-TownGate", "art=town_gate")]
[OnGrid(TileCodes.DOOR_TOWN, Layer.Floor, Place = "town")]
public sealed class DoorTown : Watchful
{
    public Animator animator = null!;

    protected override int Reach => 3;
    protected override float ChangeSeconds => 0.2f;

    protected override void Build(Parameters parameters)
    {
        Object.Add(new Sprite());
        animator = Object.Add(new Animator(parameters.Text("art")));
    }

    /// <summary>
    /// Sorts the gate one row further on: row 5 reaches the base as 6.
    /// </summary>
    public override void UpdateDepth(int row, int extra = 0) => base.UpdateDepth(row + 1, extra);

    protected override void Show(bool state)
    {
        Game.Mixer.Play(state ? "misc_townGate_open" : "misc_townGate_close", at: Object.Position);
        animator.Trigger(state ? "Open" : "Close");
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Bypasses Show, so this step plays no opening sound for a gate already open.
        if (currentState)
            animator.Play("Activate");
    }
}
