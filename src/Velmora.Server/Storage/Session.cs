using System.Data;
using System.Data.Common;

namespace Velmora.Server.Storage;

/// <summary>
/// One connection to the database, for plain SQL: <c>sql.Run($"UPDATE accounts SET name = {name} WHERE number = {number}")</c>.
/// What stands in braces travels beside the statement, never in it.
/// </summary>
public sealed class Session(DbConnection connection) : IDisposable
{
    const string Lost = "Somebody else has changed it at the same moment.";

    readonly Dictionary<string, DbCommand> known = [];
    readonly Dictionary<string, string> texts = [];
    readonly List<FormattableString> waiting = [];

    /// <summary>Since <see cref="BeginWork"/>.</summary>
    public bool HasWritten { get; private set; }

    public void BeginWork() => HasWritten = false;

    /// <returns>How many rows it has changed.</returns>
    public int Run(FormattableString sql)
    {
        HasWritten = true;
        return Command(sql).ExecuteNonQuery();
    }

    /// <summary>
    /// Changes one row, but only just before the transaction ends: all such changes travel to the database at once. If
    /// the row isn't there any more, everything is undone and done anew.
    /// </summary>
    public void RunAtEnd(FormattableString sql)
    {
        HasWritten = true;
        if (connection.CanCreateBatch)
            waiting.Add(sql);
        else if (Run(sql) != 1)
            throw new DBConcurrencyException(Lost);
    }

    /// <summary>What was to travel at the end stays.</summary>
    public void Forget() => waiting.Clear();

    public void Flush()
    {
        if (waiting.Count == 0)
            return;
        using var batch = connection.CreateBatch();
        foreach (var sql in waiting)
        {
            var command = batch.CreateBatchCommand();
            command.CommandText = TextOf(sql);
            for (var i = 0; i < sql.ArgumentCount; i++)
            {
                var parameter = command.CreateParameter();
                (parameter.ParameterName, parameter.Value) = ($"@p{i}", sql.GetArgument(i));
                command.Parameters.Add(parameter);
            }
            batch.BatchCommands.Add(command);
        }
        waiting.Clear();
        batch.ExecuteNonQuery();
        if (batch.BatchCommands.Any(command => command.RecordsAffected != 1))
            throw new DBConcurrencyException(Lost);
    }

    /// <summary>A statement that changes something and tells of it.</summary>
    public List<T> RunAndRead<T>(FormattableString sql, Func<DbDataReader, T> read)
    {
        HasWritten = true;
        return All(sql, read);
    }

    public List<T> All<T>(FormattableString sql, Func<DbDataReader, T> read) => [.. Each(sql, read)];

    /// <summary>One after another, for who may stop early. Nothing else can be asked meanwhile.</summary>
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

    /// <summary>The first number that comes back, or null.</summary>
    public long? Number(FormattableString sql) =>
        Command(sql).ExecuteScalar() is { } value and not DBNull
            ? Convert.ToInt64(value, CultureInfo.InvariantCulture)
            : null;

    /// <summary>Statements as they are, several at once: for tables and transactions.</summary>
    public void RunAsIs(string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    public void Dispose()
    {
        foreach (var command in known.Values)
            command.Dispose();
        connection.Dispose();
    }

    DbCommand Command(FormattableString sql)
    {
        var isNew = !known.TryGetValue(sql.Format, out var command);
        if (isNew)
        {
            known[sql.Format] = command = connection.CreateCommand();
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
