using Highmarch.Engine;

namespace Highmarch.Realm;

/// <summary>
/// The machine's clock. What it measures (<see cref="TimeProvider.GetElapsedTime(long)"/>) goes on while the machine sleeps: on Linux the usual one stands still
/// then.
/// </summary>
internal sealed class MachineClock : TimeProvider
{
    public override long GetTimestamp() => LinuxTime.SinceStart() ?? base.GetTimestamp();       // both count nanoseconds there
}
