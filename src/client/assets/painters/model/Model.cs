using System.Numerics;

namespace Highmarch.Client;

/// <summary>
/// A small solid scene of triangles. Ground is the plane y = 0; x runs to the lower right of the picture,
/// z to the lower left, y up. Everything is added through the current placement.
/// </summary>
internal sealed partial class Model
{
    internal readonly record struct Corner(Vector3 At, Vector3 Normal, Vector2 Grain);
    internal readonly record struct Face(int A, int B, int C, ushort Coat, ushort Part);

    public LongList<Corner> Corners { get; } = new();
    public LongList<Face> Faces { get; } = new();
    public List<Coat> Coats { get; } = [];

    readonly Stack<Matrix4x4> before = new();
    Matrix4x4 here = Matrix4x4.Identity;
    ushort part;

    /// <summary>Adds what the call makes, moved, turned (degrees about the upright axis) and scaled.</summary>
    public Model At(float x, float y, float z, Action<Model> make, float turn = 0, float scale = 1)
        => At(Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, y, z), make);

    public Model At(Matrix4x4 place, Action<Model> make)
    {
        before.Push(here);
        here = place * here;
        make(this);
        here = before.Pop();
        return this;
    }

    ushort Use(Coat coat)
    {
        int i = Coats.LastIndexOf(coat);
        if (i >= 0) return (ushort)i;
        Coats.Add(coat);
        return (ushort)(Coats.Count - 1);
    }

    /// <summary>Begins a new part: parts are told apart by a fine line.</summary>
    void NextPart() => part++;

    int Add(Vector3 at, Vector3 normal, Vector2 grain)
    {
        Corners.Add(new(Vector3.Transform(at, here), Vector3.Normalize(Vector3.TransformNormal(normal, here)), grain));
        return Corners.Count - 1;
    }

    void Triangle(int a, int b, int c, ushort coat) => Faces.Add(new(a, b, c, coat, part));

    /// <summary>A flat piece with corners in order around it; the pattern lies along its first edge, upright from there.</summary>
    public Model Flat(Coat coat, params ReadOnlySpan<Vector3> ring)
    {
        ushort use = Use(coat);
        var normal = Normal(ring);
        var along = Vector3.Normalize(ring[1] - ring[0]);
        var up = Vector3.Cross(normal, along);
        int first = Corners.Count;
        foreach (var p in ring)
        {
            var d = p - ring[0];
            Add(p, normal, new(Vector3.Dot(d, along), Vector3.Dot(d, up)));
        }
        for (int i = 2; i < ring.Length; i++) Triangle(first, first + i - 1, first + i, use);
        return this;
    }

    static Vector3 Normal(ReadOnlySpan<Vector3> ring)
    {
        var sum = Vector3.Zero;
        for (int i = 2; i < ring.Length; i++) sum += Vector3.Cross(ring[i - 1] - ring[0], ring[i] - ring[0]);
        return Vector3.Normalize(sum);
    }
}
