using Velmora.UI;

namespace Velmora.Online;

/// <summary>
/// Whatever gives, costs or publishes something is a promise: a gift, a race's time, a duel, a stage, the save itself. It lies
/// in the save with its key before it leaves, and is sent until the server has answered, also by the next running game.
/// What the answer brings is stored in the moment in which the promise is forgotten. So all of it happens once, whatever
/// breaks in between.
/// </summary>
public sealed class Promises : Manager<Promises>, ILoadsSave
{
    const float SecondsBetweenTries = 10;

    readonly Dictionary<string, Kind> kinds = [];
    readonly List<Promise> open = [];

    static AccountManager Account => AccountManager.Instance;
    static SaveManager Save => SaveManager.Instance;

    /// <summary>Whoever decides which save counts lets nothing go up meanwhile.</summary>
    public Holds Holds { get; } = new();

    /// <summary>One is on its way.</summary>
    public bool IsSending => open.Exists(static promise => !promise.Ways.AreFree);

    protected override void Start() => StartRoutine(TryAgain());

    public void LoadSave(SaveManager save)
    {
        open.Clear();
        foreach (var text in SavedList.Split(save.Promises, ' '))
            if (Promise.Parse(text, path => kinds.GetValueOrDefault(path)?.Make()) is { } promise)
                open.Add(promise);
            else
                Game.Outside.Log("A promise can't be read and is left out.");
        open.AddRange(OldPromises.TakeOver(save));
        // What he was still busy with is over.
        open.ForEach(MakeReady);
        Store();
    }

    // ---- What there is

    /// <summary>What answers of that kind bring, whoever has asked: this running game, or one before it.</summary>
    /// <param name="keep">Stores it. Must not wait.</param>
    /// <param name="fail">Hears of every try that brought no answer, or none that can be used.</param>
    public void Expect<TRequest, TAnswer>(
        Action<TRequest, Sent<TAnswer>> keep,
        Action<TRequest, Sent<TAnswer>>? fail = null
    )
        where TRequest : Request<TAnswer>, new() =>
        kinds[new TRequest().Path] = new Kind<TRequest, TAnswer>(this, keep, fail);

    /// <summary>Those of a kind that wait for their answer, oldest first.</summary>
    public IEnumerable<T> Open<T>()
        where T : Request => open.Select(static promise => promise.Request).OfType<T>();

    /// <summary>From now on it can't get lost. <see cref="Keep"/> sends it, at the latest the next start does.</summary>
    public Promise Make(Request request)
    {
        if (open.Find(promise => promise.IsFor(request)) is { } known)
            return known;
        open.Add(new Promise(request));
        Store();
        return open[^1];
    }

    /// <summary>Adds to a request that hasn't left yet, or to a new one. It leaves with <see cref="Keep"/>.</summary>
    public void Gather<T>(Func<T, bool> isSame, T another, Action<T> add)
        where T : Request
    {
        var waiting = open.Find(promise => promise is { Key: "", Request: T known } && isSame(known));
        if (waiting is null)
            open.Add(waiting = new Promise(another));
        add((T)waiting.Request);
        Store();
    }

    public Promise? Find(Predicate<Request> which) => open.Find(promise => which(promise.Request));

    /// <summary>They are settled in another way.</summary>
    public void Forget(Predicate<Request> which)
    {
        if (open.RemoveAll(promise => which(promise.Request)) > 0)
            Store();
    }

    void Store() => Save.Promises = string.Join(' ', open);

    static void MakeReady(Promise promise)
    {
        if (promise.Key == "")
            promise.Key = AccountKey.New(16);
    }

    // ---- Sending

    /// <summary>Sends it. What gets no answer now is tried again by itself.</summary>
    /// <param name="showPopup">He waits for it and hears what went wrong.</param>
    public IEnumerator<Wait> Keep(Promise promise, bool showPopup = false)
    {
        if (promise.Key == "")
        {
            MakeReady(promise);
            Store();
        }
        // It counts for somebody: whoever has just begun gets his number now.
        if (promise.Request.IsPersonal)
            yield return Wait.Until(Account.TrySignupUser(showPopup: showPopup));
        if (promise.Request.IsPersonal && !Account.AlreadySignup)
            yield break;
        if (showPopup)
            ScreenPopup.Instance.ShowPopupLoading("PleaseWait", "Loading");
        yield return Wait.Until(() => Holds.AreFree && promise.Ways.AreFree);
        using var way = promise.Ways.Take();
        if (!open.Contains(promise))
        {
            if (showPopup)
                ScreenPopup.Instance.HideLoading();
        }
        else if (InternetChecker.Instance.Reachable)
            yield return Wait.Until(kinds[promise.Request.Path].Send(promise, showPopup));
        else if (showPopup)
            TellThatItWaits();
    }

    static void TellThatItWaits()
    {
        ScreenPopup.Instance.ShowPopupOk("Message", "DoneLater");
        Game.Current.Mixer.Play("ui_fail");
    }

    /// <summary>He has pressed for it, and waits until it is done or he hears why it has to wait.</summary>
    public void KeepBeforeHisEyes(Request request) => StartRoutine(Keep(Make(request), showPopup: true));

    /// <summary>Sends all there is.</summary>
    public IEnumerator<Wait> KeepAll()
    {
        open.ForEach(MakeReady);
        Store();
        return KeepReady();
    }

    /// <summary>Until nobody answers.</summary>
    IEnumerator<Wait> KeepReady()
    {
        foreach (var promise in open.Where(static promise => promise.Key != "").ToList())
        {
            yield return Wait.Until(Keep(promise));
            if (promise is { IsKept: false, Status: 0 })
                yield break;
        }
    }

    /// <summary>Asks for what promises may change: first they go up, then none does until the answer is here.</summary>
    /// <inheritdoc cref="ServerManager.Asking"/>
    public IEnumerator<Wait> AskAfterwards<T>(
        PersonalRequest<T> request,
        Action<T> onAnswer,
        bool showPopup = false,
        Action<Sent<T>?>? onFailure = null
    )
    {
        yield return Wait.Until(Account.TrySignupUser(showPopup: showPopup));
        if (!Account.AlreadySignup)
        {
            onFailure?.Invoke(null);
            yield break;
        }
        // Else he could walk off, and the answer would find him in a fight.
        if (showPopup)
            ScreenPopup.Instance.ShowPopupLoading("PleaseWait", "Loading");
        yield return Wait.Until(KeepAll());
        // What is tried again may have left in this very step, and the answer wouldn't know of it yet.
        yield return Wait.Until(() => Holds.AreFree && !IsSending);
        using var hold = Holds.Take();
        request.userId = Account.UserId;
        yield return Wait.Until(
            ServerManager.Instance.Asking(request, sent => onAnswer(sent.Answer), showPopup, onFailure)
        );
    }

    IEnumerator<Wait> TryAgain()
    {
        while (true)
        {
            yield return Wait.RealSeconds(SecondsBetweenTries);
            if (open.Count > 0 && InternetChecker.Instance.Reachable)
                yield return Wait.Until(KeepReady());
        }
    }

    abstract class Kind
    {
        public abstract Request Make();
        public abstract IEnumerator<Wait> Send(Promise promise, bool showPopup);
    }

    sealed class Kind<TRequest, TAnswer>(
        Promises promises,
        Action<TRequest, Sent<TAnswer>> keep,
        Action<TRequest, Sent<TAnswer>>? fail
    ) : Kind
        where TRequest : Request<TAnswer>, new()
    {
        public override Request Make() => new TRequest();

        public override IEnumerator<Wait> Send(Promise promise, bool showPopup)
        {
            var (server, request) = (ServerManager.Instance, (TRequest)promise.Request);
            request.Speaker = Account.UserId;
            var sent = server.Send(request, promise.Key, Save.StateOnServer);
            yield return Wait.Until(() => sent.IsDone);
            promise.Status = sent.Status;
            // Somebody may have settled it meanwhile.
            if (!promises.open.Contains(promise))
                yield break;

            var isUsable = server.CheckServerMessage(sent, showPopup && sent.Refusal is not null);
            if (showPopup && isUsable)
                ScreenPopup.Instance.HideLoading();
            else if (showPopup && sent.Refusal is null)
                TellThatItWaits();
            using var together = Save.Together();
            if (sent.Refusal is { } refusal && (isUsable || !showPopup))
                RefusalNotice.Instance.Tell(refusal);
            if (isUsable || sent.IsRefused)
            {
                promises.open.Remove(promise);
                promises.Store();
            }
            if (sent.Status == 401)
                Account.Forget();
            (promise.IsKept, promise.IsRefused) = (isUsable, sent.IsRefused);
            (isUsable ? keep : fail)?.Invoke(request, sent);
        }
    }
}
