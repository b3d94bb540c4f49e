namespace Velmora.UI;

/// <summary>
/// Tells the player news that he hasn't asked for, one message after another, as soon as he sees the game. During a
/// fight or a race the news waits. News that is unread when the game closes comes at the next start.
/// </summary>
public sealed class LateNews : Manager<LateNews>, ILoadsSave
{
    readonly List<News> unread = [];

    static ScreenPopup Popup => ScreenPopup.Instance;

    protected override void Start() => StartRoutine(TellAll());

    public void LoadSave(SaveManager save)
    {
        // Another save has news of its own.
        unread.RemoveAll(static news => !news.IsForNow);
        foreach (var news in SavedList.Split(save.UnreadNews, '/'))
            if (news.Split(',') is [var text, var value])
                Add(new(text, value));
    }

    /// <param name="value">A value to insert into the text.</param>
    /// <param name="isForNow">
    /// Whether the news isn't saved, because the next start finds out by itself whether it still holds.
    /// </param>
    public void Tell([ContentName(ContentKind.Text)] string text, string value = "", bool isForNow = false)
    {
        Add(new(text, value) { IsForNow = isForNow });
        Store();
    }

    void Add(News news)
    {
        if (!unread.Contains(news))
            unread.Add(news);
    }

    void Store() =>
        SaveManager.Instance.UnreadNews = string.Join(
            '/',
            unread.Where(static news => !news.IsForNow).Select(static news => $"{news.Text},{news.Value}")
        );

    IEnumerator<Wait> TellAll()
    {
        while (true)
        {
            yield return Wait.Until(() => unread.Count > 0);
            yield return Wait.Until(CanRead());
            // The message that the player has just closed may have been the last one.
            if (unread is [var news, ..])
                Popup.ShowPopupOk("Message", news.Text, () => Forget(news), news.Value);
        }
    }

    void Forget(News news)
    {
        unread.Remove(news);
        Store();
    }

    /// <summary>Waits until the player sees the game and has nothing else to read.</summary>
    public static IEnumerator<Wait> CanRead()
    {
        yield return Wait.Until(static () => ScreenManager.Instance.IsScreenOpen<ScreenIngame>());
        yield return Wait.Until(static () => !ScreenLoading.Instance.IsLoading());
        yield return Rests.Instance.Harmless;
        // A second message would replace the first one unread.
        yield return Wait.Until(static () => !Popup.isOpen);
    }

    /// <param name="Value">A value to insert into the text; empty for none.</param>
    sealed record News(string Text, string Value)
    {
        public bool IsForNow { get; init; }
    }
}
