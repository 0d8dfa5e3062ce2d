namespace Highmarch.Engine;

/// <summary>What is wrong in a content file, and where.</summary>
public readonly record struct FileFault(string File, int Line, string Text)
{
    public override string ToString() => $"{File}, line {Line}: {Text}";
}
