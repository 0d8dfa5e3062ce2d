namespace Highmarch.Engine;

/// <summary>An object of the stage and its place in it: x to the right, z up the screen, y height towards the viewer.</summary>
public sealed partial class SceneObject
{
    static readonly SceneObject[] None = [];

    readonly List<SceneObject> children = [];
    SceneObject[]? walked = None;   // the children as they were last asked for, so that a walk survives changes
    SceneObject? parent;
    bool active = true, visible;

    /// <summary>A visible object at the top of this thread's stage.</summary>
    public SceneObject(string name = "") : this(Stage.Current, name)
    {
        Awake = true;
        Join(Stage.Root);
    }

    /// <summary>An object outside of the tree, whose components wait for <see cref="Wake"/>.</summary>
    internal SceneObject(Stage stage, string name)
    {
        Stage = stage;
        Name = name;
    }

    internal static SceneObject MakeRoot(Stage stage) => new(stage, "") { Awake = true, visible = true };

    public Stage Stage { get; }
    public string Name { get; set; }
    public SceneObject? Parent => parent == Stage.Root ? null : parent;
    /// <summary>The living children; the list may change while it is walked.</summary>
    public IReadOnlyList<SceneObject> Children => Walk();
    /// <summary>Whether the object exists: false from <see cref="Destroy"/> on.</summary>
    public bool Alive { get; private set; } = true;
    /// <summary>Which cameras see the object: one bit a layer.</summary>
    public uint Layers { get; set; } = 1;
    /// <summary>Multiplies what the object and all below it paint in the scene.</summary>
    public float Alpha { get; set; } = 1;
    /// <summary>Whether the creation hooks have run or are running.</summary>
    internal bool Awake { get; private set; }
    /// <summary>The object's place in tree order, as <see cref="Stage.Rank"/> last counted.</summary>
    internal int Rank { get; private set; }

    /// <summary>The object's own flag. It is visible when its own and all its parents' flags are set.</summary>
    public bool Active
    {
        get => active;
        set
        {
            active = value;
            Refresh();
        }
    }

    public bool Visible => visible && Alive;

    internal SceneObject[] Walk() => walked ??= children.Count == 0 ? None : [.. children];

    /// <summary>Sets the own flags of this object and of all below it.</summary>
    public void SetActiveBelow(bool active)
    {
        if (!active) Active = false;
        foreach (var child in Walk()) child.SetActiveBelow(active);
        if (active) Active = true;
    }

    /// <summary>Hangs the object below another, or at the top. The dead neither move nor take anyone in.</summary>
    public void Attach(SceneObject? parent, Keep keep)
    {
        parent ??= Stage.Root;
        if (!Alive || !parent.Alive) return;
        for (var up = parent; up != null; up = up.parent)
            if (up == this) throw new ArgumentException($"\"{Name}\" cannot hang below itself (at \"{parent.Name}\").");
        var (position, rotation, scale) = (Position, Rotation, WorldScale);
        if (parent != this.parent)
        {
            Leave();
            Join(parent);
        }
        if (keep == Keep.World) (WorldScale, Rotation, Position) = (scale, rotation, position);
    }

    /// <summary>
    /// A copy of the live object as its code has set it up: public members and places, no callbacks and no running state.
    /// Its name gets "(Clone)" behind it. Below a dead parent the copy is dead too.
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null)
    {
        if (!Alive) throw new InvalidOperationException($"\"{Name}\" is destroyed and cannot be copied.");
        var made = new Copier().Run(this);
        made.Name += "(Clone)";
        made.Join(parent ?? Stage.Root);
        if (parent is { Alive: false }) made.MarkDead();
        else made.Wake();
        return made;
    }

    /// <summary>Destroys the object with all below it. From now on nobody finds it; its last hooks run at the end of the frame.</summary>
    public void Destroy(float after = 0)
    {
        if (!Alive) return;
        if (after > 0)
        {
            Stage.Calls.Add(new(this, () => Destroy()), after);
            return;
        }
        if (this == Stage.Root) throw new InvalidOperationException("The stage's root cannot be destroyed.");
        MarkDead();
        parent?.Drop(this);
        Stage.Dead.Add(this);
    }

    void MarkDead()
    {
        Alive = false;
        foreach (var child in Walk()) child.MarkDead();
    }

    internal void Join(SceneObject parent)
    {
        this.parent = parent;
        parent.children.Add(this);
        parent.walked = null;
        Stage.Unranked = true;
        Moved();
        Refresh();
    }

    void Leave()
    {
        parent?.Drop(this);
        parent = null;
    }

    void Drop(SceneObject child)
    {
        children.Remove(child);
        walked = null;
    }

    /// <summary>Brings visibility in line with the flags, here and below; hooks may change the flags meanwhile.</summary>
    void Refresh()
    {
        var now = Alive && active && parent is { visible: true };
        if (now == visible || this == Stage.Root) return;
        visible = now;
        var all = components;
        for (var i = 0; i < all.Count; i++)
        {
            if (!visible) all[i].StopRoutines();
            all[i].Refresh();
        }
        foreach (var child in Walk()) child.Refresh();
    }

    internal float AlphaInAll()
    {
        var all = Alpha;
        for (var up = parent; up != null && all > 0; up = up.parent) all *= up.Alpha;
        return all;
    }

    internal int Count(int rank)
    {
        Rank = rank++;
        foreach (var child in children) rank = child.Count(rank);
        return rank;
    }

    /// <summary>Runs the creation hooks of a tree that stands whole: children first.</summary>
    internal void Wake()
    {
        foreach (var child in Walk()) child.Wake();
        if (Awake) return;
        Awake = true;
        var all = components;
        for (var i = 0; i < all.Count; i++) all[i].Create();
    }

    /// <summary>The last hooks of a destroyed tree: all are hidden, then freed, parents first.</summary>
    internal void Free()
    {
        Refresh();
        Bury();
    }

    void Bury()
    {
        for (var i = 0; i < components.Count; i++) components[i].Free();
        foreach (var child in Walk()) child.Bury();
    }

    public override string ToString() => Name;
}
