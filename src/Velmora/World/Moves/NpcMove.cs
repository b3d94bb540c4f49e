using Velmora.TownLife;

namespace Velmora.World.Moves;

/// <summary>By a short cut to somebody in the town. He answers as if the hero had bumped into him.</summary>
sealed class NpcMove(LocationManager places, Npc target)
{
    public IEnumerator<Wait> Run()
    {
        using (new Journey())
        {
            var left = places.currentLocation;
            if (left is not Town)
                places.Music.FadeAway();
            ScreenFade.Instance.FadeInScreenToWhite(0.5f, 0.25f);
            yield return Wait.Seconds(1);

            if (left is not Town)
                places.Music.GoHome(fromStore: true);
            var town = places.EnterTown();
            GameManager.Instance.MovePlayerTo(target.currentPosIndex + Direction.Down, Direction.Up);
            places.ShowToCamera(town);
            town.LookAtHero();
            yield return Wait.Seconds(0.2f);

            ScreenFade.Instance.FadeOutScreen(0.35f);
            yield return Wait.Seconds(0.3f);
        }
        target.Interact();
    }
}
