using Velmora.UI;

namespace Velmora.Props;

/// <summary>
/// A bell in the floor. Each of a stage's bells rings higher than the one before, and the last one opens the way on.
/// </summary>
[Template("BUD-ButtonUnlockDoor", "art=door_button")]
[OnGrid(TileCodes.BUTTON_UNLOCK_DOOR, Layer.Floor)]
public sealed class ButtonUnlockDoor : FloorPiece
{
    /// <summary>How long the hero's foot takes to come down on the bell.</summary>
    const float StepSeconds = 0.14f;

    /// <summary>The notes C, D, G, A and the next C, as multiples of the first one's pitch.</summary>
    static readonly float[] pitches = [1, 1.122f, 1.498f, 1.682f, 2];

    string art = "";

    /// <summary>How many bells were pressed before this one.</summary>
    int bellsBefore;
    Animator animator = null!;

    public bool pressed;

    protected override void Build(Parameters parameters)
    {
        Object.Add(new Sprite());
        art = parameters.Text("art");
        animator = Object.Add(new Animator(art));
    }

    protected internal override void Join(Location place)
    {
        if (place is not Stage stage)
            return;
        stage.buttonsUnlockDoor.Add(this);
        stage.qtyButtonsUnlockDoor++;
    }

    protected internal override void Quit(Location place)
    {
        if (place is Stage stage && stage.buttonsUnlockDoor.Remove(this))
            stage.qtyButtonsUnlockDoor--;
    }

    protected internal override void StepOn(Player hero, Vector2 way) => Press();

    /// <summary>Presses the bell. It counts only once, however the hero has got onto it.</summary>
    public void Press()
    {
        if (pressed)
            return;
        pressed = true;
        EndPointing();
        if (LocationManager.Instance.currentStage is { } stage)
        {
            bellsBefore = stage.qtyButtonsUnlockDoorPressed;
            stage.SetButtonFloorPressed();
        }
        Call(DelayAnimationPress, StepSeconds);
    }

    /// <summary>Rings the bell as soon as the hero's foot is down.</summary>
    void DelayAnimationPress()
    {
        Game.Mixer.Play(
            "misc_doorButton_press",
            at: Object.Position,
            pitch: pitches[Math.Min(bellsBefore, pitches.Length - 1)]
        );
        animator.Trigger("Press");
        // Bells that ring by themselves, because the stage is won, aren't counted before the player's eyes.
        if (Stage is { completed: false } stage)
            Voices.Instance.Count(bellsBefore + 1, stage.qtyButtonsUnlockDoor);
        // The sparks are drawn before a hero who stands on the bell.
        Particles.Burst(
            $"{art}/Sparks",
            Object,
            Vector2.Zero,
            Extensions.GetSortingOrder(currentPosIndex.y) + PlayerBumps.BeforeHero
        );
    }
}
