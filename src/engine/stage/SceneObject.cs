using System.Numerics;

namespace Highmarch.Engine;

/// <summary>An object of the stage and its place in it: x to the right, z up the screen, y height towards the viewer.</summary>
public sealed partial class SceneObject(string name = "")
{
    public string Name { get; set; } = name;
    public SceneObject? Parent => throw new NotImplementedException();
    /// <summary>The living children; the list may change while it is walked.</summary>
    public IReadOnlyList<SceneObject> Children => throw new NotImplementedException();
    /// <summary>The object's own flag. It is visible when its own and all its parents' flags are set.</summary>
    public bool Active { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public bool Visible => throw new NotImplementedException();
    /// <summary>Sets the own flags of this object and of all below it.</summary>
    public void SetActiveBelow(bool active) => throw new NotImplementedException();
    /// <summary>False from <see cref="Destroy"/> on.</summary>
    public bool Alive => throw new NotImplementedException();
    /// <summary>Which cameras see it: one bit a layer.</summary>
    public uint Layers { get; set; } = 1;

    public Vector3 LocalPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector3 Position { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Quaternion LocalRotation { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Quaternion Rotation { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>Degrees: about z, then x, then y.</summary>
    public Vector3 LocalAngles { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector3 LocalScale { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public void Attach(SceneObject? parent, Keep keep) => throw new NotImplementedException();
    /// <summary>The first object of that path below this one, hidden ones too.</summary>
    public SceneObject? Child(string path) => throw new NotImplementedException();
    public T Add<T>() where T : Component, new() => throw new NotImplementedException();
    public Component Add(Type type) => throw new NotImplementedException();
    public T? Get<T>() where T : class => throw new NotImplementedException();
    public IEnumerable<T> All<T>(bool hidden = false) where T : class => throw new NotImplementedException();
    /// <summary>A copy of the live object as its code has set it up; its name gets "(Clone)" behind it.</summary>
    public SceneObject Copy(SceneObject? parent = null) => throw new NotImplementedException();
    public void Destroy(float after = 0) => throw new NotImplementedException();
    /// <summary>False when no component answered, which is no error.</summary>
    public bool Send(string message, object? value = null) => throw new NotImplementedException();
}
