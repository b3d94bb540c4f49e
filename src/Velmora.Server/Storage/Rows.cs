using System.Data.Common;

namespace Velmora.Server.Storage;

/// <summary>Reads a row's values by the names of their columns.</summary>
static class Rows
{
    public static int Int(this DbDataReader row, string column) => row.GetInt32(row.GetOrdinal(column));

    public static long Long(this DbDataReader row, string column) => row.GetInt64(row.GetOrdinal(column));

    public static string Text(this DbDataReader row, string column) => row.GetString(row.GetOrdinal(column));
}
