namespace Highmarch.Client;

/// <summary>A piece of work for a <see cref="TaskPool{T}"/>.</summary>
public interface ITask
{
    int SerialId { get; }
    bool Done { get; }
}
