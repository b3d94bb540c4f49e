namespace Velmora.World.Landscapes;

/// <summary>A bird that sits on a treetop, looks around, and now and then flies over to another one.</summary>
/// <param name="otherCrown">The middle of the other treetop.</param>
/// <param name="kind">Any number. Birds with equal numbers look alike and fly at the same time.</param>
sealed class Bird(Vector2 otherCrown, int kind) : Component
{
    const float CellsASecond = 3.5f;

    /// <summary>How far a flight rises above the straight line between two treetops, in cells.</summary>
    const float Rise = 1.2f;

    const float LeastRestSeconds = 4;
    const float MoreRestSeconds = 11;
    const float LandSeconds = 0.14f;

    Animator animator = null!;
    Sprite sprite = null!;
    Vector2 crown;

    protected override void OnCreated()
    {
        crown = Object.LocalPosition;
        sprite = Object.Add(new Sprite());
        animator = Object.Add(new Animator("bird"));
        if (ColorsLibrary.InstanceOrNull?.bird is { Count: > 0 } colors)
            ColorSwapTool.Instance.ChangeToTargetColors(sprite, colors[kind % colors.Count]);
    }

    protected override void OnEnabled() => StartRoutine(Live());

    /// <summary>The hero has left the bird's place. When he comes back, the bird sits where it sat first.</summary>
    protected override void OnDisabled()
    {
        Object.KillTweens();
        Object.LocalPosition = crown;
    }

    IEnumerator<Wait> Live()
    {
        var (here, there) = (crown, otherCrown);
        for (var flight = 0; ; flight++)
        {
            animator.Play("Idle");
            yield return Wait.Seconds(LeastRestSeconds + MoreRestSeconds * Chance.Of(kind, flight, question: 0));

            sprite.IsFlipped = there.X > here.X;
            animator.Play("Fly");
            var half = Vector2.Distance(here, there) / CellsASecond / 2;
            Object.MoveLocalTo((here + there) / 2 + new Vector2(0, Rise), half).Ease(Ease.InSine);
            yield return Wait.Seconds(half);

            Object.MoveLocalTo(there, half).Ease(Ease.OutSine);
            yield return Wait.Seconds(half);

            animator.Play("Land");
            yield return Wait.Seconds(LandSeconds);
            (here, there) = (there, here);
        }
    }
}
