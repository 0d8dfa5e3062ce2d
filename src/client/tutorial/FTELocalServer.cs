using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Answers requests while the first tutorial runs.</summary>
public sealed class FTELocalServer
{
    public static FTELocalServer Instance => Stage.Current.One<FTELocalServer>();

    public object? doRequest(string url, Form? form) => null;
}
