namespace Velmora.Online;

/// <summary>
/// A question to the game server: where it goes and which fields it has. The game writes it, the server reads it, tests
/// and the fuzzer do both. One class each; nobody lists them.
/// </summary>
public abstract class Request
{
    /// <summary>The version that this code speaks.</summary>
    public const int CurrentVersion = 18;

    /// <summary>All of them lie below it.</summary>
    public const string Folder = "server_velmora/";

    public int gameVersion = CurrentVersion;

    /// <summary>Below <see cref="Folder"/>.</summary>
    public abstract string Path { get; }

    public virtual float secondsToTimeout => 7;

    /// <summary>What is closed with it, when a part of the server is.</summary>
    public virtual Feature Feature => Feature.None;

    /// <summary>Only an account may ask it, and only for itself.</summary>
    public virtual bool IsPersonal => false;

    /// <summary>For whom it speaks, if it names anybody.</summary>
    public virtual int Speaker
    {
        get => 0;
        set { }
    }

    /// <summary>What only the game that asks needs to know when the answer comes. It doesn't travel.</summary>
    public string Note { get; set; } = "";

    /// <summary>
    /// As many usual questions make the server as much work. Whoever asks pays for it before anybody begins, so no answer is
    /// longer than <see cref="SignsOfWork"/> for each.
    /// </summary>
    public virtual int Work => 1;

    public const int SignsOfWork = 64 * 1024;

    /// <summary>The longest answer that a game can use.</summary>
    public const int MostWork = 16;

    /// <summary>What its signature stands for, besides the signing key; null if it has none.</summary>
    public virtual string? Signed => null;

    /// <summary>By which the friends network knows whoever asks; "" if that doesn't matter.</summary>
    public virtual string NetworkToken => "";

    /// <summary>The form's fields in their order, the signature excepted.</summary>
    public abstract void Describe(Fields form);

    protected void Version(Fields form) => form.Number("game_version", ref gameVersion);

    /// <summary>Who asks, if anybody. Older games never say it: they mean the account that their computer has used last.</summary>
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

    /// <exception cref="FormatException">A field is missing or makes no sense, or the signature isn't right.</exception>
    public void Read(Func<string, string?> form, string signingKey)
    {
        Describe(new Fields(form));
        if (Signed is not null && form("hash") != Sign(signingKey))
            throw new FormatException("The signature isn't right.");
    }

    string Sign(string key) => MD5Test.Md5Sum(Signed + key);

    protected static string Decimal(int number) => number.ToString(CultureInfo.InvariantCulture);
}

/// <summary>A question with an answer of that kind.</summary>
public abstract class Request<T> : Request
{
    public abstract Format<T> Answer { get; }
}

/// <summary>A player asks it for himself.</summary>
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

/// <summary>An account stores something of its own, and signs with its number.</summary>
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
