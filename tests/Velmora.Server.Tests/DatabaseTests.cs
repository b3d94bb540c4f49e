using System.Data.Common;
using Velmora.Server.Storage;

namespace Velmora.Server.Tests;

public sealed class DatabaseTests
{
    /// <summary>Other databases allow only so many.</summary>
    [Fact]
    public async Task Whoever_is_refused_leaves_his_connection_to_the_next()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-");
        var engine = new Counting(new SqliteEngine(Path.Combine(folder.FullName, "server.db")));
        await using (var database = new Database(engine))
        {
            await database.Read(sql => sql.Number($"SELECT 1"));
            var before = engine.connections;
            for (var i = 0; i < 3; i++)
                await Assert.ThrowsAsync<RefusedException>(() =>
                    database.Read<int>(_ => throw new RefusedException("not his account"))
                );
            Assert.Equal(before, engine.connections);
        }
        folder.Delete(recursive: true);
    }

    sealed class Counting(Storage.Engine engine) : Storage.Engine
    {
        public int connections;

        public override int Writers => engine.Writers;
        public override int Readers => engine.Readers;
        public override FormattableString CountOfTables => engine.CountOfTables;

        public override DbConnection Connect()
        {
            connections++;
            return engine.Connect();
        }
    }
}
