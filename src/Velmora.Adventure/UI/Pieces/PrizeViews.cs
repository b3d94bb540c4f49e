using Velmora.Prizes;

namespace Velmora.UI;

/// <summary>Shows prizes, and what the player has just won.</summary>
static class PrizeViews
{
    extension(Image image)
    {
        /// <summary>Shows a prize in its own colours.</summary>
        public void Show(Prize prize)
        {
            image.Picture = prize.Picture;
            ColorSwapTool.Instance.ChangeToTargetColors(image, prize.Colors);
        }
    }

    extension(Reward reward)
    {
        /// <summary>Shows the player a whole reward that he has got: the money and all pieces.</summary>
        public void Celebrate(float delay = 0)
        {
            reward.CountIn(delay);
            reward.ShowEarned();
        }

        /// <summary>Counts in the reward's money.</summary>
        public void CountIn(float delay)
        {
            ScreenInfoAboveUI.Instance.CountInCoins(reward.qtyCoins, delay);
            ScreenInfoAboveUI.Instance.CountInGems(reward.qtyGems, delay);
        }

        /// <summary>
        /// Shows the reward's pieces large, one after another. Money isn't among them, because it counts in elsewhere.
        /// </summary>
        public void ShowEarned() => ScreenManager.Instance.StartRoutine(ShowPieces(reward));
    }

    static IEnumerator<Wait> ShowPieces(Reward reward)
    {
        foreach (var piece in reward.Prizes.Where(static prize => prize.News is not null))
        {
            yield return Wait.While(static () => ScreenItemEarned.Instance.IsShown);
            ScreenItemEarned.Instance.Set(piece, methodAfterSkip: null);
            ScreenManager.Instance.Open<ScreenItemEarned>();
        }
    }
}
