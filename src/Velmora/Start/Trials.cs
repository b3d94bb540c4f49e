using Velmora.Races;

namespace Velmora.Start;

/// <summary>Lets any stage be played by itself.</summary>
public static class Trials
{
    extension(StageTemplate stage)
    {
        /// <summary>
        /// Makes a run of this stage alone, for trying it out. Mistakes cost nothing, and a won stage begins anew.
        /// </summary>
        public IRun Alone()
        {
            return stage.Map.IsRace ? new TimeAttackRun([stage], seed: 1, BeginAnew) : new SingleStage(stage);

            static void BeginAnew() =>
                LocationManager.Instance.Call(
                    static () => LocationManager.Instance.MoveToTimeAttack(),
                    SingleStage.VictorySeconds
                );
        }
    }
}
