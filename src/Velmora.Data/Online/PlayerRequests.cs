namespace Velmora.Online;

/// <summary>Links a sign-in to an account, or finds the account to which the sign-in belongs.</summary>
public sealed class SyncAccountOnServer : Request<SyncAccountOnServer.Link>
{
    public const string GameServices = "gp";
    public const string Network = "fb";

    public bool localSavedAlreadyUsed;
    public int userId;
    public string socialId = "";
    public string socialName = "";

    /// <summary>
    /// The player's token for the friends network. It travels in a header, so that no form gives it away.
    /// </summary>
    public string networkToken = "";

    /// <summary>The server has checked that the player is who he says.</summary>
    public bool IsProven { get; set; }

    public override string Path => "SyncAccountV4.php";
    public override string NetworkToken => networkToken;
    public override float secondsToTimeout => 6;
    public override bool IsPersonal => userId != 0;
    public override int Speaker => userId;
    public override string Signed => Decimal(userId);

    /// <summary>The answer may hold a whole record.</summary>
    public override int Work => 2;
    public override Format<Link> Answer { get; } = new(Link.Read, link => link.ToString());

    public override void Describe(Fields form)
    {
        Version(form);
        form.Flag("local_saved_already_used", ref localSavedAlreadyUsed);
        form.Number("user_id", ref userId, 0);
        form.Text("social_id", ref socialId);
        form.Text("social_name", ref socialName);
    }

    /// <summary>
    /// The result of a sign-in. If it belongs to the player's own account, both values are empty. If it belongs to
    /// another account, this is its record. If it belongs to none so far, this is the number of a new account.
    /// </summary>
    public sealed record Link(string Record = "", int NewAccount = 0)
    {
        const string OwnAccount = "1";
        const string OtherAccount = "2@";
        const string NoAccountYet = "3-";

        public override string ToString() =>
            Record != "" ? OtherAccount + Record
            : NewAccount != 0 ? NoAccountYet + Decimal(NewAccount)
            : OwnAccount;

        /// <exception cref="FormatException">The text is no such answer.</exception>
        public static Link Read(string text)
        {
            if (text == OwnAccount)
                return new();
            if (text.StartsWith(NoAccountYet, StringComparison.Ordinal))
                return new(NewAccount: Formats.Number.Read(text[NoAccountYet.Length..]));
            if (!text.StartsWith(OtherAccount, StringComparison.Ordinal))
                throw Formats.Strange("link");
            var record = text[OtherAccount.Length..];
            // A damaged record must be noticed here, before the game gives up its own for it.
            UserData.ParseWhole(record);
            return new(record);
        }
    }
}

/// <summary>Asks for the public data of one player. The list is empty for an unknown number.</summary>
public sealed class GetUserInfoById : Request<List<PublicRecord>>
{
    public string userId = "";

    /// <summary>The player's number at the friends network, if the account's number is unknown.</summary>
    public string networkId = "";

    public override string Path => "GetUserInfoByIDV2.php";
    public override Format<List<PublicRecord>> Answer => PublicRecord.List;

    public override void Describe(Fields form)
    {
        Version(form);
        form.TextIfAny("user_id", ref userId);
        form.TextIfAny("fb_id", ref networkId);
    }
}

/// <summary>
/// Asks for the public data of several players, such as all friends, each once and in the given order.
/// </summary>
public sealed class GetUsersInfoById : Request<List<PublicRecord>>
{
    /// <summary>
    /// The numbers of accounts, joined by ",". <see cref="networkIds"/> has those of the friends network.
    /// </summary>
    public string userIds = "";
    public string networkIds = "";

    public override string Path => "GetUsersInfoByIDV2.php";

    /// <summary>Six players with the largest possible houses fill one usual answer.</summary>
    public override int Work => Math.Min(MostWork, 1 + (userIds.Count(',') + networkIds.Count(',')) / 6);
    public override Format<List<PublicRecord>> Answer => PublicRecord.List;

    public override void Describe(Fields form)
    {
        Version(form);
        form.TextIfAny("user_ids", ref userIds);
        form.TextIfAny("fb_ids", ref networkIds);
    }
}

/// <summary>The public data of a player, as it is sent. <see cref="UserInfo"/> is made from it.</summary>
public sealed class PublicRecord : IRow
{
    public static readonly Format<List<PublicRecord>> List = Formats.Rows<PublicRecord>('@', '$');

    public int playerId;
    public string googleId = "";
    public string gameCenterId = "";
    public string facebookId = "";
    public string username = "";
    public int currentWorldId;
    public int currentStageId;
    public string hardStages = "";
    public string house = "";
    public int avatarId;
    public string worn = "";
    public string levelAndXp = "";
    public int timeAttackLeague;

    public void Describe(Fields fields)
    {
        fields.Number("number", ref playerId);
        fields.Text("one game service", ref googleId);
        fields.Text("the other", ref gameCenterId);
        fields.Text("network", ref facebookId);
        fields.Text("name", ref username);
        fields.Number("world", ref currentWorldId);
        fields.Number("stage", ref currentStageId);
        fields.Value("hard stages", ref hardStages, Formats.Numbers);
        fields.Text("house", ref house);
        fields.Number("hero", ref avatarId);
        fields.Text("worn", ref worn);
        fields.Value("level and experience", ref levelAndXp, Formats.Numbers);
        fields.Number("league", ref timeAttackLeague);
    }

    public UserInfo ToUserInfo() =>
        new(
            playerId,
            googleId,
            gameCenterId,
            facebookId,
            username,
            currentWorldId,
            currentStageId,
            hardStages,
            house,
            avatarId,
            worn,
            levelAndXp,
            timeAttackLeague
        );
}

/// <summary>
/// Asks for the gift that belongs to a promotion code. The answer is null if there is none, or if the player has
/// already had it.
/// </summary>
public sealed class GetPromocode : PersonalRequest<GetPromocode.Gift?>
{
    public string promocode = "";

    public override string Path => "GetPromocode.php";
    public override Format<Gift?> Answer { get; } =
        new(text => text == "" ? null : Gift.Format.Read(text), gift => gift is null ? "" : Gift.Format.Write(gift));

    public override void Describe(Fields form)
    {
        Version(form);
        form.Text("promocode", ref promocode);
        Asker(form, ref userId);
    }

    public sealed class Gift : IRow
    {
        public static readonly Format<Gift> Format = Formats.Row<Gift>('@');
        static readonly Format<int> numberOrNothing = new(
            text => text == "" ? 0 : Formats.Number.Read(text),
            Formats.Number.Write
        );

        public int coins;
        public int gems;
        public List<Decoration> decorations = [];
        public List<Equipment> equipment = [];

        public void Describe(Fields fields)
        {
            fields.Value("coins", ref coins, numberOrNothing);
            fields.Value("gems", ref gems, numberOrNothing);
            fields.RestMayBeMissing();
            fields.Value("decorations", ref decorations, Formats.Rows<Decoration>('/', ','));
            fields.Value("equipment", ref equipment, Formats.Rows<Equipment>('/', ','));
        }
    }

    public sealed class Decoration : IRow
    {
        public int category;
        public int id;
        public int count;

        public void Describe(Fields fields)
        {
            fields.Number("category", ref category);
            fields.Number("number", ref id);
            fields.Number("count", ref count);
        }
    }

    public sealed class Equipment : IRow
    {
        public int category;
        public int id;

        public void Describe(Fields fields)
        {
            fields.Number("category", ref category);
            fields.Number("number", ref id);
        }
    }
}
