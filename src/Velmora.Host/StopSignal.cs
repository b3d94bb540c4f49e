using System.Runtime.InteropServices;

namespace Velmora.Host;

/// <summary>The signal to stop the server, from the system or from somebody who presses Ctrl+C.</summary>
sealed class StopSignal : IDisposable
{
    /// <summary>The time after the system's signal in which a load balancer may still send requests.</summary>
    static readonly TimeSpan drainTime = TimeSpan.FromSeconds(5);

    readonly TaskCompletionSource stop = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly PosixSignalRegistration terminate;
    readonly PosixSignalRegistration interrupt;

    public StopSignal()
    {
        terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Receive);
        interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Receive);
    }

    /// <summary>Whether the signal has come. From then on load balancers should choose another server.</summary>
    public bool HasCome { get; private set; }

    /// <summary>Waits until the server has to stop.</summary>
    public Task Wait() => stop.Task;

    public void Dispose()
    {
        terminate.Dispose();
        interrupt.Dispose();
    }

    async void Receive(PosixSignalContext signal)
    {
        signal.Cancel = true;
        HasCome = true;
        if (signal.Signal == PosixSignal.SIGTERM)
            await Task.Delay(drainTime).ConfigureAwait(false);
        stop.TrySetResult();
    }
}
