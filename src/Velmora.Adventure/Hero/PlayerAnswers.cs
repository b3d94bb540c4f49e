namespace Velmora.Hero;

/// <summary>What the hero answers whoever sends him somewhere: that he can't, or that he waits for one more word.</summary>
static class PlayerAnswers
{
    extension(Player hero)
    {
        /// <summary>Whatever he was told before, and hasn't done yet, comes too late. A race takes nothing back.</summary>
        internal void ForgetWishes()
        {
            if (InputManager.Instance.IsRecorded)
                return;
            hero.Steps.Wish = Direction.None;
            hero.Fight.ForgetMiss();
            hero.Fight.ExpectRiposte(Direction.None);
        }

        /// <summary>He is sent where he can't go: he looks there, and shakes his head.</summary>
        internal void Decline(Direction towards)
        {
            hero.FaceDirectionNow(towards);
            hero.Gestures.ShakeHead();
        }

        /// <summary>He stands before a stone, and nobody has said yet that he shall push it that way.</summary>
        internal void OfferPush(Direction towards) =>
            hero.Offer(towards, hero.currentPosIndex + towards + towards, DirectionArrow.SuggestedSeconds);

        /// <summary>He stands ready to go there, and waits for one more word.</summary>
        internal void Offer(Direction towards, Vector2Int goal, float seconds)
        {
            hero.FaceDirectionNow(towards);
            GameManager.Instance.arrowAngle.Suggest(towards, seconds);
            GameManager.Instance.playerTargetPos.Show(goal, seconds);
        }
    }
}
