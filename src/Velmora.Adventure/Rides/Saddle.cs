using Velmora.Characters;

namespace Velmora.Rides;

/// <summary>
/// Changes the mount that carries the hero. Other code only wishes for a mount, or for none. One change follows the
/// other, the hero stands still meanwhile, and the last wish counts.
/// </summary>
sealed class Saddle
{
    const float RiseSeconds = 0.2f;
    const float ShrinkSeconds = 0.3f;

    const float PauseSeconds = 0.1f;

    readonly Player hero;
    PlayerEquipment? wish;
    Routine? change;

    public Saddle(Player hero)
    {
        this.hero = hero;
        FootHolds.Changed += _ => FulfilWish();
    }

    /// <summary>The mount that carries the hero now; null if he walks.</summary>
    public Mount? Mount { get; private set; }

    /// <summary>Held by places where everybody walks. The hero's mount is back when they release it.</summary>
    public Holds FootHolds { get; } = new();

    PlayerEquipment? Wanted => FootHolds.AreFree ? wish : null;

    bool HasWishedMount => Wanted?.id == Mount?.playerEquipment.id;

    public void Wish(PlayerEquipment? mount)
    {
        wish = mount;
        FulfilWish();
    }

    /// <summary>Changes to the wished mount, unless a change is already going on.</summary>
    public void FulfilWish()
    {
        if (!HasWishedMount && change is not { IsRunning: true })
            change = hero.StartRoutine(Change());
    }

    IEnumerator<Wait> Change()
    {
        using (hero.MoveHolds.Take())
        {
            yield return Wait.Seconds(PauseSeconds);
            while (!HasWishedMount)
            {
                hero.PlayMoveAnimation(1);
                if (Mount is null)
                {
                    hero.Sit(isSeated: true, RiseSeconds);
                    yield return Wait.Seconds(PauseSeconds);
                    if (Wanted is { } mount)
                        GetOn(mount);
                    else
                        hero.Sit(isSeated: false, RiseSeconds);
                    yield return Wait.Seconds(PauseSeconds);
                }
                else
                {
                    // A hero who gets into a cart stays as high as he sat, since both seats are alike.
                    if (!hero.IsTakenByCart)
                        hero.Sit(isSeated: false, RiseSeconds);
                    yield return Wait.Seconds(PauseSeconds);
                    GetOff(Mount);
                    yield return Wait.Seconds(ShrinkSeconds);
                }
            }
        }
        // A key that is still held is read anew, so that the hero walks on.
        InputManager.Instance.direction = Direction.None;
    }

    void GetOn(PlayerEquipment mount)
    {
        Mount = Mount.Show(mount, hero.Gestures.Ground, hero.Looks.Facing, () => hero.isMoving);
        hero.moveTimeMount = hero.moveTime / mount.speed;
        hero.ResetMoveTime();
        hero.UpdatePlayerDepth();
    }

    void GetOff(Mount mount)
    {
        Mount = null;
        mount.Hide();
        hero.ResetMoveTime();
    }
}
