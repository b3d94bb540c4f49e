using Velmora.Services;
using Velmora.UI;
using static Velmora.Services.Sharer;

namespace Velmora.Online;

/// <summary>Postcards with a number, by which others find the shown player or stage in the game.</summary>
static class NumberedPostcards
{
    /// <summary>Whether others can look up numbers. On the server within the game they can't.</summary>
    static bool HasNumbers => !ServerManager.Instance.IsWithin && AccountManager.Instance.AlreadySignup;

    extension(Sharer sharer)
    {
        /// <summary>Returns the number as it belongs on a card: "" where nobody could look it up.</summary>
        public string Printed(string number) => HasNumbers ? number : "";

        /// <summary>
        /// Shares a card with the player's own number. A player without one gets it first, if there is a server.
        /// </summary>
        public void ShareWithNumber(ShareType type, Func<string, Postcard> make)
        {
            if (ServerManager.Instance.IsWithin || AccountManager.Instance.AlreadySignup)
                ShareNow();
            else if (!ScreenManager.Instance.Animating)
                sharer.StartRoutine(SignUp());

            void ShareNow()
            {
                var number = sharer.Printed(AccountManager.Instance.UserIdBase36);
                sharer.Share(type, () => make(number), number);
            }

            IEnumerator<Wait> SignUp()
            {
                ScreenPopup.Instance.ShowPopupLoading("PleaseWait", "Loading");
                yield return Wait.Until(AccountManager.Instance.TrySignupUser());
                ScreenPopup.Instance.HideLoading();
                ShareNow();
            }
        }
    }
}
