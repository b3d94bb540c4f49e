namespace Velmora.Online;

/// <summary>Asks for the server's time. Every game may do this, even an old one.</summary>
public sealed class GetServerTime : Request<DateTime>
{
    public override string Path => "GetServerTime.php";
    public override Format<DateTime> Answer => Formats.Moment;

    public override void Describe(Fields form) { }
}

/// <summary>Creates an account with everything that the player has so far.</summary>
public sealed class CreateUser : Request<CreateUser.Account>
{
    public string username = "";
    public string userData = "";

    public override string Path => "CreateUserV2.php";
    public override string Signed => "";
    public override Format<Account> Answer => Formats.Row<Account>('|');

    public override void Describe(Fields form)
    {
        Version(form);
        form.Text("username", ref username);
        form.Text("user_data", ref userData);
    }

    public sealed class Account : IRow
    {
        public int userId;
        public string username = "";
        public DateTime saved;

        public void Describe(Fields fields)
        {
            fields.Number("number", ref userId, 1);
            fields.Text("name", ref username);
            fields.Moment("saved", ref saved);
        }
    }
}

/// <summary>Gives the player another name.</summary>
public sealed class CreateUsername : SavingRequest<bool>
{
    public string username = "";

    public override string Path => "CreateUsername.php";
    public override Format<bool> Answer => Formats.Done;

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("user_id", ref userId);
        form.Text("username", ref username);
    }
}

/// <summary>Ends this computer's access to an account. Only signing in opens it here again.</summary>
public sealed class EndKey : SavingRequest<bool>
{
    public override string Path => "EndKey.php";
    public override Format<bool> Answer => Formats.Done;

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("user_id", ref userId);
    }
}

/// <summary>Saves what has changed since the last save. The answer is the moment of this one.</summary>
public sealed class SaveUserData : SavingRequest<SaveUserData.Saved>
{
    public string userData = "";

    public override string Path => "SaveUserDataV2.php";
    public override Format<Saved> Answer => Formats.Row<Saved>('@');

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("user_id", ref userId);
        form.Text("user_data", ref userData);
    }

    public sealed class Saved : IRow
    {
        public DateTime moment;

        public void Describe(Fields fields)
        {
            fields.Constant("1");
            fields.Moment("saved", ref moment);
        }
    }
}
