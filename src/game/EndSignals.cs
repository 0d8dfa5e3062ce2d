using System.Runtime.InteropServices;

namespace Highmarch.Play;

/// <summary>Lets the program leave by its own door, saving all, when it is told to end, by Ctrl+C, or because its terminal closes.</summary>
internal sealed class EndSignals(Action leave) : IDisposable
{
    readonly PosixSignalRegistration[] heard =
    [
        .. ((PosixSignal[])[PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP]).Select(signal => PosixSignalRegistration.Create(signal, told =>
        {
            told.Cancel = true;
            leave();
        })),
    ];

    public void Dispose()
    {
        foreach (var signal in heard) signal.Dispose();
    }
}
