using Velmora.UI;

namespace Velmora.Online;

/// <summary>
/// Keeps every request that gives, costs or publishes something: a gift, a race's time, a duel, a stage, the save
/// itself. A promise is stored with its key before it is sent, and it is sent until the server has answered, also by
/// the next running game. What the answer brings is stored in the same moment in which the promise is forgotten. So
/// everything happens exactly once, whatever breaks in between.
/// </summary>
public sealed class Promises : Manager<Promises>, ILoadsSave
{
    const float SecondsBetweenTries = 10;

    readonly Dictionary<string, Kind> kinds = [];
    readonly List<Promise> open = [];

    static AccountManager Account => AccountManager.Instance;
    static SaveManager Save => SaveManager.Instance;

    /// <summary>While held, no promise is sent, because it is being decided which save counts.</summary>
    public Holds Holds { get; } = new();

    /// <summary>Whether a promise is on its way.</summary>
    public bool IsSending => open.Exists(static promise => !promise.SendingHolds.AreFree);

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
        // The last running game can't add to its requests any more, so they are ready to be sent.
        open.ForEach(MakeReady);
        Store();
    }

    // ---- Making promises

    /// <summary>
    /// Registers what is done with the answers to a kind of request, whether this running game has sent it or an
    /// earlier one.
    /// </summary>
    /// <param name="keep">Stores the answer. It must not wait.</param>
    /// <param name="fail">Called after each try without an answer, or with one that can't be used.</param>
    public void Expect<TRequest, TAnswer>(
        Action<TRequest, Sent<TAnswer>> keep,
        Action<TRequest, Sent<TAnswer>>? fail = null
    )
        where TRequest : Request<TAnswer>, new() =>
        kinds[new TRequest().Path] = new Kind<TRequest, TAnswer>(this, keep, fail);

    /// <summary>Returns the requests of a kind that wait for their answer, oldest first.</summary>
    public IEnumerable<T> Open<T>()
        where T : Request => open.Select(static promise => promise.Request).OfType<T>();

    /// <summary>
    /// Stores a request, so that it can't get lost. <see cref="Keep"/> sends it; otherwise the next start does.
    /// </summary>
    public Promise Make(Request request)
    {
        if (open.Find(promise => promise.IsFor(request)) is { } known)
            return known;
        open.Add(new Promise(request));
        Store();
        return open[^1];
    }

    /// <summary>Adds to a request that hasn't been sent yet, or to a new one. <see cref="Keep"/> sends it.</summary>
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

    /// <summary>Drops promises that are settled in another way.</summary>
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

    /// <summary>Sends a promise. If nobody answers now, it is sent again later.</summary>
    /// <param name="showPopup">Whether the player waits for the answer and is told what went wrong.</param>
    public IEnumerator<Wait> Keep(Promise promise, bool showPopup = false)
    {
        if (promise.Key == "")
        {
            MakeReady(promise);
            Store();
        }
        // A personal request needs an account, so a new player gets his number now.
        if (promise.Request.IsPersonal)
            yield return Wait.Until(Account.TrySignupUser(showPopup: showPopup));
        if (promise.Request.IsPersonal && !Account.AlreadySignup)
            yield break;
        if (showPopup)
            ScreenPopup.Instance.ShowPopupLoading("PleaseWait", "Loading");
        yield return Wait.Until(() => Holds.AreFree && promise.SendingHolds.AreFree);
        using var sending = promise.SendingHolds.Take();
        if (!open.Contains(promise))
        {
            if (showPopup)
                ScreenPopup.Instance.HideLoading();
        }
        else if (InternetChecker.Instance.Reachable)
            yield return Wait.Until(kinds[promise.Request.Path].Send(promise, showPopup));
        else if (showPopup)
            TellDelay();
    }

    static void TellDelay()
    {
        ScreenPopup.Instance.ShowPopupOk("Message", "DoneLater");
        Game.Current.Mixer.Play("ui_fail");
    }

    /// <summary>
    /// Sends a request for which the player waits, until it is done or he is told why it has to wait.
    /// </summary>
    public void KeepWithPopup(Request request) => StartRoutine(Keep(Make(request), showPopup: true));

    /// <summary>Sends all promises.</summary>
    public IEnumerator<Wait> KeepAll()
    {
        open.ForEach(MakeReady);
        Store();
        return KeepReady();
    }

    /// <summary>Sends promises one after the other, and stops when nobody answers.</summary>
    IEnumerator<Wait> KeepReady()
    {
        foreach (var promise in open.Where(static promise => promise.Key != "").ToList())
        {
            yield return Wait.Until(Keep(promise));
            if (promise is { IsKept: false, Status: 0 })
                yield break;
        }
    }

    /// <summary>
    /// Asks for something that open promises may change. They are sent first, and no others until the answer is here.
    /// </summary>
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
        // The pop-up keeps the player here. Otherwise he could walk off, and the answer would find him in a fight.
        if (showPopup)
            ScreenPopup.Instance.ShowPopupLoading("PleaseWait", "Loading");
        yield return Wait.Until(KeepAll());
        // A promise may have been sent again in this very step, and the answer wouldn't include it yet.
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
            var server = ServerManager.Instance;
            var request = (TRequest)promise.Request;
            request.Speaker = Account.UserId;
            var sent = server.Send(request, promise.Key, Save.StateOnServer);
            yield return Wait.Until(() => sent.IsDone);
            promise.Status = sent.Status;
            // The promise may have been settled in another way meanwhile.
            if (!promises.open.Contains(promise))
                yield break;

            var isUsable = server.CheckServerMessage(sent, showPopup && sent.Refusal is not null);
            if (showPopup && isUsable)
                ScreenPopup.Instance.HideLoading();
            else if (showPopup && sent.Refusal is null)
                TellDelay();
            using var together = Save.Together();
            if (sent.Refusal is { } refusal && (isUsable || !showPopup))
                RefusalNotice.Instance.Tell(refusal);
            if (isUsable || sent.IsRefused)
            {
                promises.open.Remove(promise);
                promises.Store();
            }
            if (sent.IsKeyRefused)
                Account.Forget();
            promise.IsKept = isUsable;
            promise.IsRefused = sent.IsRefused;
            (isUsable ? keep : fail)?.Invoke(request, sent);
        }
    }
}
