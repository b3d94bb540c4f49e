namespace Velmora.UI;

/// <summary>
/// Tells the player what he hasn't waited for, one thing after another, as soon as he has his game before him. In a fight or
/// a race that has to wait. What he hasn't read when he closes the game he reads at the next start.
/// </summary>
public sealed class LateNews : Manager<LateNews>, ILoadsSave
{
    readonly List<News> unread = [];

    static ScreenPopup Popup => ScreenPopup.Instance;

    protected override void Start() => StartRoutine(TellAll());

    public void LoadSave(SaveManager save)
    {
        foreach (var news in SavedList.Split(save.UnreadNews, '/'))
            if (news.Split(',') is [var text, var value])
                Add(new(text, value));
    }

    /// <param name="value">Stands in the text.</param>
    /// <param name="isForNow">The next start finds out by itself whether it is still so.</param>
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
            // What he has just closed was the last.
            if (unread is [var news, ..])
                Popup.ShowPopupOk("Message", news.Text, () => Forget(news), news.Value);
        }
    }

    void Forget(News news)
    {
        unread.Remove(news);
        Store();
    }

    sealed record News(string Text, string Value)
    {
        public bool IsForNow { get; init; }
    }

    /// <summary>Until he has his game before him, and nothing else to read.</summary>
    public static IEnumerator<Wait> CanRead()
    {
        yield return Wait.Until(static () => ScreenManager.Instance.IsScreenOpen<ScreenIngame>());
        yield return Wait.Until(static () => !ScreenLoading.Instance.IsLoading());
        yield return Rests.Instance.Harmless;
        // Another one would take its place unread.
        yield return Wait.Until(static () => !Popup.isOpen);
    }
}
