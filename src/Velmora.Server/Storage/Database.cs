using System.Collections.Concurrent;
using System.Data;
using System.Data.Common;
using System.Threading.Channels;

namespace Velmora.Server.Storage;

/// <summary>
/// The server's tables. Whoever writes waits for others who write, too: all that waits goes into one transaction, and
/// is answered once that has reached the disk.
/// </summary>
public sealed class Database : IAsyncDisposable
{
    const int MostAtOnce = 256;

    readonly Engine engine;
    readonly Channel<Work>[] queues;
    readonly Task[] writers;
    readonly ConcurrentBag<Session> readers = [];
    readonly SemaphoreSlim reading;
    int waiting;

    /// <summary>Makes the tables that are missing.</summary>
    /// <exception cref="NewerTablesException">A newer server made this database.</exception>
    public Database(Engine engine)
    {
        this.engine = engine;
        using (var session = new Session(engine.Connect()))
            Tables.Update(session, engine);
        reading = new(engine.Readers);
        queues = [.. Enumerable.Range(0, engine.Writers).Select(_ => Channel.CreateUnbounded<Work>())];
        writers =
        [
            .. queues.Select(queue =>
                Task.Factory.StartNew(
                    () => WriteAll(queue.Reader),
                    CancellationToken.None,
                    TaskCreationOptions.LongRunning,
                    TaskScheduler.Default
                )
            ),
        ];
    }

    /// <summary>At once, for who has to wait for it anyway.</summary>
    public void Change(Action<Session> write) =>
        Write(
                0,
                sql =>
                {
                    write(sql);
                    return true;
                }
            )
            .GetAwaiter()
            .GetResult();

    /// <summary>How many wait to write.</summary>
    public int Waiting => Volatile.Read(ref waiting);

    /// <summary>Asks without changing anything.</summary>
    public async Task<T> Read<T>(Func<Session, T> work)
    {
        await reading.WaitAsync().ConfigureAwait(false);
        try
        {
            return await Task.Run(() => ReadNow(work)).ConfigureAwait(false);
        }
        finally
        {
            reading.Release();
        }
    }

    T ReadNow<T>(Func<Session, T> work)
    {
        if (!readers.TryTake(out var session))
            session = new Session(engine.Connect());
        try
        {
            return work(session);
        }
        catch (Exception e) when (e is not RefusedException)
        {
            // Nobody knows what is left of that connection.
            session.Dispose();
            session = null;
            throw;
        }
        finally
        {
            if (session is not null)
                readers.Add(session);
        }
    }

    /// <summary>
    /// All of it is stored when the task ends, or nothing. Whatever belongs to one account is written in turn. A
    /// <see cref="RefusedException"/> must come before anything is changed.
    /// </summary>
    public Task<T> Write<T>(int account, Func<Session, T> write)
    {
        var work = new Work<T>(account, write);
        Interlocked.Increment(ref waiting);
        if (!queues[(uint)account % queues.Length].Writer.TryWrite(work))
            throw new ObjectDisposedException(nameof(Database));
        return work.Task;
    }

    public async ValueTask DisposeAsync()
    {
        foreach (var queue in queues)
            queue.Writer.TryComplete();
        await Task.WhenAll(writers).ConfigureAwait(false);
        while (readers.TryTake(out var session))
            session.Dispose();
    }

    void WriteAll(ChannelReader<Work> queue)
    {
        Session? session = null;
        var batch = new List<Work>();
        while (queue.WaitToReadAsync().AsTask().GetAwaiter().GetResult())
        {
            while (batch.Count < MostAtOnce && queue.TryRead(out var work))
                batch.Add(work);
            Interlocked.Add(ref waiting, -batch.Count);
            // In one order everywhere, or two instances would wait for each other's accounts.
            batch.Sort(static (a, b) => a.Account.CompareTo(b.Account));

            var hasBegun = Write(ref session, batch);
            if (batch[0].problem is not null)
                // One of them may have spoiled it for all, or was late: each for itself, then.
                foreach (var work in batch)
                    if (hasBegun && (batch.Count > 1 || work.problem is DBConcurrencyException))
                        Write(ref session, [work]);
            foreach (var work in batch)
                work.Tell();
            batch.Clear();
        }
        session?.Dispose();
    }

    /// <summary>In one transaction. If it fails, each of them has the problem.</summary>
    /// <returns>Whether the database took the work at all.</returns>
    bool Write(ref Session? session, List<Work> batch)
    {
        var hasBegun = false;
        try
        {
            session ??= new Session(engine.Connect());
            session.RunAsIs(engine.Begin);
            hasBegun = true;
            foreach (var work in batch)
                work.Run(session);
            session.Flush();
            session.RunAsIs("COMMIT");
            foreach (var work in batch)
                work.problem = null;
        }
        catch (Exception e)
        {
            foreach (var work in batch)
                work.problem = e;
            Undo(ref session);
        }
        return hasBegun;
    }

    /// <summary>A connection that can't even do that is no use any more.</summary>
    static void Undo(ref Session? session)
    {
        try
        {
            session?.Forget();
            session?.RunAsIs("ROLLBACK");
        }
        catch (Exception e) when (e is DbException or InvalidOperationException)
        {
            session!.Dispose();
            session = null;
        }
    }

    abstract class Work(int account)
    {
        public Exception? problem;

        public int Account => account;

        public abstract void Run(Session session);
        public abstract void Tell();
    }

    sealed class Work<T>(int account, Func<Session, T> write) : Work(account)
    {
        // Whoever waits goes on elsewhere: this thread has the next ones to write.
        readonly TaskCompletionSource<T> done = new(TaskCreationOptions.RunContinuationsAsynchronously);
        T answer = default!;
        RefusedException? refusal;

        public Task<T> Task => done.Task;

        public override void Run(Session session)
        {
            refusal = null;
            session.BeginWork();
            try
            {
                answer = write(session);
            }
            catch (RefusedException e) when (!session.HasWritten)
            {
                refusal = e;
            }
        }

        public override void Tell()
        {
            if (problem is not null)
                done.SetException(problem);
            else if (refusal is not null)
                done.SetException(refusal);
            else
                done.SetResult(answer);
        }
    }
}
