using System.Collections.Concurrent;
using System.Data;
using System.Data.Common;
using System.Threading.Channels;

namespace Velmora.Server.Storage;

/// <summary>
/// The server's tables. Changes that wait at the same time share one transaction, and are answered once it has reached
/// the disk.
/// </summary>
public sealed class Database : IAsyncDisposable
{
    const int LargestBatch = 256;

    readonly Engine engine;
    readonly Channel<Work>[] queues;
    readonly Task[] writers;
    readonly ConcurrentBag<Session> idleReaders = [];
    readonly SemaphoreSlim readerSlots;

    /// <summary>The number of changes in all queues.</summary>
    int queuedChanges;

    /// <summary>Opens the database and creates the tables that are missing.</summary>
    /// <exception cref="NewerTablesException">The database was made by a newer server.</exception>
    public Database(Engine engine)
    {
        this.engine = engine;
        using (var session = new Session(engine.Connect()))
            Tables.Update(session, engine);
        readerSlots = new(engine.Readers);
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

    /// <summary>The number of changes that wait to be written.</summary>
    public int Waiting => Volatile.Read(ref queuedChanges);

    /// <summary>Changes something and waits until it is stored.</summary>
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

    /// <summary>Runs a query that changes nothing.</summary>
    public async Task<T> Read<T>(Func<Session, T> work)
    {
        await readerSlots.WaitAsync().ConfigureAwait(false);
        try
        {
            return await Task.Run(() => ReadNow(work)).ConfigureAwait(false);
        }
        finally
        {
            readerSlots.Release();
        }
    }

    T ReadNow<T>(Func<Session, T> work)
    {
        if (!idleReaders.TryTake(out var session))
            session = new Session(engine.Connect());
        try
        {
            return work(session);
        }
        catch (Exception e) when (e is not RefusedException)
        {
            // The connection may be broken, so it isn't used again.
            session.Dispose();
            session = null;
            throw;
        }
        finally
        {
            if (session is not null)
                idleReaders.Add(session);
        }
    }

    /// <summary>
    /// Changes something. When the task ends, all of it is stored, or nothing. Changes to the same account are written
    /// one after the other. A <see cref="RefusedException"/> must be thrown before anything is changed.
    /// </summary>
    public Task<T> Write<T>(int account, Func<Session, T> write)
    {
        var work = new Work<T>(account, write);
        Interlocked.Increment(ref queuedChanges);
        if (!queues[(uint)account % queues.Length].Writer.TryWrite(work))
            throw new ObjectDisposedException(nameof(Database));
        return work.Task;
    }

    public async ValueTask DisposeAsync()
    {
        foreach (var queue in queues)
            queue.Writer.TryComplete();
        await Task.WhenAll(writers).ConfigureAwait(false);
        while (idleReaders.TryTake(out var session))
            session.Dispose();
    }

    void WriteAll(ChannelReader<Work> queue)
    {
        Session? session = null;
        var batch = new List<Work>();
        while (queue.WaitToReadAsync().AsTask().GetAwaiter().GetResult())
        {
            while (batch.Count < LargestBatch && queue.TryRead(out var work))
                batch.Add(work);
            Interlocked.Add(ref queuedChanges, -batch.Count);
            // All instances write accounts in the same order. Otherwise two of them could wait for each other's
            // accounts.
            batch.Sort(static (a, b) => a.Account.CompareTo(b.Account));

            var hasBegun = Write(ref session, batch);
            if (batch[0].problem is not null)
                // A single change may have made the whole transaction fail, so each is tried again alone.
                foreach (var work in batch)
                    if (hasBegun && (batch.Count > 1 || work.problem is DBConcurrencyException))
                        Write(ref session, [work]);
            foreach (var work in batch)
                work.Report();
            batch.Clear();
        }
        session?.Dispose();
    }

    /// <summary>Writes several changes in one transaction. If it fails, each of them gets the exception.</summary>
    /// <returns>Whether the database has begun the transaction at all.</returns>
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
            session.RunChangesAtEnd();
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

    /// <summary>Undoes a failed transaction. A connection that can't even do that is given up.</summary>
    static void Undo(ref Session? session)
    {
        try
        {
            session?.DropChangesAtEnd();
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
        public abstract void Report();
    }

    sealed class Work<T>(int account, Func<Session, T> write) : Work(account)
    {
        // The waiting code continues on another thread, because this one has more changes to write.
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

        public override void Report()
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
