using Velmora.Services;

namespace Velmora.Races;

/// <summary>The postcard of a race that the player has run.</summary>
public static class RacePostcard
{
    extension(Sharer sharer)
    {
        /// <summary>Shares the player's best time.</summary>
        /// <param name="giveReward">Whether sharing brings a reward, because the time is a new record.</param>
        public void ShareTimeAttack(bool giveReward) =>
            sharer.Share(
                Sharer.ShareType.TimeAttack,
                static () => Postcard.OfRace(TimeAttackManager.FormatTime(TimeAttackManager.Instance.bestTime)),
                number: "",
                giveReward ? Sharer.RewardForRecord : 0
            );
    }
}
