namespace Velmora.Props;

/// <summary>A button in the floor. The last one opens the way on.</summary>
[Template("BUD-ButtonUnlockDoor", "art=door_button")]
[OnGrid(TileCodes.BUTTON_UNLOCK_DOOR, Layer.Floor)]
public sealed class ButtonUnlockDoor : FloorPiece
{
    /// <summary>Until his foot is down.</summary>
    const float StepSeconds = 0.14f;

    string art = "";
    Animator animator = null!;

    public bool pressed;

    protected override void Build(Parameters parameters)
    {
        Object.Add(new Sprite());
        animator = Object.Add(new Animator(art = parameters.Text("art")));
    }

    protected internal override void Join(Location place)
    {
        if (place is not Stage stage)
            return;
        stage.buttonsUnlockDoor.Add(this);
        stage.qtyButtonsUnlockDoor++;
    }

    protected internal override void StepOn(Player hero, Vector2 way) => Press();

    /// <summary>Counts once, however he got onto it.</summary>
    public void Press()
    {
        if (pressed)
            return;
        pressed = true;
        LocationManager.Instance.currentStage?.SetButtonFloorPressed();
        Call(DelayAnimationPress, StepSeconds);
    }

    void DelayAnimationPress()
    {
        Game.Mixer.Play("misc_puzzleStone_press", at: Object.Position);
        animator.Trigger("Press");
        Particles.Burst($"{art}/Sparks", Object, Vector2.Zero, Extensions.GetSortingOrder(currentPosIndex.y));
    }
}
