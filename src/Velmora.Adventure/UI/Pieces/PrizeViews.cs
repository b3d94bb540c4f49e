using Velmora.Prizes;

namespace Velmora.UI;

/// <summary>How prizes look, and how somebody sees what has become his.</summary>
static class PrizeViews
{
    extension(Image image)
    {
        /// <summary>In its own colours.</summary>
        public void Show(Prize prize)
        {
            image.Picture = prize.Picture;
            ColorSwapTool.Instance.ChangeToTargetColors(image, prize.Colors);
        }
    }

    extension(Reward reward)
    {
        /// <summary>He has got it, and sees all of it.</summary>
        public void Celebrate(float delay = 0)
        {
            reward.CountIn(delay);
            reward.ShowEarned();
        }

        /// <summary>Its money counts in.</summary>
        public void CountIn(float delay)
        {
            ScreenInfoAboveUI.Instance.CountInCoins(reward.qtyCoins, delay);
            ScreenInfoAboveUI.Instance.CountInGems(reward.qtyGems, delay);
        }

        /// <summary>Its pieces come large, one after another. Money he has seen.</summary>
        public void ShowEarned() => ScreenManager.Instance.StartRoutine(ShowPieces(reward));
    }

    static IEnumerator<Wait> ShowPieces(Reward reward)
    {
        foreach (var piece in reward.Prizes.Where(static prize => prize.News is not null))
        {
            while (ScreenItemEarned.Instance.IsShown)
                yield return Wait.NextStep;
            ScreenItemEarned.Instance.Set(piece, methodAfterSkip: null);
            ScreenManager.Instance.Open<ScreenItemEarned>();
        }
    }
}
