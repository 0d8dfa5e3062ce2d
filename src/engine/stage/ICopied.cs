namespace Highmarch.Engine;

/// <summary>A plain class whose objects belong to the component that holds them: a copy gets its own, by public members. All others are shared.</summary>
public interface ICopied;
