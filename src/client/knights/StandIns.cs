using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The knights in office.</summary>
public sealed class General
{
    public static General Instance => Stage.Current.One<General>();

    public void init(HashObject seed) { }
}
