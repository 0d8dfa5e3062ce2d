namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The war has come to its next phase.</summary>
public sealed class AvaStatusEventArgs(AvaEvent.AvaStatus status) : GameEventArgs
{
    public override int Id => (int)EventId.AvaStatus;
    public AvaEvent.AvaStatus Status => status;
}
