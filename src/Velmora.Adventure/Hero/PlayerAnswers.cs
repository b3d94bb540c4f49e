namespace Velmora.Hero;

/// <summary>
/// The hero's answers when a tap sends him somewhere: he can't go there, or he waits for a confirmation.
/// </summary>
static class PlayerAnswers
{
    extension(Player hero)
    {
        /// <summary>
        /// Drops commands that the hero hasn't followed yet, because a new one has come. While a race is recorded,
        /// nothing is dropped.
        /// </summary>
        internal void ForgetWishes()
        {
            if (InputManager.Instance.IsRecorded)
                return;
            hero.Steps.Wish = Direction.None;
            hero.Fight.ForgetOwedBlow();
            hero.Fight.Foes.ForgetRiposte();
        }

        /// <summary>Makes the hero look in a direction and shake his head, because he can't go there.</summary>
        internal void Decline(Direction towards)
        {
            hero.FaceDirectionNow(towards);
            hero.Gestures.ShakeHead();
        }

        /// <summary>
        /// Shows that the hero is ready to push a stone. The frame lies around the stone, because a tap there confirms
        /// it.
        /// </summary>
        internal void OfferPush(Direction towards) =>
            hero.Offer(towards, hero.currentPosIndex + towards, DirectionArrow.SuggestedSeconds);

        /// <summary>
        /// Shows that the hero waits for a danger to pass, and where it is. Call it as long as he waits.
        /// </summary>
        internal void ShowWaiting(Direction towards)
        {
            hero.FaceDirectionNow(towards);
            GameManager.Instance.waitingSign.Show();
        }

        /// <summary>Shows that the hero is ready to go somewhere, and waits for the player's confirmation.</summary>
        internal void Offer(Direction towards, Vector2Int goal, float seconds)
        {
            hero.FaceDirectionNow(towards);
            GameManager.Instance.arrowAngle.Suggest(towards, seconds);
            GameManager.Instance.playerTargetPos.Show(goal, seconds);
        }
    }
}
