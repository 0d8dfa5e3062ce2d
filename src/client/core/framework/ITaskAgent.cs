namespace Highmarch.Client;

/// <summary>Does one task after the other.</summary>
public interface ITaskAgent<T> where T : class, ITask
{
    T? Task { get; }
    void Init();
    void Update(float elapseSeconds, float realElapseSeconds);
    void Shutdown();
    void Start(T task);
    void Reset();
}
