using Velmora.Props;

namespace Velmora.Hero;

/// <summary>
/// Decides what happens when the hero runs into something. Things on the next cell answer themselves; the answers of
/// walls and doors are here.
/// </summary>
sealed class Obstacles(Player hero)
{
    static LocationManager Places => LocationManager.Instance;

    public Answer Meet(Vector2Int cell, Direction towards)
    {
        if (Places.Grid.ThingAt<GridThing>(cell) is { } thing)
            return thing.Meet(hero, towards);
        switch (Places.Grid.GetAboveFloorId(cell))
        {
            case TileCodes.WALL:
                return RunIntoWall(cell, towards);
            case TileCodes.INVISIBLE_WALL:
                hero.FaceDirectionNow(towards);
                if (!hero.directionChanged)
                    hero.AnimatePlayerTarget();
                return Answer.Stop;
            default:
                return Answer.GoOn;
        }
    }

    /// <summary>Runs into a wall: leaves or dust fly off it, and the camera shakes.</summary>
    Answer RunIntoWall(Vector2Int cell, Direction towards)
    {
        if (hero.TryBump(towards))
        {
            if (Places.currentLocation is { IsPeaceful: false })
                Places.PlayParticleWall(cell.Centre, towards.ToVector2());
            ShakeView();
        }
        return Answer.Stop;
    }

    static void ShakeView() => CameraController.Shake(0.1f, 0.5f, 0.03f);

    public void RunIntoDoor(Direction towards)
    {
        hero.FaceDirectionNow(towards);
        if (!hero.HitObject())
            return;
        hero.Thud();
        hero.Bump(towards);
        ShakeView();
        if (GameManager.Instance.firstStageTutorial)
            GameManager.Instance.FirstLesson?.OnDoorShut();
        if (Places.currentLocation is { } here && here.ShutDoorAt(hero.currentPosIndex + towards) is { } shut)
            here.AnswerFrom(shut);
    }

    /// <summary>Stops the hero at a door, because he has no energy for the way on, and offers him some.</summary>
    public void StayForEnergy(Direction towards)
    {
        hero.FaceDirectionNow(towards);
        if (!hero.HitObject())
            return;
        hero.Bump(towards);
        GameManager.Instance.TellTooTired();
    }
}
