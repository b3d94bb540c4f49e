namespace Velmora.Races;

/// <summary>The ways into a race and through its stages.</summary>
public static class RaceWays
{
    extension(LocationManager places)
    {
        /// <summary>
        /// Brings the hero to the first stage of the week's race, or of the race that he is running. It works for a
        /// fallen hero, too.
        /// </summary>
        public void MoveToTimeAttack(bool dontFadeInScreen = false)
        {
            if (!places.IsOnTheWay)
                places.Go(
                    new RaceStart(places.Run as TimeAttackRun ?? TimeAttackManager.Instance.NewRun(), dontFadeInScreen)
                );
        }

        /// <summary>Goes on after a stage of the race that the hero has won: to the next one, or to the end.</summary>
        public void MoveToTimeAttackStage()
        {
            if (places.Run is TimeAttackRun run && TimeAttackManager.Instance.currentStageId < run.Stages.Length - 1)
                places.Go(new RaceStageMove(run));
            else
                TimeAttackManager.Instance.FinishTimeAttack();
        }
    }
}
