using Velmora.World.Moves;

namespace Velmora.TownLife;

/// <summary>Brings the hero to a character in the town by a short cut. The character answers at once.</summary>
sealed class NpcMove(Npc target) : Cut
{
    const float LookSeconds = 0.3f;

    protected override void Leave()
    {
        if (Left is not Town)
            Places.Music.FadeAway();
    }

    protected override Location Arrive()
    {
        if (Left is not Town)
            Places.Music.GoHome(fromStore: true);
        var town = Places.EnterTown();
        GameManager.Instance.MovePlayerTo(target.currentPosIndex + Direction.Down, Direction.Up);
        town.LookAtHero();
        return town;
    }

    protected override IEnumerator<Wait> LookAround()
    {
        yield return Wait.Seconds(LookSeconds);
    }

    protected override void Stay() => target.Interact();
}
