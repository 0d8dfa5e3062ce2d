namespace Highmarch.Engine;

/// <summary>Marks a class whose One survives <see cref="Stage.Clear"/>: it belongs to the program's run, not to one game.</summary>
public interface IKept;
