namespace Velmora.Online;

/// <summary>
/// A request to the game server, with its path and its fields. The game writes it, the server reads it, tests and the
/// fuzzer do both. Each request is a class of its own; no list of them is needed.
/// </summary>
public abstract class Request
{
    /// <summary>The version of the requests that this code sends.</summary>
    public const int CurrentVersion = 18;

    /// <summary>The folder on the server that holds all requests.</summary>
    public const string Folder = "server_velmora/";

    public int gameVersion = CurrentVersion;

    /// <summary>The request's path below <see cref="Folder"/>.</summary>
    public abstract string Path { get; }

    public virtual float secondsToTimeout => 7;

    /// <summary>
    /// The part of the server to which the request belongs. While that part is closed, the request is refused.
    /// </summary>
    public virtual Feature Feature => Feature.None;

    /// <summary>Only an account may send the request, and only for itself.</summary>
    public virtual bool IsPersonal => false;

    /// <summary>The account for which the request speaks; 0 if it names none.</summary>
    public virtual int Speaker
    {
        get => 0;
        set { }
    }

    /// <summary>A note for the game itself, for when the answer comes. It isn't sent.</summary>
    public string Note { get; set; } = "";

    /// <summary>
    /// How much work the request makes, measured in usual requests. The sender's allowance pays for it before the
    /// server begins, so an answer has at most <see cref="SignsOfWork"/> characters for each.
    /// </summary>
    public virtual int Work => 1;

    public const int SignsOfWork = 64 * 1024;

    /// <summary>The work for the longest answer that a game can use.</summary>
    public const int MostWork = 16;

    /// <summary>
    /// The value that the signature protects, together with the signing key; null if the request isn't signed.
    /// </summary>
    public virtual string? Signed => null;

    /// <summary>The sender's token for the friends network; "" if the request doesn't need it.</summary>
    public virtual string NetworkToken => "";

    /// <summary>Describes the fields of the form in their order, without the signature.</summary>
    public abstract void Describe(Fields form);

    protected void Version(Fields form) => form.Number("game_version", ref gameVersion);

    /// <summary>
    /// Describes the account that asks, if there is one. Older games never send it: they mean the account that their
    /// computer has used last.
    /// </summary>
    protected static void Asker(Fields form, ref int userId)
    {
        form.RestMayBeMissing();
        if (form.IsReading || userId != 0)
            form.Number("user_id", ref userId, 0);
    }

    public IReadOnlyList<(string Name, string Value)> ToForm(string signingKey)
    {
        var form = new Fields();
        Describe(form);
        return Signed is null ? form.Written : [.. form.Written, ("hash", Sign(signingKey))];
    }

    /// <exception cref="FormatException">
    /// A field is missing or makes no sense, or the signature isn't right.
    /// </exception>
    public void Read(Func<string, string?> form, string signingKey)
    {
        Describe(new Fields(form));
        if (Signed is not null && form("hash") != Sign(signingKey))
            throw new FormatException("The signature isn't right.");
    }

    string Sign(string key) => MD5Test.Md5Sum(Signed + key);

    protected static string Decimal(int number) => number.ToString(CultureInfo.InvariantCulture);
}

/// <summary>A request whose answer is of a certain type.</summary>
public abstract class Request<T> : Request
{
    public abstract Format<T> Answer { get; }
}

/// <summary>A request that a player sends for himself.</summary>
public abstract class PersonalRequest<T> : Request<T>
{
    public int userId;

    public override bool IsPersonal => true;

    public sealed override int Speaker
    {
        get => userId;
        set => userId = value;
    }
}

/// <summary>
/// A request by which an account stores something of its own. It is signed with the account's number.
/// </summary>
public abstract class SavingRequest<T> : PersonalRequest<T>
{
    public sealed override string Signed => Decimal(userId);
}

/// <summary>Parts of the server that can be closed for a while.</summary>
public enum Feature
{
    None,
    Workshop,
    Races,
    Houses,
    Duels,
    Everything,
}
