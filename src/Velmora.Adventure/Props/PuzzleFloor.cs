namespace Velmora.Props;

/// <summary>A plate in the floor that needs a stone. When every plate of the stage has one, the stage is won.</summary>
[Template("PZF-PressureFloor", "art=pressure_floor")]
[OnGrid(TileCodes.PUZZLE_FLOOR, Layer.Floor)]
public sealed class PuzzleFloor : FloorPiece
{
    Animator animator = null!;

    /// <summary>Whether a stone lies on the plate.</summary>
    public bool IsPressed => Grid.ThingAt<PuzzleStone>(currentPosIndex) is not null;

    protected override void Build(Parameters parameters)
    {
        Object.Add(new Sprite());
        animator = Object.Add(new Animator(parameters.Text("art")));
    }

    protected internal override void Join(Location place)
    {
        if (place is not Stage stage)
            return;
        stage.puzzleFloors.Add(this);
        stage.qtyPuzzleFloors++;
    }

    protected internal override void Quit(Location place)
    {
        if (place is Stage stage && stage.puzzleFloors.Remove(this))
            stage.qtyPuzzleFloors--;
    }

    /// <summary>Presses the plate for a stone that has lain on it from the beginning.</summary>
    internal void HoldDown()
    {
        animator.Trigger("Press");
        if (Stage is { } stage)
            stage.qtyPuzzleFloorsEnabled++;
    }

    /// <summary>
    /// Presses or releases the plate. Each press needs a release, because the plate only counts and doesn't look for
    /// its stone.
    /// </summary>
    public void Press()
    {
        EndPointing();
        animator.Trigger("Press");
        LocationManager.Instance.currentStage?.SetPuzzleFloor(press: true);
    }

    /// <inheritdoc cref="Press"/>
    public void Release()
    {
        animator.Trigger("Release");
        LocationManager.Instance.currentStage?.SetPuzzleFloor(press: false);
    }

    /// <summary>Shows that every plate of the stage has its stone.</summary>
    public void AnimateSolve() => animator.Trigger("Solve");
}
