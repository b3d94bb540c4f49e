using System.Data.Common;

namespace Velmora.Server.Storage;

/// <summary>
/// One connection to the database, for plain SQL: <c>sql.Run($"UPDATE accounts SET name = {name} WHERE number = {number}")</c>.
/// What stands in braces travels beside the statement, never in it.
/// </summary>
public sealed class Session(DbConnection connection) : IDisposable
{
    readonly Dictionary<string, DbCommand> known = [];

    /// <summary>Since <see cref="BeginWork"/>.</summary>
    public bool HasWritten { get; private set; }

    public void BeginWork() => HasWritten = false;

    /// <returns>How many rows it has changed.</returns>
    public int Run(FormattableString sql)
    {
        HasWritten = true;
        return Command(sql).ExecuteNonQuery();
    }

    /// <summary>A statement that changes something and tells of it.</summary>
    public List<T> RunAndRead<T>(FormattableString sql, Func<DbDataReader, T> read)
    {
        HasWritten = true;
        return All(sql, read);
    }

    public List<T> All<T>(FormattableString sql, Func<DbDataReader, T> read)
    {
        var rows = new List<T>();
        using var reader = Command(sql).ExecuteReader();
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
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
            var names = Enumerable.Range(0, sql.ArgumentCount).Select(i => $"@p{i}").ToArray<object>();
            command.CommandText = string.Format(CultureInfo.InvariantCulture, sql.Format, names);
            foreach (string name in names)
            {
                var parameter = command.CreateParameter();
                parameter.ParameterName = name;
                command.Parameters.Add(parameter);
            }
        }
        for (var i = 0; i < sql.ArgumentCount; i++)
            command!.Parameters[i].Value = sql.GetArgument(i);
        if (isNew)
            command!.Prepare();
        return command!;
    }
}
