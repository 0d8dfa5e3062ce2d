/*
 * Shares queued tasks out among the agents that were added. An agent is either free or working,
 * and Update moves it between the two: it updates the busy ones, frees those whose task is done
 * and then starts waiting tasks. AddTask only queues, so nothing starts until the owner calls
 * Update.
 */
namespace Highmarch.Client;

/// <summary>Gives waiting tasks, the oldest first, to agents that are free.</summary>
public sealed class TaskPool<T> where T : class, ITask
{
    private readonly Stack<ITaskAgent<T>> m_FreeAgents = new();
    private readonly LinkedList<ITaskAgent<T>> m_WorkingAgents = new();
    private readonly LinkedList<T> m_WaitingTasks = new();

    public int TotalAgentCount => FreeAgentCount + WorkingAgentCount;
    public int FreeAgentCount => m_FreeAgents.Count;
    public int WorkingAgentCount => m_WorkingAgents.Count;
    public int WaitingTaskCount => m_WaitingTasks.Count;

    public void AddAgent(ITaskAgent<T> agent)
    {
        if (agent == null) throw new FrameworkException("Task agent is invalid.");
        // Init comes first, so an agent whose Init throws never gets into the pool.
        agent.Init();
        m_FreeAgents.Push(agent);
    }

    public void AddTask(T task) => m_WaitingTasks.AddLast(task);

    /// <summary>Takes back a waiting task, or stops the agent that works on it. Null when there is none, and where the agent has forgotten it.</summary>
    public T? RemoveTask(int serialId)
    {
        if (m_WaitingTasks.FirstOrDefault(task => task.SerialId == serialId) is { } waiting)
        {
            m_WaitingTasks.Remove(waiting);
            return waiting;
        }
        if (m_WorkingAgents.FirstOrDefault(agent => agent.Task?.SerialId == serialId) is not { } working) return null;
        Free(working);
        return working.Task;
    }

    public void RemoveAllTasks()
    {
        m_WaitingTasks.Clear();
        // Free changes the list, so the loop runs over a copy.
        foreach (var agent in m_WorkingAgents.ToArray()) Free(agent);
    }

    public void Update(float elapseSeconds, float realElapseSeconds)
    {
        foreach (var agent in m_WorkingAgents.ToArray())
        {
            // A task that gets done in this call is noticed at the next Update, which frees its
            // agent and may give it new work at once.
            if (agent.Task is { Done: false }) agent.Update(elapseSeconds, realElapseSeconds);
            else Free(agent);
        }
        // The waiting task is tested first, so no agent is popped without work for it. With three
        // tasks and two free agents, two start and one waits.
        while (m_WaitingTasks.First is { } next && m_FreeAgents.TryPop(out var agent))
        {
            m_WaitingTasks.RemoveFirst();
            m_WorkingAgents.AddLast(agent);
            agent.Start(next.Value);
        }
    }

    public void Shutdown()
    {
        // Agents are shut down without Reset, busy ones too.
        foreach (var agent in m_FreeAgents.Concat(m_WorkingAgents)) agent.Shutdown();
        m_FreeAgents.Clear();
        m_WorkingAgents.Clear();
        m_WaitingTasks.Clear();
    }

    private void Free(ITaskAgent<T> agent)
    {
        if (!m_WorkingAgents.Remove(agent)) return;   // it was taken away while the others were updated
        agent.Reset();
        m_FreeAgents.Push(agent);
    }
}
