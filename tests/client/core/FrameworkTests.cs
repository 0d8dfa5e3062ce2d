namespace Highmarch.Client.Tests;

public class FrameworkTests
{
    private readonly Framework framework = new();

    [Fact]
    public void EventsFiredByHandlersAreHandledInTheSameUpdate()
    {
        var heard = new List<int>();
        // The handler fires event 2 while event 1 is being handled, so Update has to go on until
        // the queue is empty rather than take a snapshot of it.
        framework.Event.RegisterHandler(1, (_, _) => { heard.Add(1); framework.Event.Fire(this, new Told(2)); });
        framework.Event.RegisterHandler(2, (_, _) => heard.Add(2));
        framework.Event.Fire(this, new Told(1));
        // Nobody listens for 3, and Update must pass over it without failing.
        framework.Event.Fire(this, new Told(3));
        Assert.Empty(heard);
        framework.Update(0, 0);
        Assert.Equal([1, 2], heard);
    }

    [Fact]
    public void AHandlerIsRegisteredOnce()
    {
        var heard = 0;
        void Hear(object? sender, GameEventArgs e) => heard++;
        // The refused second registration must not add a second call: one FireNow below leaves
        // heard at 1.
        Assert.Equal((true, false), (framework.Event.RegisterHandler(1, Hear), framework.Event.RegisterHandler(1, Hear)));
        framework.Event.FireNow(null, new Told(1));
        Assert.Equal((true, false, 1), (framework.Event.UnregisterHandler(1, Hear), framework.Event.UnregisterHandler(1, Hear), heard));
    }

    [Fact]
    public void AFailingModuleDoesNotKeepTheOthersFromTheirUpdate()
    {
        // Constructing a module registers it with the framework under its name, which is why
        // Update reaches it and why the same name throws at the end.
        var after = new Module(framework, "after");
        framework.Event.RegisterHandler(1, (_, _) => throw new InvalidOperationException("handler"));
        framework.Event.Fire(null, new Told(1));
        // The handler's exception still comes out of Update, but only after the module had its
        // turn.
        Assert.Equal("handler", Assert.Throws<InvalidOperationException>(() => framework.Update(0, 0)).Message);
        Assert.Equal(1, after.Updates);
        Assert.Throws<FrameworkException>(() => new Module(framework, "after"));
    }

    [Fact]
    public void ThreeTasksAndTwoAgents()
    {
        var pool = new TaskPool<Work>();
        pool.AddAgent(new Agent());
        pool.AddAgent(new Agent());
        var tasks = Enumerable.Range(1, 3).Select(id => new Work { SerialId = id }).ToArray();
        foreach (var task in tasks) pool.AddTask(task);
        pool.Update(0, 0);
        Assert.Equal((2, 1), (pool.WorkingAgentCount, pool.WaitingTaskCount));
        tasks[0].Done = true;
        // One Update both frees the agent of the finished task and hands it the waiting third, so
        // two agents stay busy and nothing waits.
        pool.Update(0, 0);
        Assert.Equal((2, 0), (pool.WorkingAgentCount, pool.WaitingTaskCount));
        // Task 3 is being worked on by now, so removing it frees its agent, while an unknown id
        // gives null.
        pool.RemoveTask(3);
        Assert.Equal((1, 1), (pool.WorkingAgentCount, pool.FreeAgentCount));
        Assert.Null(pool.RemoveTask(9));
    }

    private sealed class Told(int id) : GameEventArgs
    {
        public override int Id => id;
    }

    private sealed class Module(Framework framework, string name) : FrameworkModule(framework)
    {
        public int Updates;
        public override string Name => name;
        public override void Update(float elapseSeconds, float realElapseSeconds) => Updates++;
    }

    private sealed class Work : ITask
    {
        public int SerialId { get; init; }
        public bool Done { get; set; }
    }

    private sealed class Agent : ITaskAgent<Work>
    {
        public Work? Task { get; private set; }
        public void Init() { }
        public void Update(float elapseSeconds, float realElapseSeconds) { }
        public void Shutdown() { }
        public void Start(Work task) => Task = task;
        public void Reset() => Task = null;
    }
}
