using System.Data;
using System.Data.Common;

namespace Velmora.Server.Storage;

/// <summary>
/// A connection to the database for plain SQL: <c>sql.Run($"UPDATE accounts SET name = {name} WHERE number =
/// {number}")</c>. Values in braces are sent as parameters and never become part of the statement.
/// </summary>
public sealed class Session(DbConnection connection) : IDisposable
{
    const string LostUpdate = "Somebody else has changed it at the same moment.";

    /// <summary>The prepared commands, by their statements as they stand in the code.</summary>
    readonly Dictionary<string, DbCommand> commands = [];

    /// <summary>The same statements with the names of their parameters.</summary>
    readonly Dictionary<string, string> texts = [];

    /// <summary>The changes that are made just before the transaction ends.</summary>
    readonly List<FormattableString> atEnd = [];

    /// <summary>Whether anything was written since <see cref="BeginWork"/>.</summary>
    public bool HasWritten { get; private set; }

    public void BeginWork() => HasWritten = false;

    /// <returns>The number of changed rows.</returns>
    public int Run(FormattableString sql)
    {
        HasWritten = true;
        return Command(sql).ExecuteNonQuery();
    }

    /// <summary>
    /// Changes one row just before the transaction ends, together with all other such changes. If the row doesn't exist
    /// any more, the transaction is undone and tried again.
    /// </summary>
    public void RunAtEnd(FormattableString sql)
    {
        HasWritten = true;
        if (connection.CanCreateBatch)
            atEnd.Add(sql);
        else if (Run(sql) != 1)
            throw new DBConcurrencyException(LostUpdate);
    }

    /// <summary>Drops the changes that were to be made at the end.</summary>
    public void DropChangesAtEnd() => atEnd.Clear();

    /// <summary>Runs the changes that were to be made at the end.</summary>
    public void RunChangesAtEnd()
    {
        if (atEnd.Count == 0)
            return;
        using var batch = connection.CreateBatch();
        foreach (var sql in atEnd)
        {
            var command = batch.CreateBatchCommand();
            command.CommandText = TextOf(sql);
            for (var i = 0; i < sql.ArgumentCount; i++)
            {
                var parameter = command.CreateParameter();
                parameter.ParameterName = $"@p{i}";
                parameter.Value = sql.GetArgument(i);
                command.Parameters.Add(parameter);
            }
            batch.BatchCommands.Add(command);
        }
        atEnd.Clear();
        batch.ExecuteNonQuery();
        if (batch.BatchCommands.Any(command => command.RecordsAffected != 1))
            throw new DBConcurrencyException(LostUpdate);
    }

    /// <summary>Runs a statement that changes rows and returns them.</summary>
    public List<T> RunAndRead<T>(FormattableString sql, Func<DbDataReader, T> read)
    {
        HasWritten = true;
        return All(sql, read);
    }

    public List<T> All<T>(FormattableString sql, Func<DbDataReader, T> read) => [.. Each(sql, read)];

    /// <summary>
    /// Returns rows one after another, so that the caller can stop early. Meanwhile the connection can't do anything
    /// else.
    /// </summary>
    public IEnumerable<T> Each<T>(FormattableString sql, Func<DbDataReader, T> read)
    {
        using var reader = Command(sql).ExecuteReader();
        while (reader.Read())
            yield return read(reader);
    }

    public T? First<T>(FormattableString sql, Func<DbDataReader, T> read)
        where T : class
    {
        using var reader = Command(sql).ExecuteReader();
        return reader.Read() ? read(reader) : null;
    }

    /// <summary>Returns the first number of the result; null if there is none.</summary>
    public long? Number(FormattableString sql) =>
        Command(sql).ExecuteScalar() is { } value and not DBNull
            ? Convert.ToInt64(value, CultureInfo.InvariantCulture)
            : null;

    /// <summary>Runs statements without parameters, also several at once, for tables and transactions.</summary>
    public void RunAsIs(string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    public void Dispose()
    {
        foreach (var command in commands.Values)
            command.Dispose();
        connection.Dispose();
    }

    DbCommand Command(FormattableString sql)
    {
        var isNew = !commands.TryGetValue(sql.Format, out var command);
        if (isNew)
        {
            commands[sql.Format] = command = connection.CreateCommand();
            command.CommandText = TextOf(sql);
            for (var i = 0; i < sql.ArgumentCount; i++)
            {
                var parameter = command.CreateParameter();
                parameter.ParameterName = $"@p{i}";
                command.Parameters.Add(parameter);
            }
        }
        for (var i = 0; i < sql.ArgumentCount; i++)
            command!.Parameters[i].Value = sql.GetArgument(i);
        if (isNew)
            command!.Prepare();
        return command!;
    }

    string TextOf(FormattableString sql)
    {
        if (!texts.TryGetValue(sql.Format, out var text))
        {
            var names = Enumerable.Range(0, sql.ArgumentCount).Select(i => $"@p{i}").ToArray<object>();
            texts[sql.Format] = text = string.Format(CultureInfo.InvariantCulture, sql.Format, names);
        }
        return text;
    }
}
