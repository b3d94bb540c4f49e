namespace Velmora.World.Moves;

/// <summary>Everything turns white, and there is another door.</summary>
sealed class HouseUpgradeMove(LocationManager places)
{
    const float FadeSeconds = 0.5f;

    public IEnumerator<Wait> Run()
    {
        using (new Journey())
        {
            ScreenFade.Instance.FadeInScreenToWhite(FadeSeconds);
            yield return Wait.Seconds(FadeSeconds);

            yield return Wait.Until(places.EnterHouse());
            var room = places.currentLocation!;
            GameManager.Instance.MovePlayerTo(room.buildingExit.Inside, Direction.Up);
            places.ShowToCamera(room);
            yield return Wait.Seconds(FadeSeconds);

            ScreenFade.Instance.FadeOutScreen(0.35f);
        }
        places.TellArrived();
    }
}
